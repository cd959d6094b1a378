/*
 * Tests how the store comes by a member's shortcuts: from storage, or from the catalogue's
 * preselected entries if nothing is stored. The real store and services run against a simulated
 * HTTP backend and a test session. Signing in starts the loading, pedido waits for the request and
 * flush answers it, and awaiting carregar lets the store finish before its state is read.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import type { AcessoRapido } from './acesso-rapido';
import { AcessoRapidoHomeStore } from './acesso-rapido-home-store';

/**
 * All entries share ordem 7, so the 0, 1, 2 expected below can only be positions that the store
 * has given out.
 */
const acesso = (idAcessoRapido: number, selecionado = false): AcessoRapido => ({
  idAcessoRapido,
  nome: `Acesso ${idAcessoRapido}`,
  ordem: 7,
  selecionado,
});
/**
 * Preselected are 2, 3, 4 and 6. As 6 is professional and the member signs in without a crm, the
 * first choice is 2, 3, 4 and the total is 3 + 2 = 5.
 */
const catalogo = {
  vestra: [acesso(1), acesso(2, true), acesso(3, true)],
  bemestar: [acesso(4, true), acesso(5)],
  profissional: [acesso(6, true)],
};

describe('AcessoRapidoHomeStore', () => {
  let sessao: ReturnType<typeof sessaoDeTeste>;
  let store: AcessoRapidoHomeStore;

  beforeEach(() => {
    sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(),
        provideHttpClientTesting(),
        sessao.provider,
      ],
    });
    // The catalogue request waits until the areas are known and sends them joined, here as "1,2".
    // Without this line no request would go out.
    TestBed.inject(AreasAppStoreService).setState({ areas: [1, 2], erro: false });
    store = TestBed.inject(AcessoRapidoHomeStore);
  });

  // Polls, because the request goes out some time after the sign-in. match also takes the request
  // off the controller's list, so a second call waits for a new one instead of finding the old.
  const pedido = () =>
    vi.waitUntil(
      () => TestBed.inject(HttpTestingController).match((req) => req.url.includes('rapido'))[0],
    );
  const escolhidos = () =>
    store
      .getSnapshot()
      .selecionados.map(({ idAcessoRapido, ordem }) => `${ordem}:${idAcessoRapido}`);

  it('gives members a first choice, and each the own', async () => {
    sessao.entrar('1');
    const primeiro = await pedido();
    expect(primeiro.request.params.get('idsRamosDezeviz')).toBe('1,2');
    primeiro.flush({ data: catalogo });
    await store.carregar();
    expect(escolhidos()).toEqual(['0:2', '1:3', '2:4']);
    expect(store.getSnapshot().totalAcessosDisponiveis).toBe(5);

    sessao.sair();
    expect(escolhidos()).toEqual([]);
    // Emptied so that the second member starts with nothing stored and has to get a first choice
    // from the catalogue.
    await TestBed.inject(ArmazenamentoService).clear();
    TestBed.inject(AreasAppStoreService).setState({ areas: [2], erro: false });
    sessao.entrar('2');
    (await pedido()).flush({ data: { vestra: [acesso(9, true)] } });
    await store.carregar();
    expect(escolhidos()).toEqual(['0:9']);
  });

  it('waits with the first choice until the products are known', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const areas = TestBed.inject(AreasAppStoreService);
    // With erro set the list of products may be incomplete. The store then reports a failure and
    // stores nothing, since a stored empty choice would be taken for the member's own after a
    // restart.
    areas.setState({ areas: [9], erro: true });
    sessao.entrar('1');
    (await pedido()).flush({ data: { vestra: [] } });
    await vi.waitUntil(() => store.falhou());
    expect(
      await TestBed.inject(ArmazenamentoService).get('HOME_ACESSO_RAPIDO_STORE_KEY'),
    ).toBeNull();

    // The changed areas alone bring about the second request. The failure stays reported until its
    // answer has been processed.
    areas.setState({ areas: [1, 9], erro: false });
    const outraVez = await pedido();
    expect(store.falhou()).toBe(true);
    outraVez.flush({ data: catalogo });
    await store.carregar();
    expect([escolhidos().length, store.falhou()]).toEqual([3, false]);
  });

  it('leads members under 17 to nothing of the wellness area', async () => {
    sessao.entrar('1', { isUsuarioMenor17: true });
    (await pedido()).flush({ data: catalogo });
    await store.carregar();
    // Entry 4 is preselected but belongs to the wellness list, so just 2 and 3 remain.
    expect(escolhidos()).toEqual(['0:2', '1:3']);
  });

  it('finds after a restart what was chosen, without asking', async () => {
    const salvo = { selecionados: [acesso(8)], totalAcessosDisponiveis: 3 };
    await TestBed.inject(ArmazenamentoService).set('HOME_ACESSO_RAPIDO_STORE_KEY', salvo);
    sessao.entrar('1');
    await store.carregar();
    expect(store.getSnapshot()).toEqual(salvo);
    // verify throws if a request is still open, which proves that the stored choice was enough.
    TestBed.inject(HttpTestingController).verify();
  });

  it('lets the member be quicker than the first choice', async () => {
    sessao.entrar('1');
    const lento = await pedido();
    // An empty list that the member has saved is a choice as well: the answer that arrives later
    // must not fill it again.
    store.setState({ selecionados: [] });
    store.saveInStorage();
    lento.flush({ data: catalogo });
    await store.carregar();
    expect(escolhidos()).toEqual([]);
  });

  // The second case arrives with a success status and is refused only in its body, so the store
  // can't go by the HTTP status alone.
  it.each([
    ['a failure', null, { status: 500, statusText: 'x' }],
    ['a refusal', { data: null, hasNotifications: true }, {}],
  ])('keeps nothing after %s, and asks again', async (_, resposta, opcoes) => {
    vi.spyOn(console, 'warn').mockReturnValueOnce();
    sessao.entrar('1');
    // Not awaited yet: the load can't finish before the request is answered in the next line, so
    // waiting here would block the test.
    const carregando = store.carregar();
    (await pedido()).flush(resposta, opcoes);
    await carregando;
    // Ready means that the attempt is over, not that it succeeded. The next carregar sends a new
    // request all the same.
    expect(store.pronto()).toBe(true);

    const outraVez = store.carregar();
    (await pedido()).flush({ data: catalogo });
    await outraVez;
    expect(escolhidos()).toHaveLength(3);
  });
});
