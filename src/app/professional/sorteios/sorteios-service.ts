import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso } from '#core/http/desfecho';
import type { InscricaoSorteio, Sorteio } from './sorteio';

@Service()
export class SorteiosService {
  private readonly api = inject(ApiService);

  obterPorId(id: number): Resposta<Sorteio> {
    return this.api.ler(`Cms/sorteios/${id}`);
  }

  listarSorteios(finalizados: boolean, pagina: number): Resposta<Sorteio[]> {
    return this.api.ler(`Cms/sorteios/?finalizados=${finalizados}&pagina=${pagina}`);
  }

  listarGanhadores(id: number): Resposta<{ nome: string; premio?: string }[]> {
    return this.api.ler(`Cms/sorteios/${id}/Ganhadores`);
  }

  enviarInscricao(inscricao: InscricaoSorteio): Observable<ApiResponse<{ id?: number }>> {
    return this.api
      .enviar<{ id?: number }>(`Cms/sorteios/${inscricao.idSorteio}/Inscricoes`, inscricao, {
        headers: semAvisos(false),
      })
      .pipe(aceitarComAviso(({ id }) => id));
  }

  /** Whether the doctor takes part in the raffle. */
  verificarUsuario(id: number): Observable<boolean> {
    return this.api
      .ler(`Cms/sorteios/${id}/verificar-inscricao`)
      .pipe(map(({ data }) => data === true));
  }
}
