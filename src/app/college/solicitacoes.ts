export interface Contato {
  name: string;
  email: string;
  /** Digits only, as is `phone`. */
  cellphone: string;
  phone: string;
}

export interface AvisoDisponibilidadeCursoSolicitacao extends Contato {
  cpf: string;
  city_id: number;
  course_city_id: number;
  course_id: number;
  cooperated: boolean;
  cooperative: string | null;
  subject: string;
  message: string;
  occupation: string;
  /** The campaign by which the person came to know the college. */
  knowledge: string;
  radio: string | null;
  event: string | null;
  recommendation: string | null;
}

export interface SolucaoCustomizadaSolicitacao extends Contato {
  area: string;
  company: string;
  responsibility: string;
  goals: string;
  target: string;
  results: string;
}

/** The campaigns that ask for a detail, and the field of the request that carries it. */
export const DETALHE_DA_CAMPANHA: Partial<
  Record<string, { rotulo: string; campo: 'radio' | 'event' | 'recommendation' }>
> = {
  'CAMP-01317-H0D5': { rotulo: 'Indicado por quem?', campo: 'recommendation' },
  'CAMP-01278-R4C3': { rotulo: 'Qual Rádio?', campo: 'radio' },
  'CAMP-01289-M5R2': { rotulo: 'Qual Evento?', campo: 'event' },
};
