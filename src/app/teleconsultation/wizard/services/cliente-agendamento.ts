import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../../core/config/environment';
import type { ApiResponse } from '../../../core/http/api-response';
import { CacheService } from '../../../core/http/cache-service';
import { soLeitura } from '../../../core/http/interceptor';

export type Resposta<T> = Observable<ApiResponse<T | null>>;

type Valor = string | number | boolean;

interface Opcoes {
  /** Those without a value are sent empty. */
  params?: Record<string, Valor | null | undefined>;
  headers?: Record<string, string>;
}

/** Some of the cooperatives' systems take their time. */
export const ESPERA_LONGA = { loadingduration: '50000' };

/** The kind of a request, as the back end calls it. */
export function modalidadeDe(tipoSolicitacao: string | undefined): 'Presencial' | 'Online' {
  return tipoSolicitacao === 'presencial' ? 'Presencial' : 'Online';
}

/** Base of the services that speak to a cooperative's booking. */
export abstract class ClienteAgendamento {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  protected get<T>(caminho: string, opcoes: Opcoes = {}): Resposta<T> {
    return this.http.get<ApiResponse<T>>(url(caminho), completar(opcoes));
  }

  protected getGuardado<T>(caminho: string, opcoes: Opcoes = {}): Resposta<T> {
    const chave = [url(caminho), ...Object.values(opcoes.params ?? {})].join('-');
    return this.cache.loadFromObservable(chave, this.get<T>(caminho, opcoes));
  }

  protected post<T>(caminho: string, corpo: object, opcoes: Opcoes = {}): Resposta<T> {
    return this.http.post<ApiResponse<T>>(url(caminho), corpo, completar(opcoes));
  }

  /** Reads too, but what it asks for goes in the body. */
  protected consultar<T>(caminho: string, filtro: object, opcoes: Opcoes = {}): Resposta<T> {
    const context = soLeitura();
    return this.http.post<ApiResponse<T>>(url(caminho), filtro, { ...completar(opcoes), context });
  }
}

function url(caminho: string): string {
  return `${environment.apiUrl}produto/vestra/agendamento/${caminho}`;
}

function completar({ params = {}, headers }: Opcoes) {
  const pares = Object.entries(params).map(([nome, valor]): [string, Valor] => [nome, valor ?? '']);
  return { params: Object.fromEntries(pares), headers };
}
