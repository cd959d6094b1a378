/** A treatment. Each list fills other fields. */
export type Acompanhamento = Partial<
  Record<
    | 'procedimentoCodigo'
    | 'procedimentoDescricao'
    | 'estabelecimento'
    | 'especialidade'
    | 'data'
    | 'situacao'
    | 'dataInicioAtendimento'
    | 'papel'
    | 'profissionalResponsavel'
    | 'programa'
    | 'dataEntrada',
    string
  >
>;

/**
 * A list may be missing or null, which the cards show as empty. The table of cards refers to these
 * lists by key, so a renamed list has to change there too.
 */
export interface Acompanhamentos {
  listaProximosAtendimentos?: Acompanhamento[] | null;
  listaUltimosAtendimentos?: Acompanhamento[] | null;
  listaExames?: Acompanhamento[] | null;
  listaEquipesCuidados?: Acompanhamento[] | null;
  listaProgramasAtivos?: Acompanhamento[] | null;
}

/**
 * Adds the totals to the same lists, so a summary can be passed wherever `Acompanhamentos` is
 * expected.
 */
export interface ResumoDeSaude extends Acompanhamentos {
  totalConsulta: number;
  totalProntoSocorro: number;
  totalExame: number;
  totalInternacao: number;
}

export interface PeriodoResumoDeSaude {
  /** The name of the period, as members read it. */
  dataInicial: string;
  semestre: string;
}
