/*
 * Takes somebody from first access to an open session. A lookup by credentials tells the app
 * whether to register, to confirm or to log in. Registration then creates the member or completes
 * a known one, and either activates the account at once, if a password came along, or leaves it
 * unconfirmed until the code and password arrive. Outside the insurer's apps, a minor's guardian
 * has to be confirmed by code before the registration is accepted. The member's status carries the
 * progress: it is deleted on activation, and its absence marks an existing account.
 */
import { caminhos } from '#core/config/caminhos';
import type { CadastroResponsavel } from '#core/models/cadastro-responsavel';
import type { CadastroSenha } from '#core/models/cadastro-senha';
import type { ConfirmacaoResponsavel } from '#core/models/confirmacao-responsavel';
import { cpfValido } from '#core/text/cpf';
import { lerDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { type Area, Refusal } from '../api.ts';
import { checkCode, code } from '../codes.ts';
import {
  type Credentials,
  type Member,
  addMember,
  age,
  findMember,
  findPerson,
} from '../members.ts';
import { person } from '../people/records.ts';
import { glimpse, maskEmail, openSession } from '../session.ts';
import { isInsurer } from '../tenant.ts';

interface SignUp {
  cpf: string;
  nome: string;
  email: string;
  telefone: string;
  dataNascimento: string;
  sexo: string;
  cpfResponsavel?: string;
  /** The insurer's apps don't send it here: their members choose the password later, together with the code. */
  senha?: string;
}

/** First access: who somebody is, the code, the password, and the guardian of a minor. */
const signUp: Area = ({ tenant, people, open }) => {
  // CPFs, digits only, of the guardians who entered their code. It lives in memory and no entry is
  // removed, so one approval serves later registrations with the same guardian too.
  const guardians = new Set<string>();

  function lookUp(credentials: Credentials) {
    // Only credentials of type 1 carry a CPF to validate; the other types go straight to the
    // search.
    if (credentials.tipoCredencial === 1 && !cpfValido(credentials.cpf)) {
      throw new Refusal('CPF inválido.', { cpf: 'CPF inválido.' });
    }
    // Somebody unknown and a member with status 'none' both count as first access, but only the
    // latter comes with a usuario to show.
    const member = findMember(people, credentials);
    return {
      primeiroAcesso: !member || member.status === 'none',
      aguardandoConfirmacao: member?.status === 'unconfirmed',
      cadastroSincronizadoDezeviz: isInsurer(tenant) && !!member,
      usuario: member ? glimpse(member) : null,
    };
  }

  open.post<{ cpf: string }>(caminhos.primeiroAcesso, ({ body }) =>
    lookUp({ cpf: body.cpf, tipoCredencial: 1 }),
  );
  open.post<Credentials>(caminhos.buscarUsuario, ({ body }) => lookUp(body));

  open.post<{ cpf: string }>(caminhos.senhaTemporaria, ({ body }) => {
    const member = findMember(people, { cpf: body.cpf, tipoCredencial: 1 });
    if (!member) throw new Refusal('Usuário não encontrado.');
    return { usuario: glimpse(member) };
  });

  open.post<CadastroSenha>(caminhos.validarSenhaTemporaria, ({ body }) => {
    checkCode(body.senhaTemporaria, 'senha');
    return code;
  });

  open.post<SignUp>('Login/cadastro', ({ body }) => {
    const known = findMember(people, { cpf: body.cpf, tipoCredencial: 1 });
    // A known member with a status, 'none' or 'unconfirmed', may register again, which lets an
    // interrupted registration be repeated.
    if (known && !known.status) {
      throw new Refusal('Já existe uma conta com este CPF.', {
        cpf: 'Já existe uma conta com este CPF.',
      });
    }
    const birth = lerDia(body.dataNascimento);
    if (!birth) {
      throw new Refusal('Data inválida.', { dataNascimento: 'Data inválida.' });
    }
    const sexo = body.sexo.startsWith('M') ? 'M' : 'F';
    // For a known member the stored person wins: the name, birth date and sex in the request are
    // not used, though the date must still be readable.
    const newcomer = known?.person ?? person(digitos(body.cpf), body.nome, birth, sexo);
    // The age comes from the stored or newly built person, so for a known member the date typed in
    // the form does not decide it.
    const needsGuardian = !isInsurer(tenant) && age(newcomer) < 18;
    // Both sides are reduced to digits, so a CPF typed with dots matches one confirmed without
    // them.
    if (needsGuardian && !guardians.has(digitos(body.cpfResponsavel))) {
      throw new Refusal('O cadastro de menores de 18 anos precisa da aprovação do responsável.');
    }

    const { email, telefone } = body;
    // This comes after all the refusals, so a rejected registration leaves a known member's
    // contacts as they were.
    Object.assign(newcomer, { email, telefone });
    const member = known ?? addMember(people, newcomer);
    // Without a password no session opens; Login/confirmar-cadastro finishes the job with the
    // code.
    if (!body.senha) {
      member.status = 'unconfirmed';
      return { usuario: glimpse(member) };
    }
    return activate(member, body.senha);
  });

  open.post<CadastroSenha>('Login/confirmar-cadastro', ({ body }) => {
    checkCode(body.senhaTemporaria, 'senhaTemporaria');
    const member = findMember(people, { cpf: body.cpf, tipoCredencial: 1 });
    if (!member) throw new Refusal('Usuário não encontrado.');
    return activate(member, body.senha);
  });

  // Shared by both ways to finish a registration. The status has to be read before it is deleted,
  // because it is what tells a new member from an existing one.
  function activate(member: Member, password: string) {
    member.password = password;
    member.senhaVencida = false;
    // New members have not yet been asked for their consent.
    if (member.status) member.semConsentimento = true;
    delete member.status;
    return openSession(member, tenant);
  }

  /** The guardian who is registered under that CPF, or none. */
  open.post<{ cpfResponsavel: string }>(caminhos.buscarResponsavelLegal, ({ body }) => {
    const guardian = findPerson(people, body.cpfResponsavel);
    // An explicit JSON null is sent when nobody matches or the person found is under 18.
    return Response.json(
      guardian && age(guardian) >= 18
        ? { cpfResponsavel: guardian.cpf, emailResponsavel: guardian.email }
        : null,
    );
  });

  open.post<CadastroResponsavel>(caminhos.responsavelLegal, ({ body }) => ({
    mensagem: 'Enviamos o código para o e-mail do responsável.',
    emailResponsavelMascarado: maskEmail(body.emailResponsavel),
  }));

  open.post<ConfirmacaoResponsavel>(caminhos.validarCodigoResponsavel, ({ body }) => {
    // The result is not used, so only an exception from checkCode keeps the guardian from being
    // approved on the next line.
    checkCode(body.codigoConfirmacaoInserido, 'codigoInvalido');
    guardians.add(digitos(body.cpfResponsavel));
    return true;
  });
};
export default signUp;
