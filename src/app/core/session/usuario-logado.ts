import type { Beneficiario } from '#core/models/beneficiario';
import { StringUtils } from '#core/text/string-utils';

/** The logged-in member, as the answer to a log-in describes them. */
export interface UsuarioLogado {
  /** Without a token nobody is logged in: then only `usuario` is set, by a sign-up or a recovery. */
  token?: string;
  /** The data in the token. */
  decode?: DadosToken;
  usuario: Usuario;
  /** The password has to be changed before anything else. */
  alterarSenha?: boolean;
}

export interface DadosToken {
  id?: number | string;
  /** In seconds since 1970. */
  exp?: number;
  usuarioMenor17?: string;
  [dado: string]: unknown;
}

export interface Usuario {
  cpf: string;
  nome?: string;
  nomeSocial?: string | null;
  email?: string;
  telefone?: string;
  dataNascimento?: string;
  avaliacaoSaudePreenchida?: boolean;
  crm?: string | null;
  matricula?: string | null;
  /** The guardian of a minor who signs up. */
  nomeResponsavel?: string;
  cpfResponsavel?: string;
  emailResponsavel?: string;
  carteira?: string | null;
  refreshToken?: string;
  isBeneficiario?: boolean;
  isUsuarioMenor?: boolean;
  isUsuarioMenor17?: boolean;
  acessouBemEstar?: boolean;
  estaCadastradoNaFaculdadeVestra?: boolean;
  fotoPerfil?: string | null;
  [dado: string]: unknown;
}

/** Some back ends send an empty text for what they don't know. In these fields it replaces nothing. */
const NUNCA_VAZIOS = ['nome', 'refreshToken'];

/**
 * Puts new data of the back end over a member's record. Fields that are missing there stay as they were. So
 * does the CPF: the member's stored data are found by it, and an answer may write it in another form or hide a
 * part of it.
 */
export function atualizarUsuario(antes?: Usuario, dito?: Partial<Usuario> | null): Usuario {
  const presentes = Object.entries(dito ?? {}).filter(
    ([campo, valor]) => valor != null && (valor !== '' || !NUNCA_VAZIOS.includes(campo)),
  );
  const usuario = { ...antes, ...Object.fromEntries(presentes) };
  return { ...usuario, cpf: antes?.cpf || dito?.cpf || '' };
}

/** The member's social name, or else the registered one. */
export function nomeDoMembro(usuario?: Usuario): string {
  return usuario?.nomeSocial || usuario?.nome || '';
}

/** The first name that the app greets the member by. */
export function nomeDeTratamento(usuario?: Usuario): string {
  return StringUtils.primeiroNome(nomeDoMembro(usuario));
}

/**
 * The CPF of a person on a plan. Some plans don't have it: it is then empty, except for the member, who is
 * known by the card.
 */
export function cpfDaPessoa(
  { cpf, numeroCarteira }: Pick<Beneficiario, 'cpf' | 'numeroCarteira'>,
  usuario?: Usuario,
): string {
  return cpf || (numeroCarteira === usuario?.carteira && usuario.cpf) || '';
}

/** The CPF of the logged-in member. Undefined without a token, because then nobody is logged in. */
export function cpfLogado(atual: UsuarioLogado | null): string | undefined {
  return atual?.token ? atual.usuario.cpf : undefined;
}
