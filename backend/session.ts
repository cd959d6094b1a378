/*
 * Builds the answer to a login, and the masked preview of an account that is shown before it.
 * openSession signs two tokens from the same claims, which differ in use and lifetime, and puts
 * the member's data beside them. The preview leaves name and CPF readable and masks just the
 * contacts.
 */
import type { UsuarioLogado } from '#core/session/usuario-logado';
import type { Tenant } from '../tenants/tenants.ts';
import { brazilian, seconds } from './dates.ts';
import { type Member, age } from './members.ts';
import { signToken } from './token.ts';

const sessionSeconds = 30 * 60;
const refreshSeconds = 30 * 24 * 60 * 60;

/** The answer that logs a member in. */
export function openSession(member: Member, tenant: Tenant): UsuarioLogado {
  // A missing matricula must become null here: undefined would pass the test against null below
  // and mark the member as enrolled in the college.
  const { id, person, contracts, crm = null, matricula = null } = member;
  // The claim is text, 'true' at 16 and 'false' at 17, while the answer's own flag is a boolean.
  const usuarioMenor17 = String(age(person) < 17);
  const token = (use: 'session' | 'refresh', lifetime: number) =>
    signToken({ id, exp: seconds() + lifetime, tenant, use, usuarioMenor17 });
  return {
    token: token('session', sessionSeconds),
    alterarSenha: member.senhaVencida ?? false,
    usuario: {
      cpf: person.cpf,
      nome: person.nome,
      nomeSocial: null,
      email: person.email,
      telefone: person.telefone,
      dataNascimento: brazilian(person.dataNascimento),
      sexo: person.sexo,
      crm,
      matricula,
      carteira:
        contracts.flatMap(({ cards }) => cards).find((card) => card.person === person)?.numero ??
        null,
      // The college's members count as beneficiaries too, or they would see none of its news.
      isBeneficiario: contracts.length > 0 || tenant === 'faculdadevestra',
      isUsuarioMenor: age(person) < 18,
      isUsuarioMenor17: age(person) < 17,
      acessouBemEstar: false,
      estaCadastradoNaFaculdadeVestra: matricula !== null,
      fotoPerfil: null,
      refreshToken: token('refresh', refreshSeconds),
    },
  };
}

/** What the back end tells about an account before its member has logged in. */
export function glimpse({ person, crm, matricula }: Member) {
  const { cpf, nome, email, telefone } = person;
  return { cpf, nome, crm, matricula, email: maskEmail(email), telefone: maskPhone(telefone) };
}

/** "ma*****a@exemplo.com.br" */
export function maskEmail(email: string): string {
  // The lookahead keeps the last letter before the @ out of the match: maria@ gives "ma" and "ri",
  // and so ma**a@.
  return email.replace(/^(..)(.*)(?=.@)/, (_, first: string, rest: string) => {
    return first + '*'.repeat(rest.length);
  });
}

/** "(11) 9****-**25" */
export function maskPhone(telefone: string): string {
  // The stars are literal, so their number doesn't tell how many digits are hidden.
  return telefone.replace(/^(..)(.).*(..)$/, '($1) $2****-**$3');
}
