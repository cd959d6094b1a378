import { HttpClient, HttpContext } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import type { Texto } from '#core/text/texto';
import { type ApiResponse, noEnvelope } from './api-response';
import { semAvisos } from './cabecalhos';
import { CacheService } from './cache-service';
import { EnvioSemConexao } from './desfecho';
import { identificacaoAtual } from './em-nome-de';
import { PELO_APP, comEfeito, ehLeitura, soLeitura } from './interceptor';
import { TelaDesatualizada } from './tela-desatualizada';

/** The return type of a service's method: `getPlanos(): Resposta<Plano[]>`. The answer may hold no data. */
export type Resposta<T> = Observable<ApiResponse<T | null>>;

export interface Opcoes {
  params?: Record<string, string | number | boolean>;
  /** `semAvisos()` keeps the general loading sign and the general error window away. */
  headers?: Record<string, string>;
  /** `peloApp()` marks what the app sends by itself: the pages then don't take their data for out of date. */
  context?: HttpContext;
  body?: unknown;
  cache?: RequestCache;
}

interface OpcoesDoCache extends Opcoes {
  /** How long the answer is stored. Usually an hour. */
  segundos?: number;
  /** How long the answer may be used while the phone is offline, if longer than `segundos`. */
  semRede?: number;
  /** The name of a group of answers that `CacheService.removeGroup` removes together. */
  grupo?: string;
  /** The state of the thing that the answer is about. When it changes, the stored answer is no longer used. */
  estado?: Texto;
}

interface OpcoesComConteudo<T> extends OpcoesDoCache {
  /** Whether the data hold what was asked for. If not, the answer isn't stored. */
  temConteudo?: (dados: NonNullable<T>) => unknown;
}

type Metodo = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

class Chamadas {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);
  private readonly telaDesatualizada = inject(TelaDesatualizada);
  private readonly headers: Record<string, string>;

  constructor(headers: Record<string, string>) {
    this.headers = headers;
  }

  ler<T>(caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('GET', caminho, opcoes);
  }

  /**
   * For data that seldom change: gives the answer stored on the phone, or asks for a new one. Answers are
   * stored by path and `params` alone. If an answer depends on a header, store it under a key of its own, with
   * `CacheService`.
   */
  lerDoCache<T>(caminho: string, opcoes: OpcoesComConteudo<T> = {}): Observable<ApiResponse<T>> {
    const { segundos, semRede, grupo, estado, temConteudo, ...daChamada } = opcoes;
    const chave = chaveDe(caminho, daChamada.params) + (estado ? `#${estado}` : '');
    const pedido = this.ler<T>(caminho, daChamada);
    const resposta = this.cache.loadFromObservable(chave, pedido, grupo, segundos, semRede);
    if (!temConteudo) return resposta;
    return resposta.pipe(
      tap(({ data }) => {
        if (data && !temConteudo(data)) void this.cache.remove(chave);
      }),
    );
  }

  /** A read that sends its filter in the body of a POST. It changes nothing, so it may be sent again. */
  consultar<T>(caminho: string, filtro: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.enviar(caminho, filtro, { ...opcoes, context: soLeitura(opcoes?.context) });
  }

  enviar<T>(caminho: string, corpo: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('POST', caminho, { ...opcoes, body: corpo });
  }

  mudar<T>(caminho: string, corpo: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('PUT', caminho, { ...opcoes, body: corpo });
  }

  /**
   * A GET that makes something happen, such as an e-mail being sent. Like a write, it is never sent again by
   * itself.
   */
  acionar<T>(caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    const context = comEfeito(opcoes?.context);
    return this.pedir('GET', caminho, { ...opcoes, context });
  }

  apagar<T>(caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('DELETE', caminho, opcoes);
  }

  /** All methods above use this one. Call it where the method is known only at run time. */
  pedir<T>(metodo: Metodo, caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    const pedido = this.http.request<ApiResponse<T>>(
      metodo,
      enderecoDe(caminho),
      this.completar(opcoes),
    );
    const resposta = pedido.pipe(map(noEnvelope<T>));
    const { context = new HttpContext() } = opcoes ?? {};
    if (ehLeitura({ method: metodo, context }) || context.get(PELO_APP)) return resposta;
    const enviou = () => this.telaDesatualizada.enviou();
    return resposta.pipe(
      tap({
        complete: enviou,
        unsubscribe: enviou,
        // Without a connection nothing was sent: what is on the screen stays valid.
        error: (erro: unknown) => {
          if (!(erro instanceof EnvioSemConexao)) enviou();
        },
      }),
    );
  }

  /** Reads plain text. With a `body` in the options, the request is a POST. */
  lerTexto(caminho: string, opcoes: Opcoes = {}): Observable<string> {
    const metodo = 'body' in opcoes ? 'POST' : 'GET';
    return this.http
      .request(metodo, enderecoDe(caminho), {
        ...this.completar(opcoes),
        context: soLeitura(opcoes.context),
        responseType: 'text',
      })
      .pipe(
        tap((texto) => {
          // A server on the way may send a web page in place of the answer. As text it would be accepted. Where
          // JSON is expected, reading it fails anyway.
          if (/^\s*<(!doctype|html)/i.test(texto)) throw new Error('Uma página veio como resposta');
        }),
      );
  }

  lerArquivo(caminho: string, opcoes?: Opcoes): Observable<Blob> {
    return this.http.get(enderecoDe(caminho), { ...this.completar(opcoes), responseType: 'blob' });
  }

  private completar(opcoes?: Opcoes): Opcoes {
    return {
      // The browser's own cache finds answers by URL. Many URLs are the same for all members: it could give one
      // member the answer for another.
      cache: 'no-store',
      ...opcoes,
      headers: { ...this.headers, ...identificacaoAtual(), ...opcoes?.headers },
    };
  }
}

/**
 * All requests to the back end go through this class. A path is added to `apiUrl`, unless it begins with "/" or
 * is a complete URL.
 *
 *     getPlanos(): Resposta<Plano[]> {
 *       return this.api.ler('Produto/planos');
 *     }
 *
 * Read the answer with `consulta` or the functions of `dados-da-resposta.ts`: they can tell a refusal from
 * "none". In the records of an answer, a field without a value is undefined, even if the back end writes null.
 * Some fields are always texts or always numbers, depending on their names: see `TextosInterceptor`.
 */
@Service()
export class ApiService extends Chamadas {
  /** The same calls without the loading sign and the error window, for pages that show both themselves. */
  readonly emSilencio = new Chamadas(semAvisos());

  constructor() {
    super({});
  }
}

/**
 * Encodes values for a path: `planos/${segmentos(contrato, familia)}`. They may come from the page's URL, or
 * contain a "/".
 */
export function segmentos(...partes: (string | number)[]): string {
  // "." and ".." would lead to another path, even when written as "%2E". Encode the dots twice: the back end
  // then looks for a record of that name, and finds none.
  return partes
    .map((parte) =>
      encodeURIComponent(parte).replace(/^\.{1,2}$/, (pontos) => pontos.replaceAll('.', '%252E')),
    )
    .join('/');
}

/** The key under which `lerDoCache` keeps an answer, for `CacheService.renew` and `remove`. */
export function chaveDe(caminho: string, params?: Opcoes['params']): string {
  const query = new URLSearchParams(Object.entries(params ?? {}).map(([k, v]) => [k, String(v)]));
  return enderecoDe(caminho) + (query.size ? `?${query}` : '');
}

function enderecoDe(caminho: string): string {
  return /^(\w+:\/)?\//.test(caminho) ? caminho : environment.apiUrl + caminho;
}
