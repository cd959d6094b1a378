import type { Familia, ListaPlano, Operadora } from '../health/plano-carteira';

/** A person on a dental plan. */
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
  /** Not sent by the back end: pages that show a holder fill it from the family. */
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
