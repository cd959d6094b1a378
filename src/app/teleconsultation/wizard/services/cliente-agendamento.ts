import { inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';

type Valor = string | number | boolean;

interface Opcoes {
  /** Parameters without a value are sent empty. */
  params?: Record<string, Valor | null | undefined>;
  headers?: Record<string, string>;
}

/** For cooperatives whose systems answer slowly. */
export const ESPERA_LONGA = { loadingduration: '50000' };

/** The kind of a request, as the back end calls it. */
export function modalidadeDe(tipoSolicitacao: string | undefined): 'Presencial' | 'Online' {
  return tipoSolicitacao === 'presencial' ? 'Presencial' : 'Online';
}

const RAIZ = 'produto/vestra/agendamento/';

/** Base of the services that speak to a cooperative's booking. */
export abstract class ClienteAgendamento {
  private readonly api = inject(ApiService);

  protected get<T>(caminho: string, opcoes?: Opcoes): Resposta<T> {
    return this.api.ler(RAIZ + caminho, completar(opcoes));
  }

  protected getGuardado<T>(caminho: string, opcoes?: Opcoes): Resposta<T> {
    return this.api.lerDoCache(RAIZ + caminho, completar(opcoes));
  }

  protected post<T>(caminho: string, corpo: object, opcoes?: Opcoes): Resposta<T> {
    return this.api.enviar(RAIZ + caminho, corpo, completar(opcoes));
  }

  protected consultar<T>(caminho: string, filtro: object, opcoes?: Opcoes): Resposta<T> {
    return this.api.consultar(RAIZ + caminho, filtro, completar(opcoes));
  }
}

function completar({ params = {}, headers }: Opcoes = {}) {
  const pares = Object.entries(params).map(([nome, valor]): [string, Valor] => [nome, valor ?? '']);
  return { params: Object.fromEntries(pares), headers };
}
