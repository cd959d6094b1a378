import { inject } from '@angular/core';
import {
  type Observable,
  catchError,
  defer,
  finalize,
  map,
  of,
  shareReplay,
  switchMap,
  tap,
  throwError,
} from 'rxjs';

import { caminhosBemEstar, recursosDoMembro, camposTokenBemEstar } from '#core/config/caminhos';
import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, chaveDe } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { peloApp, pertenceA, tokenRecusado } from '#core/http/interceptor';
import type { LinkRecurso } from '#core/models/link-recurso';
import { decodificarToken } from '#core/session/token';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { juntar } from '#core/text/juntar';
import { type IdRecurso, type RecursoBemEstar, linkProprio } from './modelos';
import { relacao } from './relacoes';
import { TokenGuardado } from './token-guardado';

/** Null when there is no wellness token: nothing was sent. */
export type Leitura<T> = Observable<ApiResponse<T> | null>;
/** Without a wellness token nothing is sent, and the answer is a refusal. */
export type Escrita<T = unknown> = Observable<ApiResponse<T>>;
export type Consulta = Record<string, string | number | boolean | null | undefined>;
export type Cabecalhos = Record<string, string>;

export interface DadosTokenBemEstar {
  /** The member's id in the wellness engine. */
  id: IdRecurso;
  /** The wellness engine's own bearer token, for its pictures. */
  token: string;
  exp: number;
}

const SEGUNDOS_EM_CACHE = 30;
/** In ms. A token that expires sooner is renewed first: it might expire before the request arrives. */
const FOLGA_DO_TOKEN = 60_000;

const SEM_TOKEN: ApiResponse = {
  data: null,
  hasNotifications: true,
  mensagem: 'Não foi possível conectar ao Zad-Iziro. Tente novamente em instantes.',
};

const SEM_ENDERECO = `O token do Zad-Iziro não diz o endereço do membro em "${camposTokenBemEstar.endereco}".`;

/** Some lists come wrapped in a second `data` inside the answer's own. Reads lists with and without it. */
export function comLista<T>(leitura: Leitura<{ data?: T[] } | null>): Leitura<{ data: T[] }> {
  return leitura.pipe(
    map((resposta) => {
      // `exigirResposta` throws for a refusal, which would otherwise look like an empty list.
      const dados = resposta && exigirResposta(resposta);
      const lista = Array.isArray(dados) ? (dados as T[]) : dados?.data;
      return resposta && { ...resposta, data: { data: lista ?? [] } };
    }),
  );
}

/** The token, the links and the cache, which all calls of `BemEstarApiService` use. */
export abstract class RecursosBemEstar {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly guardado = inject(TokenGuardado);
  private pedidoDeToken?: Observable<boolean>;
  /**
   * Part of every cache key. Each write changes it, so that no answer from before the write is read from the
   * cache again.
   */
  versao = Date.now();

  constructor() {
    this.fimDeSessao.registrar(() => this.clearBemEstarToken());
  }

  /** The content of the wellness token that is held. */
  get dadosToken(): DadosTokenBemEstar | undefined {
    return decodificarToken(this.guardado.atual?.token) as DadosTokenBemEstar | undefined;
  }

  /**
   * The member's id in the wellness engine: it tells their own activities and comments from others'. Known once
   * a call has obtained the token.
   */
  get idUsuario(): IdRecurso | undefined {
    return this.dadosToken?.id;
  }

  /**
   * Obtains a token unless a valid one is held. Calls that come while one is being requested share that
   * request.
   */
  tokenHasValid(): Observable<boolean> {
    return defer(() =>
      (this.dadosToken?.exp ?? 0) * 1000 > Date.now() + FOLGA_DO_TOKEN
        ? of(true)
        : (this.pedidoDeToken ??= this.pedirToken()),
    );
  }

