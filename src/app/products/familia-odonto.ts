/** Somebody on a dental plan. */
export interface BeneficiarioOdonto {
  numero: string;
  nome: string;
  /** "Titular" for the holder. */
  tipo?: string;
  situacao?: string;
  dataNascimento?: string;
  cpf?: string;
  numeroContrato?: string;
  listaPlano?: { plano?: { nomeProduto?: string }[] | null } | null;
}

export interface FamiliaOdonto {
  titular?: BeneficiarioOdonto;
  dependentes?: BeneficiarioOdonto[];
}
