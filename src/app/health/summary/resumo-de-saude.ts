/** Each list fills its own few of these. */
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

export interface Acompanhamentos {
  listaProximosAtendimentos?: Acompanhamento[] | null;
  listaUltimosAtendimentos?: Acompanhamento[] | null;
  listaExames?: Acompanhamento[] | null;
  listaEquipesCuidados?: Acompanhamento[] | null;
  listaProgramasAtivos?: Acompanhamento[] | null;
}

export interface ResumoDeSaude extends Acompanhamentos {
  totalConsulta: number;
  totalProntoSocorro: number;
  totalExame: number;
  totalInternacao: number;
}

export interface PeriodoResumoDeSaude {
  /** The period as people read it. */
  dataInicial: string;
  semestre: string;
}
