/*
 * Checks where the general first recovery page leads for different answers, and how it copes with
 * log-in settings that come early, late or never. The lookup is a mock, and the settings come from
 * a Subject that a test fires when it needs to. Both are renewed before each test, and the
 * environment gets the singular tenant's values again, since some rows switch it to odonto.
 */
import { Subject, of } from 'rxjs';

import { environment } from '#core/config/environment';
import type { UsuarioEncontrado } from '#core/session/conta';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { odonto } from '../../../../../tenants/odonto';
import { singular } from '../../../../../tenants/singular';
import { abrirTela, marina } from '#test/tela-de-teste';
import { RecuperarSenhaHomePage } from './recuperar-senha-home-page';

const buscarUsuario = vi.fn();
/**
 * A plain Subject replays nothing, so a test must emit after the page has opened and subscribed.
 */
let configuracao: Subject<{ data: Partial<ConfiguracaoAutenticacao> }>;
const abrir = (conhecida?: Partial<ConfiguracaoAutenticacao>) =>
  abrirTela(RecuperarSenhaHomePage, { buscarUsuario }, { configuracao, conhecida });

beforeEach(() => {
  Object.assign(environment, singular);
  configuracao = new Subject();
  buscarUsuario.mockReset().mockReturnValue(of({ data: null }));
});

const contato = '/recuperar-senha-selecionar-contato';
// Columns: name, tenant, settings that differ from the defaults, lookup answer, expected route or
// modal title, and whether the sign-up is to be sent again.
it.each<[string, object, Partial<ConfiguracaoAutenticacao>, UsuarioEncontrado, string, boolean]>([
  ['a member', singular, {}, { usuario: marina }, contato, false],
  ['an unfinished sign-up', singular, {}, { aguardandoConfirmacao: true }, contato, true],
  [
    'one whose code is known',
    odonto,
    {},
    { aguardandoConfirmacao: true, cadastroSincronizadoDezeviz: true },
    '/insere-codigo',
    true,
  ],
  ['a newcomer', singular, {}, { primeiroAcesso: true }, 'Você precisa se cadastrar', false],
  [
    'a newcomer who cannot sign up',
    singular,
    { habilitarCadastroRapido: false },
    { primeiroAcesso: true },
    'Usuário não localizado.',
    false,
  ],
  ["a newcomer in the insurer's builds", odonto, {}, { primeiroAcesso: true }, contato, false],
])('leads %s on', async (_, tenant, chaves, data, destino, reenviar) => {
  // Must precede abrir, so that the page opens under the row's tenant.
  Object.assign(environment, tenant);
  buscarUsuario.mockReturnValue(of({ data }));
  const tela = await abrir();
  configuracao.next({ data: { habilitarCadastroRapido: true, ...chaves } });
  await tela.digitar('cpf', '529.982.247-25');
  await tela.tocar('Próximo');

  // A newcomer gets a modal instead of a route, so its title stands in as the destination.
  const aonde = tela.avancar.mock.lastCall?.[0] ?? tela.presentModal.mock.lastCall?.[0].title;
  expect(aonde).toBe(destino);
  expect(tela.sessao.setReenviarCadastro.mock.lastCall?.[0] ?? false).toBe(reenviar);
});

// Covers both an empty body and a body with empty data. The settings never arrive here, so the
// page works with its defaults.
it.each([null, { data: null }])(
  'says that nothing came of it when the answer is %j',
  async (vazia) => {
    buscarUsuario.mockReturnValue(of(vazia));
    const tela = await abrir();
    await tela.digitar('cpf', '529.982.247-25');
    await tela.tocar('Próximo');
    expect(tela.texto()).toContain('Não foi possível continuar agora');
  },
);

it('asks for what the chosen kind needs, and forgets the one before', async () => {
  const tela = await abrir();
  await tela.digitar('cpf', '529.982.247-25');
  // The second input is the CRM, as the default kinds are listed in the order CPF, CRM,
  // registration number.
  tela.fixture.nativeElement.querySelectorAll('custom-segment input')[1].click();
  await tela.assentar();
  expect(tela.texto()).toContain('o seu CRM');
  await tela.tocar('Próximo');
  // The typed CPF doesn't count for the CRM kind, so the empty CRM field blocks the lookup.
  expect(buscarUsuario).not.toHaveBeenCalled();

  await tela.digitar('crm', '104233');
  await tela.tocar('Próximo');
  // The first argument is empty because changing the kind has cleared the CPF. The last one is the
  // kind, 2 for CRM.
  expect(buscarUsuario).toHaveBeenCalledExactlyOnceWith('', '104233', '', 2);
});

it('keeps what is typed when the kinds come late', async () => {
  const tela = await abrir();
  await tela.digitar('cpf', '529.982.247-25');
  const formaLogins = [
    { tipo: 3, descricao: 'Matrícula' },
    { tipo: 1, descricao: 'CPF' },
  ];
  // Matrícula comes first in this list and would be shown on an untouched form. The typed CPF
  // keeps kind 1, which is still on offer.
  configuracao.next({ data: { autenticacaoPersonalizada: true, formaLogins } });
  await tela.assentar();
  await tela.tocar('Próximo');
  expect(buscarUsuario).toHaveBeenCalledExactlyOnceWith('529.982.247-25', '', '', 1);
});

it('begins with the kinds that were offered last, and keeps the one chosen meanwhile', async () => {
  const formaLogins = [
    { tipo: 3, descricao: 'Matrícula' },
    { tipo: 1, descricao: 'CPF' },
  ];
  const conhecida = { autenticacaoPersonalizada: true, formaLogins };
  const tela = await abrir(conhecida);
  expect(tela.texto()).toContain('a sua Matrícula');
  const tipos = tela.fixture.nativeElement.querySelectorAll('custom-segment input');
  expect(tipos).toHaveLength(2);
  tipos[1].click();
  // The same settings arrive again after the member has moved from kind 3 to kind 1. They must not
  // bring back the first of the list.
  configuracao.next({ data: conhecida });
  await tela.assentar();
  expect(tela.texto()).toContain('o seu CPF');
});

it('offers no choice where there is one kind only', async () => {
  const tela = await abrir();
  const formaLogins = [
    { tipo: 4, descricao: 'Senha' },
    { tipo: 3, descricao: 'Matrícula' },
  ];
  // Kind 4 is dropped, which leaves kind 3 alone. Nothing has been typed or chosen yet, so the
  // page moves from the CPF to kind 3 and hides the selector.
  configuracao.next({ data: { autenticacaoPersonalizada: true, formaLogins } });
  await tela.assentar();

  expect(tela.fixture.nativeElement.querySelector('custom-segment')).toBeNull();
  expect(tela.texto()).toContain('a sua Matrícula');
});
