/**
 * Describes one prescription with its items, and gives the pattern for showing its date and time.
 */
export interface PrescricaoEletronica {
  codigoPrescricao: string;
  /** "2026-05-05 14:30:00" */
  data: string;
  medico: string;
  especialidade: string;
  pdfReceita?: string | null;
  items: {
    nome?: string;
    codigo?: string;
    instrucaoMedicamento?: string;
    descricaoMedicamento?: string;
  }[];
}

export const FORMATO_DA_DATA = 'DD MMM YYYY [-] HH:mm';