  /**
   * Whether a picture's URL belongs to the wellness engine or the back end. Only these two may receive the
   * engine's bearer token.
   */
  guarda(endereco: string): boolean {
    const casas = [environment.apiUrl, this.enderecoDoMembro ?? ''];
    return pertenceA(endereco, ...casas.map((casa) => new URL(casa, document.baseURI).origin));
  }

  getAccessTokenSnapshot(): { token: string } | null {
    return this.guardado.atual;
  }

  clearBemEstarToken(): void {
    this.guardado.atual = null;
    this.pedidoDeToken = undefined;
    this.esquecerLeituras();
  }

  /** The next reads ask the back end, however fresh the cache is. Every write does this itself. */
  esquecerLeituras(): void {
    this.versao = Math.max(Date.now(), this.versao + 1);
  }

  /**
   * The URL of one of the member's resources, from a short relation such as "#moves". A full URL is returned as
   * it is.
   */
  obterLinkRelativo(rel: string): string {
    if (ehEndereco(rel)) return rel;
    const membro = this.enderecoDoMembro;
    // An empty relation stands for the member: the request's path already names the resource.
    if (!rel) return membro ?? '';
    const caminho = new Map(Object.entries(recursosDoMembro)).get(rel);
    if (caminho === undefined) throw new Error(`"${rel}" não é um recurso do membro.`);
    if (!membro) throw new Error(SEM_ENDERECO);
    return juntar('/', membro, caminho);
  }

  obterLinksRelativo(rel: string): LinkRecurso[] {
    return [{ rel: relacao(rel), href: this.obterLinkRelativo(rel) }];
  }

  /**
   * Without `cache` the request is sent at once, without obtaining a token first, and with its empty
   * parameters.
   */
  getRecurso<T = unknown>(
    path: string,
    rel: string,
    query?: Consulta | null,
    headers?: Cabecalhos | null,
    cache = true,
  ): Leitura<T> {
    const consulta = (campos?: Consulta | null) => ({
      recurso: this.obterLinkRelativo(rel),
      ...campos,
    });
    if (!cache) return defer(() => this.get<T>(path, consulta(query), headers));
    return this.comToken(() => {
      const pedido = this.get<T>(path, consulta(semVazios(query)), headers);
      // A read with the current time in `t` has a new key each time: storing its answer would be useless.
      if (query?.['t']) return pedido;
      const chave = chaveDe(path) + rel + JSON.stringify(query ?? {}) + this.versao;
      return this.cache.loadFromObservable(chave, pedido, undefined, SEGUNDOS_EM_CACHE);
    });
  }

  /**
   * Like `getRecurso`, for a URL or relation that was read from the page's URL. A stranger may have written it:
   * refuse every resource that isn't the member's.
   */
  getRecursoProprio<T = unknown>(path: string, rel: string): Leitura<T> {
    return this.comToken(() => {
      if (ehEndereco(rel) && !new URL(rel).href.startsWith(`${this.enderecoDoMembro}/`))
        throw new Error(`"${rel}" não é um recurso do membro.`);
      return this.getRecurso<T>(path, rel);
    });
  }

  postRecurso<T = unknown>(
    body: unknown,
    path: string,
    rel: string,
    query?: Consulta | null,
    headers?: Cabecalhos | null,
  ): Escrita<T> {
    return this.escrever<T>('POST', path, () => ({
      body,
      query: { recurso: this.obterLinkRelativo(rel), ...query },
      headers,
    }));
  }

  deleteRecurso(recurso: Pick<RecursoBemEstar, 'links'>, hideloading = 'false'): Escrita<boolean> {
    return this.escrever('DELETE', caminhosBemEstar.recursos, () => ({
      query: { recurso: linkProprio(recurso) },
      headers: { hideloading },
    }));
  }

  /** Reads once the token is there, and never from the cache. */
  protected ler<T>(path: string, query: () => Consulta, hideloading = 'true'): Leitura<T> {
    return this.comToken(() => this.get<T>(path, semVazios(query()), { hideloading }));
  }

