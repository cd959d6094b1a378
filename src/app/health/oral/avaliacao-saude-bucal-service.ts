import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';

interface Resultado {
  /** "ausente", "baixo" and the like. */
  statusAvaliacao?: string | null;
}

export interface AvaliacaoSaudeBucal {
  /** The URL of the chat. */
  url?: string | null;
  historico?: Partial<Record<'carie' | 'doencaGengiva' | 'erosaoDental', Resultado | null>> | null;
}

export interface UltimaAvaliacaoSaudeBucal {
  localizacao?: string | null;
  ultimaAvaliacao?: string | null;
}

/** The condition of the member's teeth and gums, by their own answers. */
@Service()
export class AvaliacaoSaudeBucalService {
  private readonly api = inject(ApiService);
  private readonly url = 'Produto/dezeviz/odonto/avaliacao-saude-bucal';

  getAvaliacao<T = AvaliacaoSaudeBucal>(): Resposta<T> {
    return this.api.ler(this.url);
  }

  getUltimaAvaliacao<T = UltimaAvaliacaoSaudeBucal>(
    hideloading = false,
    hideError = false,
  ): Resposta<T> {
    return this.api.ler(`${this.url}/ultimaAvaliacao`, {
      headers: semAvisos(hideloading, hideError),
    });
  }
}
