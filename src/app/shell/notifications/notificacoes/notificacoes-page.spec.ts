/*
 * Tests the notifications page together with the real stores, `ListasService` and
 * `DestinoDaNotificacaoService`, while several services around them are replaced by mocks. A test
 * opens the page with `abrir`, feeds it through the stores or through subjects that it holds back,
 * and then mostly compares the titles of the rows in the order in which they are drawn. Page and
 * stores work with promises and signals, so a change shows only after `pronta`, which `tocar` also
 * awaits.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Subject, firstValueFrom, of, throwError } from 'rxjs';

import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfigStore } from '#core/settings/config-store';
import { PermissoesPendentesService } from '../../../profile/permissoes-pendentes-service';
import { BemEstarSocialService } from '../../../wellness/social/bem-estar-social-service';
import { CoachService } from '../../../wellness/social/coach-service';
import { NotificacaoService } from '../notificacao-service';
import { ConvitesService } from './convites-service';
import { ListasService } from './listas-service';
import { NotificacoesPage } from './notificacoes-page';

/**
 * An unread notification whose id is also its title, so that a test can name a row by one word.
 * `extra` is spread last and can replace any field, the time for instance.
 */
const aviso = (identificador: string, perfil: string, extra?: Partial<Notificacao>) => ({
  type: 'notificacao',
  identificador,
  title: identificador,
  message: '',
  time: '2026-03-05 09:00:00',
  wasRead: false,
  additionalData: { perfil },
  ...extra,
});
/**
 * The page only asks whether a message has links at all, so the content doesn't matter.
 */
const links = [{ rel: 'self', href: 'https://a' }];

/**
 * `atualizar` is a function, called anew for each refresh, but `ofertas` is a single promise:
 * every check of the offers in one test gets the same answer.
 */
async function abrir({
  lista = [] as Notificacao[],
  usuario = {},
  atualizar = () => of([]) as unknown,
  ofertas = Promise.resolve([] as object[]),
  ultimas = undefined as object[] | undefined,
} = {}) {
  const sessao = sessaoDeTeste();
  const responder = vi.fn().mockResolvedValue(true);
  const coach = {
    postAlterarMensagem: vi.fn(() => of({})),
    deletarMensagem: vi.fn(() => of({ data: false })),
  };
  const atualizarNotificacoes = vi.fn(atualizar);
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: ActivatedRoute, useValue: { queryParams: of({}) } },
      { provide: AreasAppStoreService, useValue: { select: () => of(undefined) } },
      { provide: BemEstarSocialService, useValue: { obterNovasMensagensNotificacao: vi.fn() } },
      { provide: CoachService, useValue: coach },
      { provide: ConvitesService, useValue: {} },
      { provide: NavegacaoService, useValue: { avancar: vi.fn() } },
      { provide: NotificacaoService, useValue: { atualizarNotificacoes } },
      {
        provide: PermissoesPendentesService,
        useValue: { listar: () => ofertas, responder, ultimas },
      },
    ],
  });
  sessao.entrar('1', { nome: 'MARIA CLARA', ...usuario });
  const store = TestBed.inject(NotificacaoStore);
  // Stored before the page exists, so that its first load already finds them. With an empty store
  // the page greets the member instead, as the first test shows.
  if (lista.length) await store.addMany(lista);
  const fixture = TestBed.createComponent(NotificacoesPage);
  const pagina = fixture.nativeElement as HTMLElement;
  // The real pause lets promise chains finish that `whenStable` may not know of; after it, the
  // view is drawn.
  const pronta = async () => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    await fixture.whenStable();
  };
  // The page asks for new notifications only after it has loaded the stored ones, so this call
  // shows that the first load is through.
  await vi.waitUntil(() => atualizarNotificacoes.mock.calls.length);
  await pronta();
  return {
    fixture,
    store,
    pagina,
    pronta,
    coach,
    responder,
    atualizarNotificacoes,
    titulos: () =>
      [...pagina.querySelectorAll('app-notificacao-item .ui-row-title')].map((um) =>
        um.textContent.trim(),
      ),
    // Searches the whole document, not only the page. An `aria-label` counts before the text, and
    // the beginning is enough: `João` finds the row of `João De Souza compartilhou…`.
    async tocar(nome: string) {
      const alvo = [...document.querySelectorAll<HTMLElement>('button, label')].find((um) =>
        (um.getAttribute('aria-label') ?? um.textContent).trim().startsWith(nome),
      );
      if (!alvo) throw new Error(`Não há "${nome}"`);
      alvo.click();
      await pronta();
    },
  };
}

