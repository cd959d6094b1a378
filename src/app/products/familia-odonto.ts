/** Somebody on a dental plan. */
export interface BeneficiarioOdonto {
  numero: string;
  nome: string;
  /** "Titular" for the holder. */
  tipo?: string;
  situacao?: string;
  dataNascimento?: string;
}

export interface FamiliaOdonto {
  titular?: BeneficiarioOdonto;
  dependentes?: BeneficiarioOdonto[];
}
