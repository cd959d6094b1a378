/*
 * Runs the areas store against faked back ends and checks the area list and the error flag it ends
 * with. The first tests go through `calcular`, which answers real HTTP requests by parts of their
 * URL. The later ones replace the services with mocks and Subjects, so that a test decides when an
 * answer comes: after the time limit, after a log-out or at a second start. The tenant is chosen
 * by writing over the shared `environment` object before the store loads. What one load leaves in
 * local storage is part of what some tests check.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { type Observable, Subject, firstValueFrom, of, throwError } from 'rxjs';

import type { Ambiente } from '#core/config/ambiente';
import { environment } from '#core/config/environment';
import { CacheService } from '#core/http/cache-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Plano } from '#core/models/plano';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PlataformaStore } from '#core/settings/plataforma-store';
import { faculdadevestra } from '../../../../tenants/faculdadevestra';
import { odonto } from '../../../../tenants/odonto';
import { singular } from '../../../../tenants/singular';
import { AreasAppStoreService } from './areas-app-store-service';
import { areasDoMembro } from './areas-do-membro';
import { ProdutosDoMembroService } from './produtos-do-membro-service';
import { SaudeSingularService } from './saude-singular-service';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

/**
 * Product areas stand in the same number list as the codes of insurance branches, product areas
 * first.
 */
const { KOVAT, PLANO_SAUDE, PROFISSIONAL } = AreaInternaApp;
const { FaculdadeVestra, Servicos, Vozodiz } = TipoPlataforma;

