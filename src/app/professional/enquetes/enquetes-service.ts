/*
 * Reads polls and writes or deletes the user's answers through `ApiService`. Reads hand back the
 * whole response, so callers unwrap and check the data themselves, while both writes pass through
 * a check of their outcome first.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso, exigirEscritaAceita } from '#core/http/desfecho';
import type { Enquete, EnqueteRespostaUsuario } from './enquete';

@Service()
export class EnquetesService {
  private readonly api = inject(ApiService);

  obterEnquetesPorSecao(idSecao: number): Resposta<Enquete[]> {
    return this.api.ler(`Cms/enquetes/obter-enquetes-por-secao/${idSecao}`);
  }

  obterEnquete(id: number): Resposta<Enquete> {
    return this.api.ler(`Cms/enquetes/obter-enquete/${id}`);
  }

  /**
   * Callers put the returned `data` straight into the question as its saved answer, which is why
   * `idPergunta` is picked from it here.
   */
  adicionarRespostaUsuario(
    resposta: EnqueteRespostaUsuario,
  ): Observable<ApiResponse<EnqueteRespostaUsuario>> {
    return this.api
      .enviar<EnqueteRespostaUsuario>('Cms/enquetes/adicionar-resposta-usuario', resposta, {
        headers: semAvisos(false),
      })
      .pipe(aceitarComAviso(({ idPergunta }) => idPergunta));
  }

  /**
   * The response body is dropped: once the write is accepted, callers get a constant `data: true`.
   */
  deletarRespostasUsuario(id: number): Observable<ApiResponse> {
    return this.api.apagar(`Cms/enquetes/deletar-respostas-usuario/${id}`).pipe(
      exigirEscritaAceita(),
      map(() => ({ data: true })),
    );
  }
}
