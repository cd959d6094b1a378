/*
 * Checks how the service falls back on stored answers when the back end fails, sends nothing
 * useful or can't be reached. Each test starts a call without awaiting it, answers the pending
 * request through `responder` and only then awaits the result; awaiting first would hang. The
 * tests on stored data first let a good answer through, so that the service itself fills the cache
 * that they read later.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { sessaoDeTeste } from '#test/sessao-de-teste';
import { SaudeSingularService } from './saude-singular-service';

describe('SaudeSingularService', () => {
  const sessao = sessaoDeTeste();
  let service: SaudeSingularService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), sessao.provider],
    });
    sessao.entrar('1');
    service = TestBed.inject(SaudeSingularService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.restoreAllMocks());

  // Retries until the request is there, since the service may send it only after other
  // asynchronous steps. `url` leaves out the query parameters, so the ending matches whatever
  // `buscarCarencia` is, and 'vestra/plano' doesn't match 'carteiras/plano'.
  async function responder(caminho: string, corpo: object | null, status = 200) {
    const pedido = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(caminho)));
    pedido.flush(corpo, { status, statusText: 'x' });
    return pedido.request;
  }

  it.each<[string, object | null, number]>([
    ['an empty list', { data: [] }, 200],
    ['no data', { data: null, hasNotifications: true }, 200],
    ['a failure', null, 500],
  ])('gives the plans of before in place of %s', async (_, corpo, status) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // Nothing is stored yet, so there is nothing to fall back on.
    const semNada = service.getPlanos();
    await responder('vestra/plano', corpo, status);
    expect(await semNada).toBeNull();

    const primeiros = service.getPlanos();
    await responder('vestra/plano', { data: [{ nome: 'Ouro' }] });
    await primeiros;

    const depois = service.getPlanos();
    await responder('vestra/plano', corpo, status);
    expect(await depois).toEqual({ data: [{ nome: 'Ouro' }] });

    // `buscarCarencia` is part of the storage key: the list stored under `false` must not answer a
    // call with `true`.
    const comCarencia = service.getPlanos(true);
    await responder('vestra/plano', corpo, status);
    expect(await comCarencia).toBeNull();
  });

  it.each<[string, object | null, number]>([
    ['failed', null, 500],
    ['were refused', { data: null, hasNotifications: true }, 200],
  ])(
    'knows that the plans %s, though their cards load at the same time',
    async (_, corpo, status) => {
      vi.spyOn(console, 'warn').mockReturnValue();
      const planos = service.getPlanos();
      void service.getCarteirasPlano();
      // Takes the cards' request but leaves it open, so that both calls are under way together.
      const cartoes = await vi.waitFor(() =>
        http.expectOne(({ url }) => url.endsWith('carteiras/plano')),
      );
      await responder('vestra/plano', corpo, status);
      // The cards' success sets `semResposta` to false. The plans' call must set it to true after
      // that, or the failure would be lost.
      cartoes.flush({ data: [{ nome: 'Ouro' }] });
      expect(await planos).toBeNull();
      expect(service.semResposta).toBe(true);
    },
  );

  it('answers offline without a request', async () => {
    const planos = service.getPlanos();
    await responder('vestra/plano', { data: [{ nome: 'Ouro' }] });
    await planos;
    window.dispatchEvent(new Event('offline'));
    expect(await service.getPlanos()).toEqual({ data: [{ nome: 'Ouro' }] });
    // Fails if the offline call has left a request open.
    http.verify();
  });

  it('keeps the families of two plans apart, without who has no card', async () => {
    for (const id of ['a', 'b']) {
      const familia = firstValueFrom(service.getBeneficiarios(id));
      const beneficiarios = [{ nome: 'sem cartão' }, { numeroCarteira: id }];
      const pedido = await responder('plano/familia', { data: { beneficiarios } });
      expect(pedido.headers.get('planoSelecionado')).toBe(id);
      await familia;
    }
    vi.spyOn(console, 'warn').mockReturnValue();
    const semResposta = firstValueFrom(service.getBeneficiarios('a'));
    await responder('plano/familia', null, 500);
    expect(await semResposta).toEqual([{ numeroCarteira: 'a' }]);
    // The plan's id ends the storage key, so 'b' still has its own family after 'a' was read, and
    // 'c', never loaded, rejects.
    expect(await service.getBeneficiariosCache('b')).toEqual([{ numeroCarteira: 'b' }]);
    await expect(service.getBeneficiariosCache('c')).rejects.toThrow('Não foi possível');
  });

  it('finds people and plans in the member cards', async () => {
    // Ana is on two plans, with card 10 on Ouro and card 20 on Prata. Only the first entry for
    // each `cpf` counts, so she is listed once as holder, with Ouro. Bronze has null for its
    // people and must not break the search.
    const ana = { cpf: '1', nome: 'Ana', numeroCarteira: '10', titular: 'S' };
    const bia = { cpf: '2', nome: 'Bia', numeroCarteira: '11', titular: 'N' };
    const data = [
      { nomeProdutoAns: 'Ouro', codigoRegistroAns: 'o', beneficiarios: [bia, ana] },
      {
        nomeProdutoAns: 'Prata',
        codigoRegistroAns: 'p',
        beneficiarios: [{ ...ana, numeroCarteira: '20' }],
      },
      { nomeProdutoAns: 'Bronze', codigoRegistroAns: 'b', beneficiarios: null },
    ];
    // The argument has already subscribed when this runs, so the request is on its way. Each
    // lookup asks the back end anew and needs its own answer.
    const pedir = async <T>(resultado: Promise<T>) => {
      await responder('carteiras/plano', { data });
      return resultado;
    };

    expect(await pedir(firstValueFrom(service.getTodosTitulares()))).toEqual([
      { ...ana, nomePlano: 'Ouro', codigoPlano: 'o', descricaoPlano: 'Ouro' },
    ]);
    expect(await pedir(firstValueFrom(service.getTodosDependentes()))).toHaveLength(1);
    expect(await pedir(firstValueFrom(service.getPlano('20')))).toMatchObject({
      nomeProdutoAns: 'Prata',
      beneficiarioTitular: { nome: 'Ana' },
    });
    expect(await pedir(firstValueFrom(service.getPlano('99')))).toBeUndefined();
  });
});
