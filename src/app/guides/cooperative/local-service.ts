import { Service, inject } from '@angular/core';
import { type Observable, Subject, share, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso, exigirEscritaAceita } from '#core/http/desfecho';
import type { EnderecoCliente } from '#core/models/endereco-cliente';

/** The member's saved places, around which the guide searches. */
@Service()
export class LocalService {
  private readonly api = inject(ApiService);
  private readonly url = 'GuiaMedico/meuslocais';
  private readonly alteracoes = new Subject<true>();

  /** Emits when a place was added, changed or removed. */
  readonly localFoiAlterado$ = this.alteracoes.asObservable();

  obter(): Observable<ApiResponse<EnderecoCliente[]>> {
    return this.api.ler(this.url, { headers: semAvisos(true, false) });
  }

  /** A place with an `id` replaces the one that the back end has. */
  salvar(local: EnderecoCliente): Observable<ApiResponse> {
    return this.alterar(this.api.enviar<unknown>(this.url, local));
  }

  deletar(id: number): Observable<ApiResponse> {
    return this.alterar(this.api.apagar<unknown>(`${this.url}/${id}`));
  }

  private alterar(pedido: Observable<ApiResponse>): Observable<ApiResponse> {
    return pedido.pipe(
      aceitarComAviso(),
      exigirEscritaAceita(),
      tap(() => this.alteracoes.next(true)),
      share(),
    );
  }
}
