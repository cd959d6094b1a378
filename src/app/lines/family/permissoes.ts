import type { ApiResponse } from '#core/http/api-response';
import { ehSim } from '#core/text/eh-sim';
import type { ItemDeTexto } from '#core/text/texto-do-item';

export type FuncionalidadeCompartilhada =
  'AUTORIZAR_PEDIDO_SAUDE' | 'SOLICITACAO_REEMBOLSO' | 'PREVIA_REEMBOLSO';

/** The permission to see a health card: the only type that the app's code names. */
export const CARTAO_SAUDE = 'CARTAO_SAUDE';

/** A plan, in the form that the permission pages use. */
export interface PlanoDasPermissoes {
  nome: string;
  contrato: string;
  codigo: string;
  codigoFamilia: string;
}

export interface MembroDaFamilia {
  /** "TITULAR" for the holder, in upper or lower case, or the type of dependant. */
  type: string;
  document: string;
  username: string;
  comeOfAge: string;
  contract: string;
}

interface TipoDePermissao {
  permissionName: string;
  title: string;
  /** The sentences that explain what the permission allows. */
  business?: ItemDeTexto[] | null;
  information?: string | null;
}

/** A service, and which relatives may use it in the name of the relative who shares it. */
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

/** A relative who shares services with the member, or could do so. */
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
  /** Missing if the member may use the service without a permission. */
  id?: number | string | null;
  /** The CPF of the relative who receives the permission. */
  document: string;
  accepted: string;
  acceptance: string;
}

/** The services that a relative shares with the member, or offers to share. */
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
  /** The CPF of the relative who shares. */
  document: string;
  permissions: { type: string; agents: { document: string; value: boolean | null }[] }[];
}

export interface TermoDePermissoes {
  termName: string;
  /** "PERMISSION_GRANTOR" for the relative who shares, or the type for the one who receives. */
  termType: string;
  version: string;
  clauses: { clauseName: string; accepted: boolean; templateContent: string }[];
}

export interface AceiteDosTermos {
  terms: { termName: string; clauses: { clauseName: string; accepted: boolean }[] }[];
  origin: 'ONDARA_APP';
}

export interface StatusTermoPermissoes {
  /** 1 if the terms are accepted. */
  status?: number | null;
  acceptedAt?: string | null;
}

/** The relatives in whose name the member may use the feature that the answer is about. */
export function permitidosEntre(
  familia: readonly (PacientePermitido | null)[] | null | undefined,
): PacientePermitido['dadoSegurado'][] {
  return (familia ?? [])
    .flatMap((um) => um?.dadoSegurado ?? [])
    .filter(({ segurado }) => ehSim(segurado?.pessoa?.permissionGranted));
}

/** Turns the status of the terms into 1 or 0, in whatever form it comes. Without a status nothing changes. */
export function comStatusLido<T extends StatusTermoPermissoes | null>(
  resposta: ApiResponse<T>,
): ApiResponse<T> {
  const { data } = resposta;
  if (data?.status === null || data?.status === undefined) return resposta;
  return { ...resposta, data: { ...data, status: Number(ehSim(data.status)) } };
}

/** A relative, and whether the member may use a feature in that person's name. */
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
