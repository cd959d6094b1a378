/** The people on a health or dental contract. */
export interface Familia<Pessoa extends { numero: string }> {
  /** Missing, or with a card that has ended, if the holder has died: the plan goes on for the others. */
  titular?: Pessoa | null;
  dependentes?: Pessoa[] | null;
}

/** The plan on a health or dental card, with the data that the regulator requires. */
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
  /** "N" if a dental plan has no reimbursement. */
  flagReembolsoPlano?: string;
  /** The end of each waiting period. Empty if there is none. */
  dataCpt?: string | null;
  dataCarenciaUrgenciaEmergencia?: string | null;
  dataCarenciaConsultaExameBasico?: string | null;
  dataCarenciaTerapiaExamesEspeciais?: string | null;
  dataCarenciaInternacaoPsicObstTransplantes?: string | null;
  dataCarenciaPartoTermo?: string | null;
  dataCarenciaInternacaoClinica?: string | null;
}

/** Only the first plan counts. */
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
