import { Service, inject } from '@angular/core';

import { segmentos } from '#core/http/api-service';
import type { LinkRecurso } from '#core/models/link-recurso';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import type { IdRecurso } from '../shared/gateway/modelos';
import type { Escrita, Leitura } from '../shared/gateway/recursos-bem-estar';
import type { PaginaContada } from '../shared/gateway/lista-por-token';
import type { MensagemCoach } from './mensagem-coach';

export type { MensagemCoach } from './mensagem-coach';

export interface FiltroMensagensCoach {
  categorias?: readonly string[];
  subcategorias?: 'goal' | 'message';
  visto?: boolean;
  /** The skipped ones too. */
  excluidas?: boolean;
  completa?: boolean;
  limite?: number;
  pagina?: string;
  /** The key of a goal. */
  messageKeys?: string;
}

export const CAMINHO_MENSAGENS = 'zad-iziro/coach/mensagens';

/** The coach of the wellness area. Its callers report failures themselves. */
@Service()
export class CoachService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  getMensagens(
    { categorias = [], ...filtro }: FiltroMensagensCoach,
    hideloading = 'true',
  ): Leitura<PaginaContada<MensagemCoach>> {
    const lista = new URLSearchParams(categorias.map((nome) => ['categorias', nome])).toString();
    return this.bemEstarApi.getRecurso(
      lista ? `${CAMINHO_MENSAGENS}?${lista}` : CAMINHO_MENSAGENS,
      'messages',
      { ...filtro, t: Date.now() },
      { hideloading },
    );
  }

  /** The token carries the filter of the first page. */
  getProximaMensagem({ pagina }: { pagina: string }): Leitura<PaginaContada<MensagemCoach>> {
    return this.getMensagens({ pagina });
  }

  postAlterarMensagem(mudanca: object, id: IdRecurso, hideloading = 'false'): Escrita {
    const path = `${CAMINHO_MENSAGENS}/${segmentos(id)}`;
    const headers = { hideloading };
    return this.bemEstarApi.postRecurso(mudanca, path, 'messages', null, headers);
  }

  /** The message itself, or a notification that was made of it. */
  deletarMensagem({ links }: { links?: readonly LinkRecurso[] | null }): Escrita<boolean> {
    return this.bemEstarApi.deleteRecurso({ links: [...(links ?? [])] }, 'true');
  }
}