it('greets a new member, and counts as read what is in view', async () => {
  const { titulos, store, tocar } = await abrir();
  expect(titulos()).toEqual(['Olá, Maria']);
  await tocar('Zad-Iziro');
  expect(titulos()[0]).toMatch(/^Conheça o Zad-Iziro/);
  // The greeting is read because its list was in view. The wellness invitation stays unread even
  // with its tab open, since that list is marked only when the page is destroyed.
  expect(store.getSnapshot().notificacoes.map(({ wasRead }) => wasRead)).toEqual([true, false]);
});

it.each([
  ['at the first visit', null, ['Um']],
  ['where there were some the last time, for which the others wait', 'true', []],
])('puts offers of the family first until they are followed, %s', async (_, antes, visiveis) => {
  // Has to be there before the page opens. The 1 at the end is the id with which `abrir` signs in.
  if (antes) localStorage.setItem('COMO_ANTES_NOTIFICACOES_COM_OFERTAS_1', antes);
  const ofertas = new Subject<object[]>();
  const { titulos, store, tocar, pronta, responder } = await abrir({
    lista: [aviso('Um', 'vestra')],
    ofertas: firstValueFrom(ofertas),
  });
  // Nothing has come from `ofertas` yet. Without a remembered `true` the list doesn't wait for it,
  // and `Um` is already there.
  expect(titulos()).toEqual(visiveis);
  const permissionFrom = { document: '7', name: 'JOÃO DE SOUZA', segment: 'SAUDE' };
  ofertas.next([{ plano: {}, permissionFrom }]);
  await pronta();
  const oferta = 'João De Souza compartilhou permissões de saúde com você';
  expect(titulos()).toEqual([oferta, 'Um']);

  // A day newer than `Um`, so it goes above that row, but still below the offer.
  await store.add(aviso('Dois', 'vestra', { time: '2026-03-06 09:00:00' }));
  await pronta();
  expect(titulos()).toEqual([oferta, 'Dois', 'Um']);

  // The rejection skips the removal in `onClickNotification`, so the offer must survive the first
  // tap. The second gets the default answer `true` and removes it.
  responder.mockRejectedValueOnce(new Error('500'));
  await tocar('João');
  expect(titulos()).toContain(oferta);
  await tocar('João');
  expect(titulos()).toEqual(['Dois', 'Um']);
});

it('stands at once with the offers that the home has found, and hears of new ones', async () => {
  const ofertas = new Subject<object[]>();
  const oferta = (name: string) => ({
    plano: {},
    permissionFrom: { document: name, name, segment: 'SAUDE' },
  });
  const { titulos, pronta } = await abrir({
    lista: [aviso('Um', 'vestra')],
    ofertas: firstValueFrom(ofertas),
    ultimas: [oferta('ANA')],
  });
  const de = (nome: string) => `${nome} compartilhou permissões de saúde com você`;
  // `listar` is still pending here: Ana comes from `ultimas` alone.
  expect(titulos()).toEqual([de('Ana'), 'Um']);
  ofertas.next([oferta('BIA')]);
  await pronta();
  // Ana is gone because each check replaces the whole list of offers instead of adding to it.
  expect(titulos()).toEqual([de('Bia'), 'Um']);
});