describe('AreasAppStoreService', () => {
  /** The back end's answers, each by a part of the URL. All other requests fail. */
  type Respostas = Record<string, unknown>;
  // The shape that `codigos` unpacks in the store. It turns codes into numbers and drops those
  // that give 0: '1' and 3 become [1, 3], while '' disappears.
  const ramos = (...codigos: (string | number)[]) => ({
    resultado: { listaRamos: { ramo: codigos.map((codigo) => ({ codigo })) } },
  });
  // One plan is enough for PLANO_SAUDE. The setting counts only as the text 'true', and gives
  // PROFISSIONAL only to a member with a `crm`.
  const doutora = {
    'vestra/plano': [{}],
    'aplicativo-cms': [{ chave: 'profissional', valor: 'true' }],
  };

  // Loads the areas once for a member who has just logged in, and gives the state of the store
  // afterwards. A null `crm` makes a member who is not a doctor.
  async function calcular(
    tenant: Ambiente | undefined,
    abas: number[],
    respostas: Respostas,
    crm: string | null = '104233',
  ) {
    // Object.assign ignores undefined, so without a tenant the environment stays as it is. The
    // cases that do this expect KOVAT, which the store adds only in an insurer's app.
    Object.assign(environment, tenant);
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(),
        provideHttpClientTesting(),
        sessao.provider,
      ],
    });
    sessao.entrar('1', { crm });
    // Outside an insurer's app, the store asks for branches only if an active tab is of type
    // Odonto or Vozodiz.
    TestBed.inject(ConfigStore).setState({
      plataformas: abas.map((tipo) => ({ tipo, ativo: true })) as Plataforma[],
    });
    const store = TestBed.inject(AreasAppStoreService);
    let pronto = false;
    void store.obterAreas('10.0', 'android').then(() => (pronto = true));
    const http = TestBed.inject(HttpTestingController);
    // The requests don't all start together: the plans are asked for only after the recent ones
    // have been looked up. `match` takes the open requests off the list, so each round answers
    // just the new ones, until the load has ended.
    await vi.waitUntil(() => {
      for (const pedido of http.match(() => true)) {
        // The search is for the key, not for its value. `ramos: null` is thus a successful answer
        // without data, while a missing `ramos` key is a 500.
        const achada = Object.keys(respostas).find((parte) => pedido.request.url.includes(parte));
        if (achada) pedido.flush({ data: respostas[achada] });
        else pedido.flush(null, { status: 500, statusText: 'x' });
      }
      return pronto;
    });
    return store.getSnapshot();
  }

  // The last two columns are the areas and `erro`. `erro` starts as true and is left alone when no
  // branches are asked for, which is why the doctor with only Servicos and the student without
  // insurance have true. Otherwise it tells whether the branches could be read: a 500 or a list
  // with no usable code gives true, an answer without a list gives false as long as no branches
  // were known before. Failed policies only leave out KOVAT.
  it.each<[string, Ambiente | undefined, number[], Respostas, number[] | undefined, boolean]>([
    ['a doctor of a cooperative', singular, [Servicos], doutora, [PLANO_SAUDE, PROFISSIONAL], true],
    [
      'a doctor with insurance branches',
      singular,
      [Servicos, Vozodiz],
      { ...doutora, ramos: ramos('1', 3) },
      [PLANO_SAUDE, PROFISSIONAL, 1, 3],
      false,
    ],
    [
      'an insured member',
      undefined,
      [Vozodiz],
      { kovat: [{}], ramos: ramos('1', '2', '5') },
      [KOVAT, 1, 2, 5],
      false,
    ],
    ['a member whose policies fail', odonto, [Vozodiz], { ramos: ramos('2') }, [2], false],
    ['a member whose branches fail', odonto, [Vozodiz], { kovat: [{}] }, [KOVAT], true],
    ['a student with insurance', faculdadevestra, [Vozodiz], { ramos: ramos('3') }, [3], false],
    ['branches, one without its code', odonto, [Vozodiz], { ramos: ramos('', '2') }, [2], false],
    ['branches that all lost their codes', odonto, [Vozodiz], { ramos: ramos('') }, [], true],
    ['an answer that names no branches', odonto, [Vozodiz], { ramos: {} }, [], false],
    ['a member without branches', odonto, [Vozodiz], { kovat: [{}], ramos: null }, [KOVAT], false],
    ['a student without', faculdadevestra, [Servicos], {}, [], true],
  ])('knows the areas of %s', async (_, tenant, abas, respostas, areas, erro) => {
    const estado = await calcular(tenant, abas, respostas);
    expect([estado.areas, estado.erro]).toEqual([areas, erro]);
  });

  // The first round stores in local storage that the area is switched on. In the second the
  // settings get a 500, and the store falls back on that stored value.
  it("keeps the doctor's area when the settings can't be loaded", async () => {
    // The settings answer only the first time.
    for (const respostas of [doutora, { 'vestra/plano': [{}] }]) {
      const { areas } = await calcular(singular, [Servicos], respostas);
      expect(areas).toEqual([PLANO_SAUDE, PROFISSIONAL]);
      // Only local storage may carry over to the second round: a cached answer would hide the
      // failure. The module must be reset too, as TestBed can't be configured again once it has
      // been used.
      await TestBed.inject(CacheService).clear();
      TestBed.resetTestingModule();
    }
  });

  it("keeps a cooperative's areas when they are loaded again in the college's area", async () => {
    const respostas = { ...doutora, ramos: ramos('1') };
    const { areas } = await calcular(singular, [Vozodiz, FaculdadeVestra], respostas);
    expect(areas).toEqual([PLANO_SAUDE, PROFISSIONAL, 1]);

    // From here on the store doesn't count the app as a cooperative's, so it asks for neither
    // plans nor settings. It keeps the two product areas from its state and replaces branch 1 by
    // 3.
    TestBed.inject(PlataformaStore).setarPlataforma('faculdadevestra', FaculdadeVestra);
    const store = TestBed.inject(AreasAppStoreService);
    // The request for the branches goes out before the load first waits, so it is already there to
    // be answered without polling.
    const pedido = store.obterAreas();
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.includes('ramos'))
      .flush({ data: ramos('3') });
    await pedido;
    expect(store.getSnapshot().areas).toEqual([PLANO_SAUDE, PROFISSIONAL, 3]);
  });

  it.each([
    ['fails', throwError(() => new Error('500'))],
    ['is refused', of({ data: null, hasNotifications: true })],
    ['brings no list', of({ data: null })],
  ])('keeps the insurance branches when the next request %s', async (_, resposta) => {
    // The first load gets branches 1 and 5, all later ones the answer of the case. In all three
    // cases the store falls back on the known branches, and because it had to, `erro` is true even
    // where the request itself succeeded.
    const getRamos = vi
      .fn()
      .mockReturnValueOnce(of({ data: ramos('1', '5') }))
      .mockReturnValue(resposta);
    const sessao = sessaoDeTeste();
    sessao.entrar('1');
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        {
          provide: ProdutosDoMembroService,
          useValue: { getRamos, getApolicesKovat: () => of({ data: [{}] }) },
        },
      ],
    });
    // The tab needs no `ativo` here: an insurer's app asks for branches whatever its tabs are.
    TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: Vozodiz }] as Plataforma[] });
    const store = TestBed.inject(AreasAppStoreService);
    await store.obterAreas();
    await store.obterAreas();
    expect(store.getSnapshot()).toMatchObject({ areas: [KOVAT, 1, 5], erro: true });
  });

  // The cooperative's app shows its plan at 15 s and adds branch 1 later. The insurer's app knows
  // no branches yet, so it has no time limit and its areas are still undefined at 15 s.
  it.each([
    ['a cooperative', singular, [PLANO_SAUDE], [PLANO_SAUDE, 1]],
    ['an insurer, which has nothing else to show', undefined, undefined, [KOVAT, 1]],
  ])('waits no longer than 15 s for the branches in the app of %s', async (...caso) => {
    const [, tenant, antes, depois] = caso;
    // The fake clock must be in place before the load starts its time limit.
    vi.useFakeTimers();
    Object.assign(environment, tenant);
    const resposta = new Subject();
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        provideRouter([]),
        {
          provide: ProdutosDoMembroService,
          useValue: { getRamos: () => resposta, getApolicesKovat: () => of({ data: [{}] }) },
        },
        {
          provide: SaudeSingularService,
          useValue: { getPlanosRecentes: () => Promise.resolve([{}]) },
        },
      ],
    });
    sessao.entrar('1');
    TestBed.inject(ConfigStore).setState({
      plataformas: [{ tipo: Vozodiz, ativo: true }] as Plataforma[],
    });
    const store = TestBed.inject(AreasAppStoreService);
    void store.obterAreas();
    await vi.advanceTimersByTimeAsync(15_000);
    expect(store.getSnapshot().areas).toEqual(antes);
    // A list that comes later still counts.
    resposta.next({ data: ramos('1') });
    resposta.complete();
    // Moving the clock by 0 ms lets the waiting promise callbacks run.
    await vi.advanceTimersByTimeAsync(0);
    expect(store.getSnapshot()).toMatchObject({ areas: depois, erro: false });
    vi.useRealTimers();
  });

  it.each([
    ["adds the doctor's area", '1', [PLANO_SAUDE, PROFISSIONAL]],
    ['gives the next member nothing', '2', [PLANO_SAUDE]],
  ])('%s when the settings come after 15 s', async (_, cpf, depois) => {
    vi.useFakeTimers();
    Object.assign(environment, singular);
    const resposta = new Subject();
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp: () => resposta } },
        {
          provide: SaudeSingularService,
          useValue: { getPlanosRecentes: () => Promise.resolve([{}]) },
        },
      ],
    });
    sessao.entrar('1', { crm: '104233' });
    const store = TestBed.inject(AreasAppStoreService);
    void store.obterAreas();
    await vi.advanceTimersByTimeAsync(15_000);
    // The time limit has passed and no earlier setting is stored, so the professional area counts
    // as switched off for now.
    expect(store.getSnapshot().areas).toEqual([PLANO_SAUDE]);
    if (cpf !== '1') {
      sessao.sair();
      sessao.entrar(cpf);
      // Gives the second member areas of their own, since a late professional area is only added
      // to an existing list. What must keep it out is the check in `ehProfissional` that the
      // member is still the same.
      store.setState({ areas: [PLANO_SAUDE] });
    }
    resposta.next({ data: doutora['aplicativo-cms'] });
    resposta.complete();
    await vi.advanceTimersByTimeAsync(0);
    expect(store.getSnapshot().areas).toEqual(depois);
    vi.useRealTimers();
  });

  it.each([
    ['are the same', ['1', '5'], true],
    ['have changed', ['1'], false],
  ])('begins with the areas of the last time, and hears if they %s', async (_, codigos, mesmas) => {
    const resposta = new Subject();
    const getRamos = vi.fn(() => of({ data: ramos('1', '5') }) as Observable<unknown>);
    // Stands for a new start of the app: a new injector and a new store, with local storage kept.
    const abrirApp = () => {
      const sessao = sessaoDeTeste();
      sessao.entrar('1');
      TestBed.resetTestingModule().configureTestingModule({
        providers: [
          sessao.provider,
          {
            provide: ProdutosDoMembroService,
            useValue: { getRamos, getApolicesKovat: () => of({ data: [{}] }) },
          },
        ],
      });
      TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: Vozodiz }] as Plataforma[] });
      return TestBed.inject(AreasAppStoreService);
    };
    await abrirApp().obterAreas();
    getRamos.mockReturnValue(resposta);

    const store = abrirApp();
    const pedido = store.obterAreas();
    // Read without waiting: the stored list is set before the load first pauses, while the new
    // request is still open.
    const { areas: antes, erro } = store.getSnapshot();
    expect([antes, erro]).toEqual([[KOVAT, 1, 5], false]);
    // The areas are set, but come from the earlier start, so this must wait for the load in
    // progress instead of ending at once.
    const certas = store.garantirAreas().then(() => store.getSnapshot().areas);
    resposta.next({ data: ramos(...codigos) });
    await pedido;
    expect(await certas).toEqual([KOVAT, ...codigos.map(Number)]);
    // A new list would make all its subscribers load their data again.
    expect(store.getSnapshot().areas === antes).toBe(mesmas);
  });

  it("takes nothing of the last member's that arrives after the next one has come in", async () => {
    Object.assign(environment, singular);
    const planos = new Subject<{ data: Plano[] }>();
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        provideRouter([]),
        {
          provide: SaudeSingularService,
          useValue: {
            // Subscribes only when the store calls it, and a Subject doesn't repeat old values.
            // The plans must therefore be sent after that call, or the load would never end.
            getPlanos: () => firstValueFrom(planos),
            getPlanosRecentes: () => Promise.resolve(null),
          },
        },
        {
          provide: ProdutosDoMembroService,
          useValue: { getRamos: () => throwError(() => new Error('500')) },
        },
      ],
    });
    TestBed.inject(ConfigStore).setState({
      plataformas: [{ tipo: Vozodiz, ativo: true }] as Plataforma[],
    });
    const store = TestBed.inject(AreasAppStoreService);
    const selecao = TestBed.inject(SelecaoBeneficiarioStoreService);
    sessao.entrar('1');
    const areas = store.obterAreas();
    sessao.sair();
    sessao.entrar('2');
    // Lets the selection finish restoring first, so that a later change to its snapshot would come
    // from the old member's plans.
    await selecao.restaurar();
    const [antes, antesDaSelecao] = [store.getSnapshot(), selecao.getSnapshot()];

    planos.next({ data: [{ identificadorPlano: '33' } as Plano] });
    await areas;

    // Compares the objects themselves, so even a new state with equal contents would fail.
    expect(store.getSnapshot()).toBe(antes);
    expect(selecao.getSnapshot()).toBe(antesDaSelecao);
  });

  // The Subjects never answer, so the first load is still running when the second caller comes,
  // and that caller joins it. The log-out drops the running load, or the next member would wait
  // for the old one.
  it('asks once for all who need them, and anew for the next member', () => {
    const getRamos = vi.fn(() => new Subject());
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        {
          provide: ProdutosDoMembroService,
          useValue: { getRamos, getApolicesKovat: () => of({ data: null }) },
        },
      ],
    });
    TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: Vozodiz }] as Plataforma[] });
    const store = TestBed.inject(AreasAppStoreService);
    sessao.entrar('1');
    void store.obterAreas();
    void store.garantirAreas();
    expect(getRamos).toHaveBeenCalledTimes(1);

    sessao.sair();
    sessao.entrar('2');
    TestBed.inject(ConfigStore).setState({ plataformas: [{ tipo: Vozodiz }] as Plataforma[] });
    void store.garantirAreas();
    expect(getRamos).toHaveBeenCalledTimes(2);
  });

  // With no insurance tab the college's app has nothing to load, so the list is empty at once.
  // After the log-out it must be undefined, not []: an empty list counts as known, and
  // `garantirAreas` would load nothing for the next member.
  it('leaves the areas open for the next member when a page outlives the session', () => {
    Object.assign(environment, faculdadevestra);
    const sessao = sessaoDeTeste();
    TestBed.configureTestingModule({ providers: [sessao.provider] });
    sessao.entrar('1');
    const areas = TestBed.runInInjectionContext(areasDoMembro);
    TestBed.tick();
    expect(areas()).toEqual([]);

    sessao.sair();
    TestBed.tick();
    expect(areas()).toBeUndefined();
  });

  // The settings do switch the area on here, but without a `crm` the store doesn't even ask for
  // them.
  it('gives the professional area to doctors only', async () => {
    expect((await calcular(singular, [], doutora, null)).areas).toEqual([PLANO_SAUDE]);
  });
});
