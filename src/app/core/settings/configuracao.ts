import type { Plataforma } from '#core/models/plataforma';

/** A switch or text that the back end sets for the tenant; a switch is on when it says "true". */
export interface ConfiguracaoChaveValor {
  chave: string;
  valor: string;
}

export interface FiltroConfiguracao {
  idTenant?: number;
  chave?: string;
}

/** The platform tabs, and options that the wellness area reads. */
export interface ConfiguracaoApp {
  plataformas?: (Omit<Plataforma, 'rota'> & { rota?: Plataforma['rota'] | string | null })[] | null;
  [opcao: string]: unknown;
}

/** How members log in and which rules their passwords follow. */
export interface ConfiguracaoAutenticacao {
  habilitarCadastroRapido: boolean;
  habilitarCadastroCRM: boolean;
  habilitarCadastroMatricula: boolean;
  habilitarRecuperacaoSenha: boolean;
  habilitarSenhaForteLogin: boolean;
  habilitarSenhaForteCadastroRecuperacao: boolean;
  autenticacaoPersonalizada: boolean;
  formaLogins: { tipo: number; descricao: string }[];
}

/** Which releases of the app may still be used. */
export interface ControleVersaoApp {
  versaoMinima?: number | null;
  ultimaVersao?: number | null;
  exibirLembrete?: boolean;
  tituloAtualizacaoObrigatoria?: string;
  descricaoAtualizacaoObrigatoria?: string;
}

export interface VersaoApp {
  idTenant: number;
  codigo: string;
  versaoAtual: number;
}

/** One flag for each product line; the property lines share `residencial`. */
export type LinhasDeProduto = Partial<
  Record<'saude' | 'odonto' | 'vida' | 'residencial' | 'previdencia', boolean>
>;

/** The profile as the member changes it; the password confirms the change. */
export interface DadosPerfil {
  cpf: string;
  nome?: string;
  email?: string;
  telefone?: string;
  dataNascimento?: string;
  senha: string;
}

export interface EnderecoCobranca {
  cep: string;
  logradouro: string;
  numero: string;
  bairro: string;
  cidade?: string;
  localidade?: string;
  estado?: string;
  uf?: string;
}

/** The member's contracts by product line. A line without contracts may be missing. */
export type ProdutosDadosCadastrais = Partial<Record<keyof LinhasDeProduto, ProdutoContratado[]>>;

export interface ProdutoContratado {
  numero?: string;
  status?: string;
  situacao?: string;
  produto?: string;
  nomeProduto?: string;
  associado?: string;
  numeroContrato?: string;
  tipoContrato?: string;
  certificado?: string;
  proposta?: string;
}

export interface Avatar {
  avatar: string;
  cpf: string;
  /** "DD/MM/YYYY" */
  dataNascimento: string;
}
