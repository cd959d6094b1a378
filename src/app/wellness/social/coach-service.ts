/*
 * Builds the requests for the coach's messages, goals, achievements and settings, nearly all of
 * them through BemEstarApiService. Some writes can alter the number of unread messages; these pass
 * through contar, which tells the listeners of $quantidadeMensagem to ask for it again. The
 * methods return observables and handle no errors.
 */
import { Service, inject } from '@angular/core';
import { Subject, tap } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { LinkRecurso } from '#core/models/link-recurso';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import type { IdRecurso } from '../shared/gateway/modelos';
import type { Consulta, Escrita, Leitura } from '../shared/gateway/recursos-bem-estar';
import type { PaginaContada } from '../shared/gateway/lista-por-token';
import type { MensagemCoach } from './mensagem-coach';

export type { MensagemCoach } from './mensagem-coach';

export interface FiltroMensagensCoach {
  /**
   * Sent as one query parameter per category, unlike the other fields, which go along as an
   * object.
   */
  categorias?: readonly string[];
  subcategorias?: 'goal' | 'message';
  visto?: boolean;
  /** Also lists the messages that the member has skipped. */
  excluidas?: boolean;
  completa?: boolean;
  limite?: number;
  pagina?: string;
  /** Lists only the messages of the goal with this key. */
  messageKeys?: string;
}

export const CAMINHO_MENSAGENS = 'zad-iziro/coach/mensagens';
const CONFIGURACOES = 'zad-iziro/coach/configuracoes';
const CATALOGO_DE_CONQUISTAS = 'zad-iziro/conquistas/catalogo';

/** The coach of the wellness area. Its callers report failures themselves. */
@Service()
export class CoachService {
  private readonly api = inject(ApiService);
  private readonly bemEstarApi = inject(BemEstarApiService);

  /** The number of unread messages may have changed. */
  readonly $quantidadeMensagem = new Subject<void>();

  getMensagens(
    { categorias = [], ...filtro }: FiltroMensagensCoach,
    hideloading = 'true',
  ): Leitura<PaginaContada<MensagemCoach> | null> {
    // Two categories a and b give categorias=a&categorias=b, with special characters encoded. No
    // categories give an empty text, and then the path gets no question mark.
    const lista = new URLSearchParams(categorias.map((nome) => ['categorias', nome])).toString();
    return this.bemEstarApi.getRecurso(
      lista ? `${CAMINHO_MENSAGENS}?${lista}` : CAMINHO_MENSAGENS,
      'messages',
      { ...filtro, t: Date.now() },
      { hideloading },
    );
  }

  /** `pagina` is the token of the next page. It also holds the filter of the first page. */
  getProximaMensagem({ pagina }: { pagina: string }): Leitura<PaginaContada<MensagemCoach> | null> {
    return this.getMensagens({ pagina });
  }

  /**
   * Here hideloading is the text false by default, while getMensagens defaults to the text true.
   */
  postAlterarMensagem(mudanca: object, id: IdRecurso, hideloading = 'false'): Escrita {
    const path = `${CAMINHO_MENSAGENS}/${segmentos(id)}`;
    const headers = { hideloading };
    return this.contar(this.bemEstarApi.postRecurso(mudanca, path, 'messages', null, headers));
  }

  /**
   * Posts to the collection, without an id, and does not notify $quantidadeMensagem.
   */
  postAlterarMensagemRecurso(mudanca: object): Escrita {
    return this.bemEstarApi.postRecurso(mudanca, `${CAMINHO_MENSAGENS}/`, 'messages');
  }

  /** Takes the message itself, or the notification that was made from it. */
  deletarMensagem({ links }: { links?: readonly LinkRecurso[] | null }): Escrita<boolean> {
    // The links are copied because the parameter is read-only. Missing or null links become an
    // empty list.
    return this.contar(this.bemEstarApi.deleteRecurso({ links: [...(links ?? [])] }, 'true'));
  }

  /**
   * The changing t gives the request a new address, so a cached count for an older one is not
   * reused.
   */
  getQuantidadeMensagens(): Leitura<unknown> {
    const path = `${CAMINHO_MENSAGENS}/quantidade`;
    return this.bemEstarApi.getRecurso(path, 'messages', { t: Date.now() }, semAvisos());
  }

  getCatalogoObjetivos(): Leitura<unknown> {
    return this.bemEstarApi.getRecurso('zad-iziro/catalogo/mensagens?subcategorias=goal', '');
  }

  /**
   * Goes to ApiService directly, and chave passes through segmentos before it enters the path.
   */
  getCatalogoAssets(chave: string) {
    return this.api.ler(`zad-iziro/catalogo/assets/${segmentos(chave)}`);
  }

  postInscricaoObjetivo(inscricao: object): Escrita {
    return this.bemEstarApi.postRecurso(inscricao, 'zad-iziro/objetivo/inscricao', 'messages');
  }

  getCatalogoConquistas(consulta?: Consulta): Leitura<unknown> {
    return this.bemEstarApi.getRecurso(CATALOGO_DE_CONQUISTAS, '', consulta);
  }

  /**
   * Reads the same path as getCatalogoConquistas; only the second argument, achievements, sets the
   * two apart.
   */
  getConquistasUsuario(consulta?: Consulta): Leitura<unknown> {
    return this.bemEstarApi.getRecurso(CATALOGO_DE_CONQUISTAS, 'achievements', consulta);
  }

  getConfiguracaoCoach(): Leitura<unknown> {
    return this.bemEstarApi.getRecurso(CONFIGURACOES, 'self', { t: Date.now() });
  }

  postConfiguracaoCoach(configuracao: object): Escrita {
    return this.bemEstarApi.postRecurso(configuracao, CONFIGURACOES, 'self');
  }

  /**
   * The notice is sent when the write emits, so a failed write sends none. Nothing happens until
   * the caller subscribes to the returned observable, since tap does not subscribe by itself.
   */
  private contar<T>(escrita: Escrita<T>): Escrita<T> {
    return escrita.pipe(tap(() => this.$quantidadeMensagem.next()));
  }
}
