/** A person insured by a health contract. */
export interface DadosSegurado {
  segurado: {
    /** The card's number. */
    codigo: string;
    codFamilia?: string;
    /** "TITULAR" for the holder. */
    tipo?: string;
    dataNascimento?: string;
    nomeSituacao?: string;
    nomePlano?: string;
    codigoPlano?: string;
    contractNumber?: string;
    pessoa: { cpf: string; nome: string };
  };
  seguradoContrato?: {
    nomePlano?: string;
    indicadorAbrangencia?: string;
    [campo: string]: unknown;
  };
}
