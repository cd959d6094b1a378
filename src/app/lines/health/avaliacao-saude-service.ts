import { Service, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import { semAvisos } from '#core/http/cabecalhos';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import type { AvaliacaoDeSaude } from './avaliacao-de-saude';

const AVALIACAO = 'produto/dezeviz/saude/avaliacao/saude';
const LINK = 'produto/dezeviz/saude/avaliacao-saude/link';
const COMECADA = 'AVALIACAO_DE_SAUDE_COMECADA';
const UM_DIA = 86_400;

/** The partner's conversation about the member's health. */
export interface LinkAvaliacaoExterna {
  /** Whether the member has finished the conversation. */
  chatbot_complete: boolean;
  /** The conversation's address for this member. */
  data: string;
}

/** What members tell about their health. */
@Service()
export class AvaliacaoSaudeService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);

  getAvalicaoSaude(cpf: string): Resposta<AvaliacaoDeSaude> {
    return this.api.ler(AVALIACAO, { params: { cpf } });
  }

  postAvalicaoSaude(avaliacao: AvaliacaoDeSaude): Observable<ApiResponse> {
    return this.api.enviar(AVALIACAO, avaliacao);
  }

  /** Kept for a day; but once the member has begun, the back end is asked each time whether all is answered. */
  getLinkAvaliacao121Labs(ocultar = false): Resposta<LinkAvaliacaoExterna> {
    return this.api
      .lerDoCache<LinkAvaliacaoExterna>(LINK, {
        headers: semAvisos(ocultar, ocultar),
        segundos: UM_DIA,
      })
      .pipe(
        tap(({ data }) => {
          if (data?.chatbot_complete === false && lerLocal(COMECADA)) this.renovar();
        }),
      );
  }

  /** To be called by whoever opens the conversation. */
  comecar(): void {
    gravarLocal(COMECADA, true);
    this.renovar();
  }

  private renovar(): void {
    void this.cache.renew(chaveDe(LINK));
  }
}
