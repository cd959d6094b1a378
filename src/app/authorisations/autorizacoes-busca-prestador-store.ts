import { Service } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Store } from '#core/state/store';
import type { PacienteAutorizacao } from '../lines/health/autorizacao-dezevi-zaude';
import type {
  EspecialidadeAutorizacao,
  PrestadorAutorizacao,
} from '../lines/health/solicitacao-autorizacao';

export interface AutorizacaoBuscaPrestadorState {
  segurado?: PacienteAutorizacao;
  especialidade?: EspecialidadeAutorizacao;
  /** The place around which the search looks for providers. */
  endereco?: EnderecoGps;
  nomePrestador?: string;
  prestador?: PrestadorAutorizacao;
}

const VAZIO: AutorizacaoBuscaPrestadorState = {
  segurado: undefined,
  especialidade: undefined,
  endereco: undefined,
  nomePrestador: undefined,
  prestador: undefined,
};

/** Carries a request between its form and the pages where the member looks for a provider. */
@Service()
export class AutorizacoesBuscaPrestadorStore extends Store<AutorizacaoBuscaPrestadorState> {
  constructor() {
    super(VAZIO);
  }

  setProp<K extends keyof AutorizacaoBuscaPrestadorState>(
    chave: K,
    valor: AutorizacaoBuscaPrestadorState[K],
  ): void {
    this.setState({ [chave]: valor });
  }

  clear(): void {
    this.setState(VAZIO);
  }
}
