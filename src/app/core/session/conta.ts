import type { Usuario } from './usuario-logado';

/** What the back end knows about a person before the log-in. */
export interface UsuarioEncontrado {
  /** Whether the person has no account yet. */
  primeiroAcesso?: boolean;
  /** Set if the person is a known beneficiary. */
  usuario?: Usuario | null;
  /** The person has begun a sign-up and not confirmed it. */
  aguardandoConfirmacao?: boolean;
  cadastroSincronizadoDezeviz?: boolean;
  mensagem?: string;
}

/** 1 CPF, 2 CRM, 3 registration number. */
export type TipoCredencial = 1 | 2 | 3;

/** For a log-in there is also 4: the password alone. */
export type TipoLogin = TipoCredencial | 4;

/** What a member logs in with. `tipoCredencial` says which of the first three counts. */
export interface Credenciais {
  cpf?: string | null;
  crm?: string | null;
  matricula?: string | null;
  senha: string;
  tipoCredencial: TipoLogin;
  /** Keeps the general error window away: the page reports failures itself. */
  hideError?: boolean;
  tipoAutenticacao?: number;
  /** Sent as the bearer token, if it is set. */
  token?: string;
}

export type Canal = 'email' | 'sms' | '';

export interface Cadastro {
  cpf: string;
  telefone: string;
  [campo: string]: unknown;
}

export interface EnvioSenhaTemporaria {
  cpf: string;
  email?: string | null;
  telefone?: string | null;
  enviarPorEmail: boolean;
  enviarPorSms: boolean;
}

/** The registered contacts, partly hidden, as they are shown to the member. */
export interface ContatosRecuperacao {
  nomeUsuario: string;
  telefone: string | null;
  email: string | null;
  recuperarSenhaDezeviz?: boolean;
}

export interface ContatosCadastrados {
  email?: string[] | null;
  phones?: string[] | null;
}

export interface PerguntaRecuperacao {
  indice: number;
  pergunta: string;
  respostas: { resposta: string }[];
}

export interface RespostaRecuperacao {
  indice: number;
  resposta: string;
}

export interface QuestionarioAceito {
  nome: string;
  dataNascimento: string;
  celular: string;
  email: string;
  /** The code that the request for the new password must carry. */
  resultado: string;
}

export interface SenhaNovaRecuperacao {
  cpf: string;
  codigo: string | null;
  senha: string;
}
