export interface Modalidade {
  id: number;
  name: string;
  /** An icon's name without its family: "fa-laptop". */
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
  subscription_open?: boolean;
  subscription_url?: string | null;
  /** One of `codigosFaculdade.exibicaoPreco`. It tells which groups of buyers see a price. */
  investment_flag?: number;
  price?: number | null;
  installments?: number | null;
  price_in_installment?: number | null;
  /** The price for the staff of the cooperatives that maintain the college. */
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
  /** The name of the module. */
  description?: string | null;
  confirmed?: boolean;
  /** The URL of the schedule, a PDF. */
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

/** One page of a list. `Chave` is the name of the field that holds its rows. */
export type Pagina<Chave extends string, T> = Partial<Record<Chave, T[] | null>> & {
  current_page: number;
  last_page: number;
};
