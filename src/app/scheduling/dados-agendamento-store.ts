import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { ElegibilidadeAOL } from './agendamento';

type Texto = string | null;
type Codigo = string | number | null;

/** A provider of the insurer's guide, with the fields that the booking pages read. */
export interface PrestadorDoGuia {
  codigoBusca?: Codigo;
  /** The code of this place in the booking system. */
  localCodeAol?: Codigo;
  detalhes?: { razaoSocialOuNome?: Texto } | null;
  endereco?: {
    logradouro?: Texto;
    numero?: Codigo;
    complemento?: Texto;
    bairro?: Texto;
    cidade?: Texto;
    estadoSigla?: Texto;
    cep?: Texto;
  } | null;
  /** The professional whom the guide found at this place. */
  clinicalStaff?: {
    code?: Codigo;
    specialties?: { codeAol?: Codigo; name?: Texto }[] | null;
  } | null;
}

export interface DadosAgendamentoGuia {
  prestador?: PrestadorDoGuia;
  /** The name of the specialty that the member searched for. */
  especialidadeSelecionada?: Texto;
  /** Set together with `especialidadesElegiveis` if there is only one possible patient. */
  beneficiarioSelecionado?: { segurado: { codigo: string; pessoa: { cpf: string; nome: string } } };
  especialidadesElegiveis?: ElegibilidadeAOL[];
}

export interface DadosAgendamentoState {
  agendamento: DadosAgendamentoGuia;
}

/**
 * Passes a provider from the insurer's guide to the booking pages. For other searches see `AgendamentoStore`.
 */
@Service()
export class DadosAgendamentoStore extends Store<DadosAgendamentoState> {
  constructor() {
    super({ agendamento: {} });
  }

  setDadosAgendamentoState(chave: keyof DadosAgendamentoState, valor: DadosAgendamentoGuia): void {
    this.setState({ [chave]: valor });
  }
}
