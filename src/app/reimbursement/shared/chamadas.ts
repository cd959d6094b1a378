import { HttpClient } from '@angular/common/http';
import { type Resource, type ResourceRef, Service, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type Observable, firstValueFrom, map } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import { dadosSeHouver } from '../../core/http/dados-da-resposta';

export type Resposta<T> = Observable<ApiResponse<T>>;

type Params = Record<string, string>;

/** The calls of this area. Its pages show their own waiting and their own failures. */
@Service()
export class ChamadasService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  ler<T>(caminho: string, params?: Params): Resposta<T> {
    return this.http.get<ApiResponse<T>>(environment.apiUrl + caminho, {
      params,
      headers: semAvisos(),
    });
  }

  /** For lists that seldom change. */
  lerDoCache<T>(caminho: string, params?: Params): Resposta<T> {
    const query = params ? `?${new URLSearchParams(params)}` : '';
    return this.cache.loadFromObservable(
      environment.apiUrl + caminho + query,
      this.ler<T>(caminho, params),
    );
  }

  enviar<T>(caminho: string, corpo: object): Resposta<T> {
    return this.http.post<ApiResponse<T>>(environment.apiUrl + caminho, corpo, {
      headers: semAvisos(),
    });
  }
}

export function dadosDe<T>(resposta: Resposta<T>): Promise<T> {
  return firstValueFrom(dadosSeHouver(resposta));
}

export function consulta<T>(pedir: () => Resposta<T>): ResourceRef<T | undefined> {
  return rxResource({ stream: () => inteiros(pedir()) });
}

/** Asks anew for each key, and waits while there is none. */
export function consultaPor<C, T>(
  chave: () => C | undefined,
  pedir: (chave: NoInfer<C>) => Resposta<T>,
): ResourceRef<T | undefined> {
  return rxResource({
    params: computed(chave),
    stream: ({ params }) => inteiros(pedir(params)),
  });
}

/** Lists come without their gaps. */
function inteiros<T>(resposta: Resposta<T>): Observable<T> {
  return dadosSeHouver(resposta).pipe(
    map((dados) => (Array.isArray(dados) ? (dados.filter((item) => item !== null) as T) : dados)),
  );
}

/** Nothing while it loads, and after a failure. */
export function valorDe<T>(recurso: Resource<T | undefined>): T | undefined {
  return recurso.hasValue() ? recurso.value() : undefined;
}

export function listaDe<T>(recurso: Resource<T[] | null | undefined>): T[] {
  return valorDe(recurso) ?? [];
}

/** A path of values that may have come from an address. */
export function segmentos(...partes: (string | number)[]): string {
  return partes.map(encodeURIComponent).join('/');
}

export type Recarregavel = Resource<unknown> & { reload(): boolean };

/** Its message is the code that the member reads to the service desk. */
export class FalhaComCodigo extends Error {}
