import type { Familia, ListaPlano, Operadora } from '../health/plano-carteira';

/** Somebody on a dental plan. */
export interface BeneficiarioOdonto {
  numero: string;
  nome: string;
  /** "Titular" for the holder. */
  tipo?: string;
  situacao?: string;
  dataNascimento?: string;
  cpf?: string;
  numeroCns?: string;
  numeroContrato?: string;
  tipoContrato?: string;
  nomeEmpresa?: string;
  listaPlano?: ListaPlano | null;
  /** The back end doesn't send this: whoever shows a holder fills it from the family. */
  listaDependente?: { dependente?: BeneficiarioOdonto[] | null } | null;
  infoComplementar?: (Operadora & { siteAns?: string }) | null;
}

export type FamiliaOdonto = Familia<BeneficiarioOdonto>;

export interface CarteiraOdonto {
  numero: string;
  produto: string;
  status: string;
  beneficiario?: { nome?: string; numeroContrato?: string };
}

/** A contract that the member pays for without being on it. */
export interface ContratoResponsavelFinanceiro {
  cpfTitular: string;
  carteira: CarteiraOdonto[];
}
