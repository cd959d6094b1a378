import type { Beneficiario } from '#core/models/beneficiario';
import { StringUtils } from '#core/text/string-utils';

/** The logged-in member, as the back end answers a log-in. */
export interface UsuarioLogado {
  /** Without one nobody is logged in: sign-up and recovery only keep `usuario` here. */
  token?: string;
  /** What the token says. */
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
 * What the back end says of a person; what it leaves out stays as it was known before. So does the CPF: what is
 * kept for a member is found by it, and an answer may write it otherwise, or hide a part of it.
 */
export function atualizarUsuario(antes?: Usuario, dito?: Partial<Usuario> | null): Usuario {
  const presentes = Object.entries(dito ?? {}).filter(
    ([campo, valor]) => valor != null && (valor !== '' || !NUNCA_VAZIOS.includes(campo)),
  );
  const usuario = { ...antes, ...Object.fromEntries(presentes) };
  return { ...usuario, cpf: antes?.cpf || dito?.cpf || '' };
}

/** The name by which the member goes. */
export function nomeDoMembro(usuario?: Usuario): string {
  return usuario?.nomeSocial || usuario?.nome || '';
}

/** The first name that the app greets the member by. */
export function nomeDeTratamento(usuario?: Usuario): string {
  return StringUtils.primeiroNome(nomeDoMembro(usuario));
}

/** The CPF of a person on a plan; empty where it is not known. The member's own always is. */
export function cpfDaPessoa(
  { cpf, numeroCarteira }: Pick<Beneficiario, 'cpf' | 'numeroCarteira'>,
  usuario?: Usuario,
): string {
  return cpf || (numeroCarteira === usuario?.carteira && usuario.cpf) || '';
}

/** The CPF of whoever is logged in; without a token nobody is. */
export function cpfLogado(atual: UsuarioLogado | null): string | undefined {
  return atual?.token ? atual.usuario.cpf : undefined;
}