  /**
   * Builds the request once the token is there, because its links depend on the token. If the back end accepts
   * a record without sending it back, the answer's `data` is the record that was sent.
   */
  protected escrever<T>(
    metodo: 'POST' | 'PUT' | 'DELETE',
    path: string,
    montar: () => { body?: unknown; query?: Consulta; headers?: Cabecalhos | null },
  ): Escrita<T> {
    return this.comToken(() => {
      const { body, query, headers } = montar();
      return this.api
        .pedir<T>(metodo, path, {
          body,
          params: comoTextos(semVazios(query)),
          headers: comoCabecalhos(headers),
        })
        .pipe(
          map((resposta) => {
            const semPalavra = resposta.data === null && !resposta.hasNotifications;
            return semPalavra ? { ...resposta, data: (body ?? true) as T } : resposta;
          }),
        );
    }).pipe(
      map((resposta) => resposta ?? (SEM_TOKEN as ApiResponse<T>)),
      // After a failure too: the write may have arrived.
      tap({ next: () => this.esquecerLeituras(), error: () => this.esquecerLeituras() }),
    );
  }

  /** The member's URL in the wellness engine. All the member's resources stand below it. */
  private get enderecoDoMembro(): string | undefined {
    return decodificarToken(this.guardado.atual?.token)?.[camposTokenBemEstar.endereco] as
      string | undefined;
  }

  /**
   * The engine may refuse a token before it expires: obtain another one and send the request again, once. But
   * not after a log-out, which also ends in a refusal: the next token is another member's.
   */
  private comToken<T>(pedir: () => Observable<T>): Observable<T | null> {
    let usado: TokenGuardado['atual'] = null;
    let mesmaSessao = () => true;
    const tentar = () =>
      this.tokenHasValid().pipe(
        switchMap((valido) => {
          usado = this.guardado.atual;
          mesmaSessao = this.fimDeSessao.marcar();
          return valido ? pedir() : of(null);
        }),
      );
    return tentar().pipe(
      catchError((erro: unknown) => {
        if (!usado || !mesmaSessao() || !tokenRecusado(erro)) return throwError(() => erro);
        // Another request may have renewed the token already: keep the new one.
        if (usado === this.guardado.atual) this.guardado.atual = null;
        return tentar();
      }),
    );
  }

  private get<T>(path: string, query: Consulta, headers?: Cabecalhos | null) {
    return this.api.ler<T>(path, { params: comoTextos(query), headers: comoCabecalhos(headers) });
  }

  private pedirToken(): Observable<boolean> {
    const pedido: Observable<boolean> = this.api.emSilencio
      .enviar<{ token?: string } | null>(caminhosBemEstar.token, {}, { context: peloApp() })
      .pipe(
        map(({ data }) => {
          // After a log-out, this answer holds the token of the member who has left.
          if (!data?.token || this.pedidoDeToken !== pedido) return false;
          this.guardado.atual = { token: data.token };
          if (!this.enderecoDoMembro) console.error(SEM_ENDERECO);
          return true;
        }),
        catchError(() => of(false)),
        finalize(() => {
          if (this.pedidoDeToken === pedido) this.pedidoDeToken = undefined;
        }),
        shareReplay(1),
      );
    return pedido;
  }
}

function ehEndereco(rel: string): boolean {
  return /^https?:/i.test(rel);
}

function semVazios(query?: Consulta | null): Consulta {
  return Object.fromEntries(Object.entries(query ?? {}).filter(([, valor]) => `${valor ?? ''}`));
}

function comoTextos(query: Consulta): Record<string, string> {
  return Object.fromEntries(Object.entries(query).map(([nome, valor]) => [nome, `${valor ?? ''}`]));
}

/**
 * Leaves out flags that are "false". Always switches the general error window off: the wellness pages show
 * their failures themselves.
 */
function comoCabecalhos(headers?: Cabecalhos | null): Cabecalhos {
  const ligados = Object.entries(headers ?? {}).filter(([, valor]) => valor !== 'false');
  return { ...Object.fromEntries(ligados), ...semAvisos(false) };
}
