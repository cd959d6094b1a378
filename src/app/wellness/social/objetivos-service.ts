/*
 * Reads goals from two sources, the coaches' catalogue and the member's messages, and sends the
 * changes that take up or give up a goal. Both changes end in `enviar`, which turns an accepted
 * answer into a goal, puts its key in cooldown and publishes it in `CoachStore`. Pages and cards
 * learn of it through `alterouObjetivo` and match it by `chave`. The goal's page also passes the
 * goals it opens with through the navigation state.
 */
import { Service, inject } from '@angular/core';
import { type Observable, filter, map, of, skip, switchMap } from 'rxjs';

import { segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { CoachBemEstar } from '../shared/catalogo';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../shared/gateway/exigir-leitura';
import type { Escrita, Leitura } from '../shared/gateway/recursos-bem-estar';
import { CAMINHO_MENSAGENS, CoachService, type FiltroMensagensCoach } from './coach-service';
import { CoachStore } from './coach-store';
import type { PaginaContada } from '../shared/gateway/lista-por-token';
import { type MensagemObjetivo, type ObjetivoVM, toVM } from './objetivo-vm';

const CATALOGO = 'zad-iziro/catalogo/mensagens';

type Objetivos = Leitura<PaginaContada<MensagemObjetivo> | null>;

/** The coaches' goals and those that the member has taken up. */
@Service()
export class ObjetivosService {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly coachService = inject(CoachService);
  private readonly coachStore = inject(CoachStore);
  private readonly navegacaoService = inject(NavegacaoService);

  verTudo(coach: CoachBemEstar): void {
    void this.navegacaoService.avancar('/zad-iziro/coach-objetivos-todos', { state: { coach } });
  }

  irDetalhe(objetivoDetalhe: ObjetivoVM): void {
    const state = { objetivoDetalhe };
    void this.navegacaoService.avancar('/zad-iziro/coach-objetivos-detalhe', { state });
  }

  /** `categorias` are joined with commas. */
  getCatalogoObjetivosPorCategoria(categorias: string, pagina = ''): Objetivos {
    const query = { subcategorias: 'goal', categorias, pagina };
    return this.bemEstarApi.getRecurso(CATALOGO, 'messages', query, semAvisos());
  }

  getCatalogoObjetivosPorChave(chaves: string): Objetivos {
    // The time makes each request's query differ, so an answer cached for an earlier one doesn't
    // match. The goal's page relies on this to check for a fresh status.
    return this.bemEstarApi.getRecurso(CATALOGO, '', { chaves, t: Date.now() }, semAvisos());
  }

  getObjetivosDoUsuario(pagina = '', extra: FiltroMensagensCoach = {}): Objetivos {
    // `extra` is spread last, so a caller can override the subcategory, the limit and even
    // `pagina`.
    return this.coachService.getMensagens({ subcategorias: 'goal', limite: 100, pagina, ...extra });
  }

  /** The member's own message of a goal: it alone tells how far they are. */
  getObjetivoDoUsuario(chave: string): Observable<MensagemObjetivo | undefined> {
    return exigirLeitura(this.coachService.getMensagens({ messageKeys: chave })).pipe(
      map((pagina) => pagina?.resultados?.at(0)),
    );
  }

  inscreverObjetivo(objetivo: ObjetivoVM): Escrita<ObjetivoVM | null> {
    const { chave } = objetivo;
    const path = `zad-iziro/coach/objetivos/${segmentos(chave)}`;
    // An answer with an `id` is the member's message and becomes the goal, but with the key it was
    // asked for, since listeners match by key. Without an `id`, the known goal is only marked as
    // taken up, and its message is looked up when it is needed.
    return this.enviar<MensagemObjetivo>(path, (mensagem) =>
      mensagem.id
        ? { ...toVM(mensagem), chave }
        : { ...objetivo, status: 'assinadosemID', disponibilidade: 'active' },
    );
  }

  removerObjetivo(objetivo: ObjetivoVM): Escrita<ObjetivoVM | null> {
    // Deleting needs the id of the member's message, so that id is settled first. If it can't be
    // found, the stream fails and nothing is sent.
    return this.idDaMensagem(objetivo).pipe(
      switchMap((id) =>
        this.enviar(`${CAMINHO_MENSAGENS}/${segmentos(id)}/excluir`, () => ({
          ...objetivo,
          status: objetivo.chave ? 'naoassinado' : 'indefinido',
          disponibilidade: 'cooldown',
        })),
      ),
    );
  }

  /** Emits each goal that changes after the subscription. */
  alterouObjetivo(): Observable<ObjetivoVM> {
    // `select` starts with the current value, which is an old change to a new subscriber, so
    // `skip` drops it. `filter` drops an empty state.
    return this.coachStore.select('objetivoDetalhe').pipe(skip(1), filter(Boolean));
  }

  private idDaMensagem({ id, status, chave }: ObjetivoVM): Observable<string> {
    // With any other status the goal's own id is used. For 'assinadosemID' that id belongs to the
    // catalogue entry and would name the wrong message in the delete request.
    if (status !== 'assinadosemID') return of(id);
    return this.getObjetivoDoUsuario(chave).pipe(
      map((mensagem) => {
        if (!mensagem) throw new Error('O objetivo não está entre os do membro.');
        return mensagem.id;
      }),
    );
  }

  /**
   * Sends a change and runs `depois` only on an accepted answer. Like the other streams here, it
   * sends nothing until it is subscribed to.
   */
  private enviar<T>(path: string, depois: (data: T) => ObjetivoVM): Escrita<ObjetivoVM | null> {
    return this.bemEstarApi.postRecurso<T>({}, path, 'messages', null, semAvisos()).pipe(
      map((resposta) => {
        // An answer without data, or with notifications, counts as refused. It passes on with null
        // data, and neither the cooldown nor the store is touched.
        if (!resposta.data || resposta.hasNotifications) return { ...resposta, data: null };
        const objetivoDetalhe = depois(resposta.data);
        // Comes before the announcement, so that whoever reacts to the new state already finds the
        // key in cooldown and doesn't overwrite it from the catalogue.
        this.coachStore.adicionarObjetivoCooldown(objetivoDetalhe.chave);
        this.coachStore.setState({ objetivoDetalhe });
        return { ...resposta, data: objetivoDetalhe };
      }),
    );
  }
}