it('shows the notices of the home, which a tap follows', async () => {
  const { titulos, tocar, pronta } = await abrir({ lista: [aviso('Um', 'vestra')] });
  const fn = vi.fn();
  const snackbarStore = TestBed.inject(SnackbarStore);
  // The notices are given in the wrong order, and one is closed: the page must sort them by
  // priority and show the closed one too.
  snackbarStore.setSnackbar('home', [
    { id: 'b', priority: 5, action: { label: 'Depois' } },
    { id: 'a', priority: 0, closed: true, action: { label: 'Primeiro', fn } },
  ]);
  await pronta();
  expect(titulos()).toEqual(['Um', 'Primeiro', 'Depois']);
  // The mock returns undefined. Only `false` would mean that the notice was not followed, so the
  // row disappears.
  await tocar('Primeiro');
  expect(fn).toHaveBeenCalledOnce();
  expect(titulos()).toEqual(['Um', 'Depois']);
});

it('keeps a deleted notice away when an invitation is deleted too', async () => {
  const { titulos, pronta, fixture } = await abrir({ lista: [aviso('Um', 'vestra')] });
  TestBed.inject(SnackbarStore).setSnackbar('home', [
    { id: 'a', priority: 0, action: { label: 'Atraso' } },
    { id: 'b', priority: 5, action: { label: 'Convite' }, aoFechar: vi.fn() },
    { id: 'c', priority: 9, action: { label: 'Outro' } },
  ]);
  await pronta();
  // The page provides this service itself, so it has to come from the injector of the component.
  const listas = fixture.debugElement.injector.get(ListasService);
  // The order matters: `a` is only hidden, while `b` has `aoFechar` and leaves the store. That
  // change rebuilds the list with `a` in it, and `deletar` must hide it again.
  for (const id of ['a', 'b']) listas.deletar(aviso(id, 'vestra'));
  await pronta();
  expect(titulos()).toEqual(['Um', 'Outro']);
});

// Each row has a text that must appear and one that must not, so that no state can pass for
// another. The subject never emits, which keeps the refresh running.
it.each([
  ['nothing', () => of([]), 'Você não tem novas notificações', 'Tentar novamente'],
  ['no answer yet', () => new Subject(), 'Carregando', 'Você não tem novas notificações'],
  ['a failure', () => throwError(() => new Error('500')), 'Tentar novamente', 'Você não tem'],
])('tells %s from the others while the list is empty', async (_, atualizar, texto, outro) => {
  // Its profile belongs to neither list, and its presence in the store keeps the greeting away, so
  // the list is really empty.
  const { pagina, pronta, store } = await abrir({
    lista: [aviso('x', 'outro')],
    atualizar,
  });
  await store.delete(aviso('x', ''));
  await pronta();
  expect(pagina.textContent).toContain(texto);
  expect(pagina.textContent).not.toContain(outro);
});

it('tells the wellness area once what the member has seen, and marks it read at the end', async () => {
  const { tocar, coach, fixture, store } = await abrir({
    lista: [aviso('m1', 'bemEstar', { links }), aviso('m2', 'bemEstar')],
  });
  await tocar('Zad-Iziro');
  await tocar('Serviços Vestra');
  await tocar('Zad-Iziro');
  // Only `m1` has links, so `m2` is not reported, and the second visit to the tab reports nothing
  // again.
  expect(coach.postAlterarMensagem.mock.calls).toEqual([[{ vista: true }, 'm1', 'true']]);
  fixture.destroy();
  // The page starts the marking while it is destroyed and can't wait for it, hence the polling.
  await vi.waitUntil(() => store.getSnapshot().notificacoes.every(({ wasRead }) => wasRead));
});

// Each row breaks just one condition: the first member is too young although the area is active,
// the second is not, but the area is off.
it.each([
  ['members under 17', { isUsuarioMenor17: true }, true],
  ['builds where it is switched off', {}, false],
])('has no wellness list for %s', async (_, usuario, ativo) => {
  const { pagina, pronta } = await abrir({ usuario });
  TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: 2, ativo } as never] });
  await pronta();
  expect(pagina.querySelector('custom-segment')).toBeNull();
});
