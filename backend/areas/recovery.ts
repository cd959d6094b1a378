/*
 * Lets people who cannot sign in set a new password. The routes get no member, so each one that
 * needs a person finds them by the CPF in the body. One way shows contacts and then checks a code,
 * and the other asks questions and returns the code for right answers. Both end in
 * `changePassword`, which checks the code once more because no step leaves a trace for the next.
 */
import { caminhos } from '#core/config/caminhos';
import { digitos } from '#core/text/digitos';
import { type Area, Refusal } from '../api.ts';
import { code } from '../codes.ts';
import { brazilian } from '../dates.ts';
import { type Member, findMember } from '../members.ts';
import type { Person } from '../people/records.ts';
import { glimpse, maskEmail, maskPhone } from '../session.ts';
import { isInsurer } from '../tenant.ts';

/** Forgotten passwords: by e-mail or SMS, and by questions about the person. */
const recovery: Area = ({ tenant, people, open }) => {
  const find = (cpf: string) => findMember(people, { cpf, tipoCredencial: 1 });

  // For routes that cannot go on without a member. Those that answer an unknown CPF in their own
  // way call `find` instead.
  function expect(cpf: string): Member {
    const member = find(cpf);
    if (!member) throw new Refusal('Usuário não cadastrado!');
    return member;
  }

  open.post<{ cpf: string; canal: string }>(caminhos.recuperarSenha, ({ body }) => {
    const member = find(body.cpf);
    if (!member) return { mensagem: 'Usuário não encontrado.' };
    const usuario = glimpse(member);
    // Any channel other than sms falls back to the e-mail address.
    const contact = body.canal === 'sms' ? usuario.telefone : usuario.email;
    return { usuario, mensagem: `Enviamos um código para ${contact}.` };
  });

  open.post<{ cpf: string }>(caminhos.contatosRecuperarSenha, ({ body }) => {
    const { nome, telefone, email } = glimpse(expect(body.cpf));
    return { nomeUsuario: nome, telefone, email, recuperarSenhaDezeviz: isInsurer(tenant) };
  });

  // The double negation keeps the member's record out of the answer. It can only give true, since
  // an unknown CPF throws first.
  open.post<{ cpf: string }>(caminhos.recuperarSenhaDezeviz, ({ body }) => !!expect(body.cpf));

  open.post<{ codigo: string }>(caminhos.validarCodigoRecuperarSenhaDezeviz, ({ body }) =>
    checked(body.codigo),
  );

  open.post<{ cpf: string; codigo: string; senha: string }>(
    caminhos.confirmarRecuperarSenhaDezeviz,
    ({ body }) => changePassword(body),
  );

  open.post<{ cpf: string }>(caminhos.contatosCadastrados, ({ body }) => {
    // An unknown CPF gives two empty lists instead of a refusal.
    const person = find(body.cpf)?.person;
    return Response.json({
      email: person ? [maskEmail(person.email)] : [],
      phones: person ? [maskPhone(person.telefone)] : [],
    });
  });

  open.post<{ cpf: string; contato: string; tipo: 'email' | 'phone' }>(
    caminhos.validarContatoCadastrado,
    ({ body }) => {
      const person = find(body.cpf)?.person;
      // The typed e-mail is trimmed and put in lower case, so the stored one must be in lower case
      // to match. Stored phones lack the country code: 11912345678 is compared as 5511912345678.
      const isKnown =
        body.tipo === 'email'
          ? person?.email === body.contato.trim().toLowerCase()
          : `55${person?.telefone}` === digitos(body.contato);
      return Response.json({ codigo: isKnown ? '00' : '01' });
    },
  );

  // Sorting hides the right answer, which `questions` puts first. `indice` is the question's
  // place, by which the answers are matched later.
  open.post<{ cpf: string }>(caminhos.questionarioRecuperarSenha, ({ body }) =>
    questions(expect(body.cpf).person).map(({ pergunta, respostas }, indice) => ({
      indice,
      pergunta,
      respostas: respostas.toSorted().map((resposta) => ({ resposta })),
    })),
  );

  open.post<{ cpf: string; respostas: { indice: number; resposta: string }[] }>(
    caminhos.respostasRecuperarSenha,
    ({ body }) => {
      const { person } = expect(body.cpf);
      // Every question needs its right answer, and one left out fails the whole. The questions are
      // worked out again from the person, so they must come in the same order as when they were
      // asked.
      const right = questions(person).every(({ respostas }, indice) =>
        body.respostas.some((a) => a.indice === indice && a.resposta === respostas[0]),
      );
      if (!right) throw new Refusal('As respostas não conferem com o seu cadastro.');
      const { nome, dataNascimento, telefone, email } = person;
      // `resultado` is the code that `changePassword` asks for, so right answers stand in for a
      // message.
      return {
        nome,
        dataNascimento: brazilian(dataNascimento),
        celular: telefone,
        email,
        resultado: code,
      };
    },
  );

  open.put<{ cpf: string; codigo: string; senha: string }>(
    caminhos.senhaRecuperarSenha,
    ({ body }) => changePassword(body),
  );

  function changePassword({ cpf, codigo, senha }: { cpf: string; codigo: string; senha: string }) {
    // Code, member and new password are all checked before anything is changed, so a refusal
    // leaves the member as they were.
    checked(codigo);
    const member = expect(cpf);
    if (member.password === senha) throw new Refusal('Sua senha precisa ser diferente da atual');
    member.password = senha;
    member.senhaVencida = false;
    // The code has reached the member, which proves who they are: this also completes a first access.
    delete member.status;
    return true;
  }
};
export default recovery;

/**
 * Returns the code so that the validating route can send it back. `changePassword` calls it only
 * for the refusal.
 */
function checked(codigo: string): string {
  if (codigo !== code) throw new Refusal('Código expirado ou inválido');
  return codigo;
}

/** The questions that prove who somebody is. The first answer to each is the right one. */
function questions({ dataNascimento, telefone, nome }: Person) {
  // Wrong years are set off from the right one: 1980 comes with 1977, 1982 and 1985.
  const year = +dataNascimento.slice(0, 4);
  const phoneEnd = +telefone.slice(-4);
  // Wraps round at 10000 and keeps four digits: 9500 plus 1311 gives 0811, and an ending of 0042
  // stays 0042 when 0 is added.
  const otherEnd = (add: number) => String((phoneEnd + add) % 10000).padStart(4, '0');
  const names = nome.split(' ');
  return [
    {
      pergunta: 'Em que ano você nasceu?',
      respostas: [year, year - 3, year + 2, year + 5].map(String),
    },
    {
      pergunta: 'Qual é o final do seu celular?',
      respostas: [0, 1311, 4207, 7083].map(otherEnd),
    },
    {
      pergunta: 'Qual destes sobrenomes é o seu?',
      respostas: [names.at(-1) ?? '', 'Guimarães', 'Siqueira', 'Vasconcelos'],
    },
  ];
}
