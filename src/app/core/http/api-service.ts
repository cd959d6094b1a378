import { HttpClient, HttpContext } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, finalize, map, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import type { Texto } from '#core/text/texto';
import { type ApiResponse, noEnvelope } from './api-response';
import { semAvisos } from './cabecalhos';
import { CacheService } from './cache-service';
import { identificacaoAtual } from './em-nome-de';
import { comEfeito, ehLeitura, soLeitura } from './interceptor';
import { TelaDesatualizada } from './tela-desatualizada';

/** What a service's method gives: `getPlanos(): Resposta<Plano[]>`. There may be no data. */
export type Resposta<T> = Observable<ApiResponse<T | null>>;

export interface Opcoes {
  params?: Record<string, string | number | boolean>;
  /** `semAvisos()` keeps the general loading sign and the general error window away. */
  headers?: Record<string, string>;
  context?: HttpContext;
  body?: unknown;
  cache?: RequestCache;
}

interface OpcoesDoCache extends Opcoes {
  /** How long the answer is kept; an hour as a rule. */
  segundos?: number;
  /** How long it may serve without network, where that is longer. */
  semRede?: number;
  /** Answers that go together: `CacheService.removeGroup`. */
  grupo?: string;
  /** The state of what it tells about: what was kept in another state no longer serves. */
  estado?: Texto;
}

interface OpcoesComConteudo<T> extends OpcoesDoCache {
  /** Says whether the data hold what was asked for. An answer without that isn't kept. */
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
   * For what seldom changes: the answer that is kept on the phone, else a new one. It is found by path
   * and `params` alone: an answer that depends on a header needs a key of its own, in `CacheService`.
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

  /** Reads too, but what it asks for goes in the body: who loses the connection has sent nothing. */
  consultar<T>(caminho: string, filtro: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.enviar(caminho, filtro, { ...opcoes, context: soLeitura(opcoes?.context) });
  }

  enviar<T>(caminho: string, corpo: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('POST', caminho, { ...opcoes, body: corpo });
  }

  mudar<T>(caminho: string, corpo: unknown, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('PUT', caminho, { ...opcoes, body: corpo });
  }

  /** A GET by which something happens, such as an e-mail: as with all that is sent, never twice by itself. */
  acionar<T>(caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    const context = comEfeito(opcoes?.context);
    return this.pedir('GET', caminho, { ...opcoes, context });
  }

  apagar<T>(caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    return this.pedir('DELETE', caminho, opcoes);
  }

  /** What the others stand on; for a method that is known only when it is sent. */
  pedir<T>(metodo: Metodo, caminho: string, opcoes?: Opcoes): Observable<ApiResponse<T>> {
    const pedido = this.http.request<ApiResponse<T>>(
      metodo,
      enderecoDe(caminho),
      this.completar(opcoes),
    );
    const resposta = pedido.pipe(map(noEnvelope<T>));
    const { context = new HttpContext() } = opcoes ?? {};
    return ehLeitura({ method: metodo, context })
      ? resposta
      : resposta.pipe(finalize(() => (this.telaDesatualizada.desde = performance.now())));
  }

  /** What it asks for may go in a `body` here too. */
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
          // What is no JSON fails by itself.
          if (/^\s*<(!doctype|html)/i.test(texto)) throw new Error('Uma página veio como resposta');
        }),
      );
  }

  lerArquivo(caminho: string, opcoes?: Opcoes): Observable<Blob> {
    return this.http.get(enderecoDe(caminho), { ...this.completar(opcoes), responseType: 'blob' });
  }

  private completar(opcoes?: Opcoes): Opcoes {
    return {
      // The browser's own knows addresses, which are the same for all members, but not who asks.
      cache: 'no-store',
      ...opcoes,
      headers: { ...this.headers, ...identificacaoAtual(), ...opcoes?.headers },
    };
  }
}

/**
 * The one way to the back end. A path stands after `apiUrl`; one that begins with "/" or with a host is
 * a whole address already.
 *
 *     getPlanos(): Resposta<Plano[]> {
 *       return this.api.ler('Produto/planos');
 *     }
 *
 * Its answer is read through `consulta` or `dados-da-resposta.ts`: both know a refusal from "none". In its
 * records a field without a value is undefined, also where the back end writes null, and some fields always
 * arrive as texts, or as numbers, by their names: see `TextosInterceptor`.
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
 * For texts that name something in a path, which may have come from an address or hold a "/":
 * `planos/${segmentos(contrato, familia)}`.
 */
export function segmentos(...partes: (string | number)[]): string {
  // "." and ".." would lead to another path, also as "%2E": sent as a name, nothing has it.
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
