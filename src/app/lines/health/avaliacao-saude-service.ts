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

/** The partner's chat with questions about the member's health. */
export interface LinkAvaliacaoExterna {
  /** Whether the member has answered all questions. */
  chatbot_complete: boolean;
  /** The URL of the chat for this member. */
  data: string;
}

/** The questionnaires about the member's health. */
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

  /**
   * Kept for a day. After the member has opened the chat, each call asks the back end whether all questions are
   * answered.
   */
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

  /** Call this when the chat opens. */
  comecar(): void {
    gravarLocal(COMECADA, true);
    this.renovar();
  }

  private renovar(): void {
    void this.cache.renew(chaveDe(LINK));
  }
}
