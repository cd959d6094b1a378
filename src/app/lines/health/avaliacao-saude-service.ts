import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { AvaliacaoDeSaude } from './avaliacao-de-saude';

const AVALIACAO = 'produto/dezeviz/saude/avaliacao/saude';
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

  getAvalicaoSaude(cpf: string): Resposta<AvaliacaoDeSaude> {
    return this.api.ler(AVALIACAO, { params: { cpf } });
  }

  postAvalicaoSaude(avaliacao: AvaliacaoDeSaude): Observable<ApiResponse> {
    return this.api.enviar(AVALIACAO, avaliacao);
  }

  getLinkAvaliacao121Labs(ocultar = false): Resposta<LinkAvaliacaoExterna> {
    return this.api.lerDoCache('produto/dezeviz/saude/avaliacao-saude/link', {
      headers: semAvisos(ocultar, ocultar),
      segundos: UM_DIA,
    });
  }
}
