import type { ApiResponse } from '#core/http/api-response';
import { ehSim } from '#core/text/eh-sim';
import type { ItemDeTexto } from '#core/text/texto-do-item';

export type FuncionalidadeCompartilhada =
  'AUTORIZAR_PEDIDO_SAUDE' | 'SOLICITACAO_REEMBOLSO' | 'PREVIA_REEMBOLSO';

/** Permission to see a health card: the only kind that the app knows by name. */
export const CARTAO_SAUDE = 'CARTAO_SAUDE';

/** A plan, as the pages of the permissions take it. */
export interface PlanoDasPermissoes {
  nome: string;
  contrato: string;
  codigo: string;
  codigoFamilia: string;
}

export interface MembroDaFamilia {
  /** "TITULAR" in any case, or the kind of dependant. */
  type: string;
  document: string;
  username: string;
  comeOfAge: string;
  contract: string;
}

interface TipoDePermissao {
  permissionName: string;
  title: string;
  /** What the permission allows, sentence by sentence. */
  business?: ItemDeTexto[] | null;
  information?: string | null;
}

/** One service, and who of the family may use it in the grantor's name. */
export interface PermissaoCompartilhada extends TipoDePermissao {
  description: string;
  permissions: {
    document: string;
    name: string;
    typeAndAgeCategory: string;
    value: boolean | null;
    changeable?: boolean;
  }[];
}

/** Somebody from whom the member has, or could have, permissions. */
export interface Concedente {
  document: string;
  name: string;
  type: string;
  ageCategory: string;
  contract: string;
  plan: string;
  accessDetails?: { isPending: boolean; hasReceived: boolean; hasFullAccess: boolean } | null;
}

export interface PermissaoRecebida extends TipoDePermissao {
  /** Missing for what the member may use without having been given it. */
  id?: number | string | null;
  /** The receiver's CPF. */
  document: string;
  accepted: string;
  acceptance: string;
}

/** What somebody of the family shares with the member, or offers to share. */
export interface PermissoesRecebidas {
  permissionFrom: {
    document: string;
    name: string;
    type?: string;
    ageCategory?: string;
    segment?: string;
    contract?: string;
    contractDescription?: string;
  };
  permissions?: PermissaoRecebida[] | null;
}

export interface AlteracaoDePermissoes {
  segment: 'SAUDE';
  contract: string;
  familyCode: string;
  /** The grantor's CPF. */
  document: string;
  permissions: { type: string; agents: { document: string; value: boolean | null }[] }[];
}

export interface TermoDePermissoes {
  termName: string;
  /** "PERMISSION_GRANTOR", or the receiver's. */
  termType: string;
  version: string;
  clauses: { clauseName: string; accepted: boolean; templateContent: string }[];
}

export interface AceiteDosTermos {
  terms: { termName: string; clauses: { clauseName: string; accepted: boolean }[] }[];
  origin: 'ONDARA_APP';
}

export interface StatusTermoPermissoes {
  /** 1: accepted. */
  status?: number | null;
  acceptedAt?: string | null;
}

/** Of the family's plans, those for which the member may use the feature that was asked about. */
export function permitidosEntre(
  familia: readonly (PacientePermitido | null)[] | null | undefined,
): PacientePermitido['dadoSegurado'][] {
  return (familia ?? [])
    .flatMap((um) => um?.dadoSegurado ?? [])
    .filter(({ segurado }) => ehSim(segurado?.pessoa?.permissionGranted));
}

/** The status of terms as 1 or 0, in whatever form it came; as it was where none came. */
export function comStatusLido<T extends StatusTermoPermissoes | null>(
  resposta: ApiResponse<T>,
): ApiResponse<T> {
  const { data } = resposta;
  if (data?.status === null || data?.status === undefined) return resposta;
  return { ...resposta, data: { ...data, status: Number(ehSim(data.status)) } };
}

/** Somebody of the family, and whether the member may use a feature in that person's name. */
export interface PacientePermitido {
  dadoSegurado: {
    segurado: {
      /** The number of the card. */
      codigo: string;
      codigoPlano: string;
      nomePlano: string;
      nomeSituacao: string;
      dataNascimento: string;
      tipo: string;
      pessoa: { nome: string; cpf: string; permissionGranted: boolean };
    };
  };
}
