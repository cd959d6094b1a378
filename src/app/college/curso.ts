export const TipoCurso = { ComTurmas: 1, LMS: 2, LinkFormulario: 3 } as const;
export const Turno = { Diurno: 1, Noturno: 2, DiaENoite: 3 } as const;
/** The modalities whose courses are neither announced nor made to measure. */
export const IdModalidade = { CursosOnline: 4, ProcessoSeletivo: 5 } as const;
export const ExibicaoPreco = { Nenhum: 0, PrecoGeral: 1, PrecoVestraEGeral: 2 } as const;

export interface Modalidade {
  id: number;
  name: string;
  /** Without its family: "fa-laptop". */
  icon?: string | null;
  descricaoSucinta?: string | null;
}

export interface Curso {
  id: number;
  name: string;
  thumb?: string | null;
  /** HTML, as are the next three. */
  description?: string | null;
  job_market?: string | null;
  goals?: string | null;
  target_audience?: string | null;
  models?: { name: string }[] | null;
  /** In hours. */
  workload?: number | null;
  shift?: number | null;
  modality?: Modalidade | null;
  course_type?: number;
  subscription_open?: boolean;
  subscription_url?: string | null;
  /** An `ExibicaoPreco`. */
  investment_flag?: number;
  price?: number | null;
  installments?: number | null;
  price_in_installment?: number | null;
  /** For the staff of the cooperatives that maintain the college. */
  price_vestra?: number | null;
  installments_vestra?: number | null;
  price_in_installment_vestra?: number | null;
  price_conditions?: number | null;
  date_conditions?: string | null;
  description_conditions?: string | null;
  /** The course's class in the online store, and what it costs there. */
  webaula_college_class_id?: number | null;
  prices?: { id: number; price: number | null }[] | null;
}

export interface Turma {
  id: number;
  start_date: string;
  end_date?: string | null;
  city?: { name: string; uf: string } | null;
  /** The module. */
  description?: string | null;
  confirmed?: boolean;
  /** The address of its schedule, a PDF. */
  plan?: string | null;
  course?: { name?: string } | null;
}

export interface Certificado {
  id: number;
  fileName: string;
}

export interface EstagioEdital {
  id: number;
  number?: string | null;
  name: string;
  start_date?: string | null;
  end_date?: string | null;
  /** HTML. */
  description?: string | null;
  form_link?: string | null;
  doc_file?: string | null;
}

/** Each list has a key of its own for its rows. */
export type Pagina<Chave extends string, T> = Partial<Record<Chave, T[] | null>> & {
  current_page: number;
  last_page: number;
};
