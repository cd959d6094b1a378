import { generateKeyPairSync, sign } from 'node:crypto';

import { afterEach, beforeAll, afterAll, describe, expect, it } from 'vitest';

import { caminhos } from '#core/config/caminhos';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { Routes } from './api.ts';
import { type Backend, loadAreas, startBackend } from './backend.ts';
import { Files } from './files.ts';
import { members, newcomers, people } from './members.ts';

const backends = {} as Record<Tenant, Backend>;
const everyTenant = Object.keys(tenants) as Tenant[];

beforeAll(async () => {
  for (const tenant of everyTenant) backends[tenant] = await startBackend({ tenant });
});
afterEach(() => everyTenant.forEach((tenant) => backends[tenant].reset()));
afterAll(() => Promise.all(everyTenant.map((tenant) => backends[tenant].close())));

/** Calls the back end as the app does, with the token once the member has logged in. */
function client(tenant: Tenant, token = '') {
  const call = (method: string) => async (path: string, body?: unknown) => {
    const response = await fetch(`${backends[tenant].url}/api/${path}`, {
      method,
      headers: { authorization: `Bearer ${token}` },
      body: JSON.stringify(body),
    });
    return { status: response.status, ...JSON.parse(await response.text()) };
  };
  return { get: call('GET'), post: call('POST'), put: call('PUT'), delete: call('DELETE') };
}

async function login(tenant: Tenant, cpf = '52998224725', senha = 'Vestra@123') {
  const { data } = await client(tenant).post('Login', { cpf, senha, tipoCredencial: 1 });
  return client(tenant, data?.token);
}

