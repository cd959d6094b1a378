/** Somebody insured by the health line. */
export interface CarteiraSaude {
  numero: string;
  nome: string;
  situacao?: string;
  listaPlano?: unknown;
}

export interface FamiliaSaude {
  titular?: CarteiraSaude;
  dependentes?: CarteiraSaude[] | null;
}
