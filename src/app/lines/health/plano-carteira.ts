/** The people on one health or dental contract. */
export interface Familia<Pessoa extends { numero: string }> {
  /** Not there, or ended, once the holder has died: the others' plan goes on. */
  titular?: Pessoa | null;
  dependentes?: Pessoa[] | null;
}

/** The plan on a health or dental card, with what the regulator asks to be shown. */
export interface PlanoCarteira {
  nome?: string;
  nomeProduto?: string;
  codigoRegistroAns?: string;
  abrangencia?: string;
  descricaoRegulamentacao?: string;
  tipoAcomodacao?: string;
  segmentacaoAssistencial?: string;
  tipoContratacao?: string;
  dataInicio?: string;
  dataInclusao?: string;
  viaCarteirinha?: string;
  dataInicioValidadeCarteirinha?: string;
  validadeCarteirinha?: string;
  /** "N" for a dental plan without reimbursement. */
  flagReembolsoPlano?: string;
  /** When each waiting period ends; empty where there is none. */
  dataCpt?: string | null;
  dataCarenciaUrgenciaEmergencia?: string | null;
  dataCarenciaConsultaExameBasico?: string | null;
  dataCarenciaTerapiaExamesEspeciais?: string | null;
  dataCarenciaInternacaoPsicObstTransplantes?: string | null;
  dataCarenciaPartoTermo?: string | null;
  dataCarenciaInternacaoClinica?: string | null;
}

/** The first one counts. */
export interface ListaPlano {
  plano?: PlanoCarteira[] | null;
}

export interface Operadora {
  codigoRegistroOperadora?: string;
  nomeOperadora?: string;
  numeroSac?: string;
  numeroAns?: string;
}

/** By how much the monthly fee rose in one year. */
export interface Reajuste {
  periodo: string;
  percentual?: number | null;
}
