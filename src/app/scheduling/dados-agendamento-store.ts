import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { ElegibilidadeAOL } from './agendamento';

type Texto = string | null;
type Codigo = string | number | null;

/** What a booking reads of a provider of the insurer's guide. */
export interface PrestadorDoGuia {
  codigoBusca?: Codigo;
  /** The place's code in the booking system. */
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
  /** The professional whom the guide found there. */
  clinicalStaff?: {
    code?: Codigo;
    specialties?: { codeAol?: Codigo; name?: Texto }[] | null;
  } | null;
}

export interface DadosAgendamentoGuia {
  prestador?: PrestadorDoGuia;
  /** The name of what was searched for. */
  especialidadeSelecionada?: Texto;
  /** Comes with `especialidadesElegiveis`, where there is nobody else to choose. */
  beneficiarioSelecionado?: { segurado: { codigo: string; pessoa: { cpf: string; nome: string } } };
  especialidadesElegiveis?: ElegibilidadeAOL[];
}

export interface DadosAgendamentoState {
  agendamento: DadosAgendamentoGuia;
}

/** Carries a provider from the insurer's guide to the booking. What is searched for there is in `AgendamentoStore`. */
@Service()
export class DadosAgendamentoStore extends Store<DadosAgendamentoState> {
  constructor() {
    super({ agendamento: {} });
  }

  setDadosAgendamentoState(chave: keyof DadosAgendamentoState, valor: DadosAgendamentoGuia): void {
    this.setState({ [chave]: valor });
  }
}
