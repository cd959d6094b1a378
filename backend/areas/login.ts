import { caminhos } from '../../src/app/core/http/caminhos.ts';
import { type Area, Refusal } from '../api.ts';
import type { Member } from '../members.ts';
import { readToken, signToken } from '../token.ts';

const minute = 60;
const day = 24 * 60 * minute;

interface Credentials {
  cpf: string | null;
  crm?: string | null;
  matricula?: string | null;
  /** 1 CPF, 2 CRM, 3 registration number. */
  tipoCredencial: number;
  senha: string;
}

const login: Area = ({ tenant, members, open }) => {
  open.post<Credentials>('Login', ({ body }) => {
    const member = members.find((candidate) => identifies(body, candidate));
    if (!member || member.password !== body.senha) {
      throw new Refusal('CPF ou senha inválidos.', { senha: 'CPF ou senha inválidos.' });
    }
    return session(member);
  });

  open.post<{ token: string; cpf: string }>('Login/refresh-token', ({ body }) => {
    const claims = readToken(body.token);
    const member = members.find(({ id, cpf }) => id === claims?.id && cpf === body.cpf);
    if (!member || claims?.use !== 'refresh' || claims.tenant !== tenant) {
      throw new Refusal('Sua sessão expirou. Entre novamente.', null, 401);
    }
    return session(member);
  });

  open.get(caminhos.configuracaoSso, () => ({ habilitarKeycloak: false }));

  function session(member: Member) {
    return {
      token: token(member, 'session', 30 * minute),
      alterarSenha: member.alterarSenha ?? false,
      usuario: {
        cpf: member.cpf,
        nome: member.name,
        email: member.email,
        telefone: member.telefone,
        dataNascimento: member.dataNascimento,
        sexo: member.sexo,
        crm: member.crm ?? null,
        matricula: member.matricula ?? null,
        refreshToken: token(member, 'refresh', 30 * day),
      },
    };
  }

  function token({ id }: Member, use: 'session' | 'refresh', seconds: number): string {
    return signToken({ id, exp: Math.floor(Date.now() / 1000) + seconds, tenant, use });
  }
};
export default login;

function identifies({ tipoCredencial, cpf, crm, matricula }: Credentials, member: Member): boolean {
  if (tipoCredencial === 2) return !!crm && crm === member.crm;
  if (tipoCredencial === 3) return !!matricula && matricula === member.matricula;
  return cpf?.replace(/\D/g, '') === member.cpf;
}
