import type { Usuario } from './usuario-logado';

/** What the back end knows about a CPF or number before there is a log-in. */
export interface UsuarioEncontrado {
  /** Whether there is no account yet. */
  primeiroAcesso?: boolean;
  /** Present for a known beneficiary. */
  usuario?: Usuario | null;
  /** A sign-up was begun and not confirmed. */
  aguardandoConfirmacao?: boolean;
  cadastroSincronizadoDezeviz?: boolean;
  mensagem?: string;
}

/** 1 CPF, 2 CRM, 3 registration number. */
export type TipoCredencial = 1 | 2 | 3;

/** A log-in also knows 4: the password alone. */
export type TipoLogin = TipoCredencial | 4;

/** What a member logs in with: of the first three, the one that `tipoCredencial` names. */
export interface Credenciais {
  cpf?: string | null;
  crm?: string | null;
  matricula?: string | null;
  senha: string;
  tipoCredencial: TipoLogin;
  /** The page says itself what went wrong. */
  hideError?: boolean;
  tipoAutenticacao?: number;
  /** Sent as the bearer token, where there is one. */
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

/** The registered contacts, partly hidden, as they are shown. */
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
  /** The code that allows the new password. */
  resultado: string;
}

export interface SenhaNovaRecuperacao {
  cpf: string;
  codigo: string | null;
  senha: string;
}