describe.each(everyTenant)('the answers of %s', (tenant) => {
  it('are there for every member, with every picture and page that they name', async () => {
    const routes = new Routes();
    const shared = { tenant, people: people(tenant), files: new Files() };
    for (const { file, area } of await loadAreas()) routes.declare(file, area, shared);
    const paths = routes.all
      .filter(({ method, path }) => method === 'GET' && /^\/api\/[^:]+$/.test(path))
      .map(({ path }) => path);

    const named = new Set<string>();
    for (const { person } of members(tenant)) {
      const { data } = await client(tenant).post('Login', {
        cpf: person.cpf,
        senha: 'Vestra@123',
        tipoCredencial: 1,
      });
      const headers = { authorization: `Bearer ${data.token}` };
      const answers = await Promise.all(
        paths.map((path) => fetch(backends[tenant].url + path, { headers })),
      );
      const failed = answers.filter(({ ok }) => !ok).map(({ url, status }) => `${status} ${url}`);
      expect(failed).toEqual([]);
      for (const answer of answers) {
        const text = await answer.text();
        for (const [url] of text.matchAll(/http:\/\/localhost[^"')\\]+/g)) named.add(url);
      }
    }
    const missing = [];
    for (const url of named) if (!(await fetch(url)).ok) missing.push(url);
    expect(missing).toEqual([]);
  });
});

describe('what is written', () => {
  it('is there in the next read, and gone after a reset', async () => {
    const member = await login('singular');
    await member.post('GuiaMedico/meuslocais', { tipo: 2, nome: 'Trabalho' });
    await member.delete('GuiaMedico/meuslocais/1');
    const names = async () =>
      (await member.get('GuiaMedico/meuslocais')).data.map(({ nome }: { nome: string }) => nome);
    expect(await names()).toEqual(['Academia', 'Trabalho']);

    const other = await login('singular', '20471836346');
    expect((await other.get('GuiaMedico/meuslocais')).data).toHaveLength(2);
    backends.singular.reset();
    expect(await names()).toEqual(['Casa', 'Academia']);
  });

  it('stays in its own back end', async () => {
    const second = await startBackend({ tenant: 'singular' });
    const member = await login('singular');
    await member.put(caminhos.alterarSenha, { senhaAtual: 'Vestra@123', senhaNova: 'Outra@456' });
    const body = JSON.stringify({ cpf: '52998224725', senha: 'Vestra@123', tipoCredencial: 1 });
    const response = await fetch(`${second.url}/api/Login`, { method: 'POST', body });
    expect(JSON.parse(await response.text()).data.token).toBeTruthy();
    await second.close();
  });

  it('can be a photo, which then has an address', async () => {
    const member = await login('dezeviz');
    const { data } = await member.get(caminhos.configuracaoUsuario);
    const novaFoto = `data:image/jpeg;base64,${Buffer.from('foto').toString('base64')}`;
    const saved = await member.put(caminhos.configuracaoUsuario, { ...data, novaFoto });
    const photo = await fetch(saved.data.fotoPerfil);
    expect([photo.headers.get('content-type'), await photo.text()]).toEqual(['image/jpeg', 'foto']);
    const avatars = await member.get(`${caminhos.avatares}?cpfs=52998224725`);
    expect(avatars.data[0].avatar).toBe(saved.data.fotoPerfil);
  });
});

describe('sessions', () => {
  it('are asked for, and belong to one tenant', async () => {
    expect((await client('singular').get('Produto/vestra/plano')).status).toBe(401);
    const { data } = await client('singular').post('Login', {
      cpf: '52998224725',
      senha: 'Vestra@123',
      tipoCredencial: 1,
    });
    const stranger = await client('dezeviz', data.token).get('lgpd/dezeviz');
    expect(stranger).toMatchObject({ status: 401, data: null, hasNotifications: true });
  });

  it('show whom the settings of the family leave in sight', async () => {
    const [holder, child] = [
      await login('singular', '20471836346'),
      await login('singular', '51820374653'),
    ];
    const cardsPerPlan = async (member: typeof holder) =>
      (await member.get('Produto/vestra/carteiras/plano')).data.map(
        ({ beneficiarios }: { beneficiarios: { nome: string }[] }) => beneficiarios.length,
      );
    expect(await cardsPerPlan(holder)).toEqual([4, 2]);
    expect(await cardsPerPlan(child)).toEqual([4]);

    const codigoPlano = '2210984';
    await holder.post('Configuracao/configuracao-visibilidade-familia', {
      codigoPlano,
      configTitular: 2,
      configDependente: 3,
    });
    expect(await cardsPerPlan(holder)).toEqual([3, 2]);
    expect(await cardsPerPlan(child)).toEqual([1]);

    await child.post('Configuracao/configuracao-visibilidade-usuario', {
      codigoPlano,
      exibirDados: false,
    });
    expect(await cardsPerPlan(holder)).toEqual([2, 2]);
  });
});

describe('signing up', () => {
  const password = { senha: 'Nova@1234' };

  it('needs the code that was sent', async () => {
    const { cpf } = newcomers('dezeviz').find(({ status }) => status === 'unconfirmed')!.person;
    const { post } = client('dezeviz');
    expect((await post(caminhos.primeiroAcesso, { cpf })).data.aguardandoConfirmacao).toBe(true);
    for (const senhaTemporaria of ['000000', '654321']) {
      const refused = await post('Login/confirmar-cadastro', { cpf, senhaTemporaria, ...password });
      expect(refused).toMatchObject({ data: null, hasNotifications: true });
    }
    await post('Login/confirmar-cadastro', { cpf, senhaTemporaria: '123456', ...password });
    expect((await (await login('dezeviz', cpf, password.senha)).get('lgpd/dezeviz')).status).toBe(
      200,
    );
  });

  it('of a minor needs the guardian, and leaves nothing behind without', async () => {
    const minor = newcomers('singular').find(({ goodFor }) => goodFor.includes('menor'))!.person;
    const [guardian] = people('singular').find(({ crm }) => crm)!.contracts[0]!.cards;
    const { post } = client('singular');
    const signUp = () =>
      post('Login/cadastro', {
        ...minor,
        ...password,
        email: 'nova@exemplo.com.br',
        sexo: 'Feminino',
        cpfResponsavel: guardian!.person.cpf,
      });
    const lookUp = () => post(caminhos.primeiroAcesso, { cpf: minor.cpf });
    const before = await lookUp();
    expect(await signUp()).toMatchObject({ data: null, hasNotifications: true });
    expect(await lookUp()).toEqual(before);

    const found = await post(caminhos.buscarResponsavelLegal, {
      cpfResponsavel: guardian!.person.cpf,
    });
    expect(found).toMatchObject({ emailResponsavel: guardian!.person.email });
    const code = (codigoConfirmacaoInserido: string) =>
      post(caminhos.validarCodigoResponsavel, {
        cpfResponsavel: guardian!.person.cpf,
        codigoConfirmacaoInserido,
      });
    expect((await code('111111')).notifications.codigoInvalido).toBeTruthy();
    expect((await signUp()).data).toBeNull();
    await code('123456');
    expect((await signUp()).data.usuario.isUsuarioMenor17).toBe(true);
  });
});

describe('keys of the phone', () => {
  it('log in only who registered them', async () => {
    const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
    const token = (cpf: string, exp = Date.now() / 1000 + 3600) => {
      const content = [
        { alg: 'RS256', typ: 'JWT' },
        { exp, unique_name: cpf },
      ]
        .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
        .join('.');
      return `${content}.${sign('RSA-SHA256', Buffer.from(content), privateKey).toString('base64url')}`;
    };
    const member = await login('singular');
    const jwk = JSON.stringify(publicKey.export({ format: 'jwk' }));
    await member.post('Login/cadastrar-biometria', { publicKey: jwk });

    const enter = async (cpf: string, signed: string) =>
      !!(await client('singular').post(caminhos.loginBiometria, { cpf, token: signed })).data;
    expect(await enter('52998224725', token('52998224725'))).toBe(true);
    expect(await enter('52998224725', token('52998224725', 1))).toBe(false);
    expect(await enter('20471836346', token('20471836346'))).toBe(false);
  });

  it('sign the consent, of which nothing may change', async () => {
    const { publicKey, privateKey } = generateKeyPairSync('ed25519');
    const chavePublica = publicKey
      .export({ format: 'der', type: 'spki' })
      .subarray(-32)
      .toString('hex');
    const answers = {
      idTermo: 7,
      respostas: [1, 2].map((idConsentimento) => ({ idConsentimento, resposta: true })),
      chavePublica,
    };
    const assinatura = sign(null, Buffer.from(JSON.stringify(answers)), privateKey).toString('hex');
    const member = await login('singular', '11840273151');
    const path = 'cms/termo-consentimento';
    expect((await member.get(path)).data.respondido).toBe(false);
    const forged = { ...answers, idTermo: 8, assinatura };
    expect((await member.post(path, forged)).hasNotifications).toBe(true);
    await member.post(path, { ...answers, assinatura });
    expect((await member.get(path)).data.respondido).toBe(true);
  });
});

it('keeps a face out for a day after it was removed', async () => {
  const member = await login('dezeviz');
  const capture = { imagens: Array(6).fill('/9j/4A==') };
  expect(
    (await member.post('biometriaFacial/v2/cadastro', { imagens: ['/9j/4A=='] })).data.id,
  ).toBeNull();
  expect((await member.post('biometriaFacial/v2/autenticacao', capture)).hasNotifications).toBe(
    true,
  );
  expect((await member.post('biometriaFacial/v2/cadastro', capture)).data.status).toBe('OK');
  expect((await member.get('biometriaFacial/check-hash')).data.response).toBe(true);

  const remove = (senha: string) => member.post('biometriaFacial/v2/cadastro/deletar', { senha });
  expect((await remove('outra')).mensagem).toBe('Senha incorreta');
  expect((await member.get('biometriaFacial/status')).data).toBe(true);
  await remove('Vestra@123');
  const { data } = await member.get('biometriaFacial/pode-cadastrar-biometria');
  expect(data.podeRealizarCadastroBiometrico).toBe(false);
});
