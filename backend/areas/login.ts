/*
 * Signs members in, renews their sessions, changes passwords and closes accounts. The open routes
 * have to find the member themselves, by the credentials or by a token, while the handlers of get,
 * post and put are given one. Both open routes end in openSession, and the others change or read
 * fields of the member in place.
 */
import { caminhos } from '#core/config/caminhos';
import type { TrocaSenha } from '#core/models/troca-senha';
import { type Area, Refusal } from '../api.ts';
import { findMember } from '../members.ts';
import { openSession } from '../session.ts';
import { readToken } from '../token.ts';

interface Login {
  cpf: string | null;
  crm: string | null;
  matricula: string | null;
  tipoCredencial: number;
  senha: string;
}

/** Sessions and passwords. */
const login: Area = ({ tenant, people, open, get, post, put }) => {
  open.post<Login>('Login', ({ body }) => {
    const member = findMember(people, body);
    // Any truthy status is turned away here as well, such as the 'none' that closing the account
    // sets.
    if (!member || member.status || member.password !== body.senha) {
      // An unknown user and a wrong password get the same message, so that nobody learns who has an account.
      throw new Refusal('Usuário ou senha incorretos.', { senha: 'Usuário ou senha incorretos.' });
    }
    return openSession(member, tenant);
  });

  open.post<{ token: string; cpf: string }>('Login/refresh-token', ({ body }) => {
    const claims = readToken(body.token);
    const member = people.find(({ id, person }) => id === claims?.id && person.cpf === body.cpf);
    // Without claims the use is undefined, so an unreadable token ends in this 401 too. A token
    // made for another use or another tenant can't renew a session.
    if (!member || claims?.use !== 'refresh' || claims.tenant !== tenant) {
      throw new Refusal('Sua sessão expirou. Entre novamente.', null, 401);
    }
    return openSession(member, tenant);
  });

  put<TrocaSenha>(caminhos.alterarSenha, ({ member, body }) => {
    if (body.senhaAtual !== member.password) {
      throw new Refusal('Senha atual incorreta.', { senha: 'Senha atual incorreta.' });
    }
    if (body.senhaNova === member.password) {
      const message = 'A nova senha precisa ser diferente da atual.';
      throw new Refusal(message, { senhaNova: message });
    }
    member.password = body.senhaNova;
    // Clears the flag that the status route below reports as redefinirSenha.
    member.senhaVencida = false;
    return true;
  });

  /** Whether an insurer's member has to change an old password. */
  get('Login/dezeviz/status-usuario-portal-pf/:cpf', ({ member }) =>
    Response.json({ redefinirSenha: member.senhaVencida ?? false }),
  );

  post(caminhos.excluirConta, ({ member }) => {
    member.status = 'none';
    return true;
  });
};
export default login;
