import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, Subject, share, tap } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { exigirEscritaAceita } from '../../core/http/escrita-aceita';
import type { EnderecoCliente } from '../../core/models/endereco-cliente';

/** The member's saved places, around which the guide searches. */
@Service()
export class LocalService {
  private readonly http = inject(HttpClient);
  private readonly url = `${environment.apiUrl}GuiaMedico/meuslocais`;
  private readonly alteracoes = new Subject<true>();

  /** A place was added, changed or removed. */
  readonly localFoiAlterado$ = this.alteracoes.asObservable();

  obter(): Observable<ApiResponse<EnderecoCliente[]>> {
    const headers = semAvisos(true, false);
    return this.http.get<ApiResponse<EnderecoCliente[]>>(this.url, { headers });
  }

  /** A place with an `id` replaces the one that the back end has. */
  salvar(local: EnderecoCliente): Observable<ApiResponse> {
    return this.alterar(this.http.post<ApiResponse>(this.url, local));
  }

  deletar(id: number): Observable<ApiResponse> {
    return this.alterar(this.http.delete<ApiResponse>(`${this.url}/${id}`));
  }

  private alterar(pedido: Observable<ApiResponse>): Observable<ApiResponse> {
    return pedido.pipe(
      exigirEscritaAceita(),
      tap(() => this.alteracoes.next(true)),
      share(),
    );
  }
}
