import type { Familia, ListaPlano, Operadora } from './plano-carteira';

/** A person insured by the insurer's health line. */
export interface CarteiraSaudeSeguradora {
  numero: string;
  nome: string;
  cpf?: string;
  /** "Titular" for the holder. */
  tipo?: string;
  situacao?: string;
  dataNascimento?: string;
  /** A holder's national health number. */
  numeroCns?: string;
  /** A dependant's national health number. */
  numeroCNS?: string;
  dataInclusaoPlano?: string;
  tipoContrato?: string;
  nomeAdministradora?: string;
  nomeEmpresa?: string;
  numeroContrato?: string;
  listaPlano?: ListaPlano | null;
  /** Not sent by the back end: pages that show a holder fill it from the family. */
  listaDependente?: { dependente?: CarteiraSaudeSeguradora[] | null } | null;
  informacaoComplementar?:
    (Operadora & { numeroOuvidoria?: string; descricaoSiteAns?: string }) | null;
}

export type FamiliaSaude = Familia<CarteiraSaudeSeguradora>;
