/*
 * Runs the section service against a fake HTTP back end and checks which requests it sends, what
 * it stores, and what it falls back to when an answer is late, missing or refused. The usual path
 * is to store a first list with `guardar`, change the conditions, call again, and answer the
 * expected address with `responder`. Calls must be started before they are answered and awaited
 * after that. `http.verify()` at the end of a test proves that no unexpected request was left
 * open.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable, firstValueFrom } from 'rxjs';

import { ContigenciaService } from '#core/http/contigencia-service';
import type { Secao } from '#core/models/secao';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { AreaSecaoService } from './area-secao-service';

describe('AreaSecaoService', () => {
  let service: AreaSecaoService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(AreaSecaoService);
    http = TestBed.inject(HttpTestingController);
    vi.spyOn(console, 'warn').mockReturnValue();
  });
  afterEach(() => vi.restoreAllMocks());

  /** Answers the one request that is sent. Without `data` the request fails. */
  async function responder(data: Partial<Secao>[] | null, endereco = '/api/cms/secoes?area=98') {
    // The service does asynchronous work before it sends, so `expectOne` may throw at first and is
    // tried again until the request is there.
    const pedido = await vi.waitFor(() => http.expectOne(endereco));
    if (data) pedido.flush({ data });
    else pedido.flush(null, { status: 503, statusText: 'x' });
  }
  async function guardar(data: Partial<Secao>[]): Promise<void> {
    // Keep the promise and answer first: awaiting it here would wait for a request that nobody
    // answers.
    const secoes = service.obterSecoes();
    await responder(data);
    await secoes;
  }

  it('asks past the copies without losing them to a failure', async () => {
    await guardar([{ id: 1 }]);
    // Marks the copy with id 1 as old, but keeps it. So the 503 still yields id 1, while the next
    // ordinary call sends a request and gets id 2.
    const recente = service.obterSecoes(true);
    await responder(null, '/api/cms/secoes?area=98&ignorarCache=true');
    expect(await recente).toEqual({ data: [{ id: 1 }] });

    const comum = service.obterSecoes();
    await responder([{ id: 2 }]);
    expect(await comum).toEqual({ data: [{ id: 2 }] });
    // Nothing answers a request here, so id 2 must come from the stored copy.
    expect(await service.obterSecoes()).toEqual({ data: [{ id: 2 }] });
  });

  it('asks once for what is wanted anew and as it is kept', async () => {
    await guardar([{ id: 1 }]);
    const recente = service.obterSecoes(true);
    await responder([{ id: 2 }], '/api/cms/secoes?area=98&ignorarCache=true');
    expect(await recente).toEqual({ data: [{ id: 2 }] });
    // The fresh answer is stored under the key of the ordinary path, without `ignorarCache`, so
    // this call finds it and sends nothing.
    expect(await service.obterSecoes()).toEqual({ data: [{ id: 2 }] });
    http.verify();
  });

  it('gives the last sections while an answer takes too long, and keeps that answer', async () => {
    await guardar([{ id: 1 }]);
    // Only these two timers are faked; the deadline of the service depends on them.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const recente = service.obterSecoes(true);
    const pedido = await vi.waitFor(() =>
      http.expectOne('/api/cms/secoes?area=98&ignorarCache=true'),
    );
    // At 5000 ms the wait for an area ends and the stored id 1 is given, though the request stays
    // open.
    await vi.advanceTimersByTimeAsync(5000);
    expect(await recente).toEqual({ data: [{ id: 1 }] });
    // The request still hangs: the next call doesn't wait for it again.
    const seguinte = service.obterSecoes();
    // The path is known to be slow, so its wait is now 0 and 10 ms are plenty.
    await vi.advanceTimersByTimeAsync(10);
    expect(await seguinte).toEqual({ data: [{ id: 1 }] });
    // A card's own sections are waited for longer.
    const doCartao = service.obterSecoes(false, undefined, '123');
    // 14 seconds are past the limit for an area but within the 15 for a card, so the card's own
    // answer still arrives in time.
    await vi.advanceTimersByTimeAsync(14_000);
    await responder([{ id: 3 }], '/api/cms/secoes?area=98&numeroCarteira=123');
    expect(await doCartao).toEqual({ data: [{ id: 3 }] });

    vi.useRealTimers();
    // The first request is answered only now, long after its caller got id 1. No call waits for
    // the storing, hence the polling below.
    pedido.flush({ data: [{ id: 2 }] });
    await vi.waitFor(async () =>
      expect(await service.obterSecoes()).toEqual({ data: [{ id: 2 }] }),
    );
    http.verify();
  });

  it("shows a card's own sections in place of the last known ones as soon as they come", async () => {
    // A home shows only sections with a name and this switch, so both lists need them to come
    // through.
    const naTela: Partial<Secao> = { nome: 'Guia', exibirPlanoSaude: true };
    await guardar([{ ...naTela, id: 1 }]);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const ids: unknown[] = [];
    service.obterSecoesHome(undefined, '123').subscribe(([{ id }]) => ids.push(id));
    const endereco = '/api/cms/secoes?area=98&numeroCarteira=123';
    const pedido = await vi.waitFor(() => http.expectOne(endereco));
    // The card's full wait runs out, and the subscriber gets the area's id 1 first.
    await vi.advanceTimersByTimeAsync(15_000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(ids).toEqual([1]));
    // The same open request delivers the second value, so the subscriber sees 1 and then 3 without
    // a new request.
    pedido.flush({ data: [{ ...naTela, id: 3 }] });
    await vi.waitFor(() => expect(ids).toEqual([1, 3]));
  });

  it.each<[string, () => void]>([
    ['offline', () => window.dispatchEvent(new Event('offline'))],
    ['in contingency mode', () => TestBed.inject(ContigenciaService).IniciarContigencia()],
  ])('answers %s from the copy of the area, without a request', async (_, entrar) => {
    await guardar([{ id: 1 }]);
    entrar();
    // Even a call for fresh sections of a card gets the area's copy. Area 1 has no copy at all, so
    // the next call gives null and doesn't fail.
    expect(await service.obterSecoes(true, undefined, '123')).toEqual({ data: [{ id: 1 }] });
    expect(await service.obterSecoes(false, 1)).toBeNull();
    http.verify();
  });

  it('asks again for whoever logs in after a session in contingency mode', async () => {
    TestBed.inject(ContigenciaService).IniciarContigencia();
    // Ending the session must also end contingency mode. Otherwise no request would be sent, and
    // `responder` would wait in vain.
    TestBed.inject(FimDeSessao).encerrar();
    const secoes = service.obterSecoes();
    await responder([{ id: 1 }]);
    expect(await secoes).toEqual({ data: [{ id: 1 }] });
  });

  it('takes no refusal for a list', async () => {
    await guardar([{ id: 1 }]);
    const secoes = service.obterSecoes(false, undefined, '123');
    const pedido = await vi.waitFor(() =>
      http.expectOne('/api/cms/secoes?area=98&numeroCarteira=123'),
    );
    // The request succeeds, but without a list. It must count as a failure, so that the area's
    // copy serves.
    pedido.flush({ data: null, hasNotifications: true });
    expect(await secoes).toEqual({ data: [{ id: 1 }] });
  });

  it('asks again after an answer without sections', async () => {
    const vazias = service.obterSecoes();
    // Answered by hand, because `responder(null)` would fail the request, and this one must
    // succeed without sections.
    (await vi.waitFor(() => http.expectOne('/api/cms/secoes?area=98'))).flush({ data: null });
    expect(await vazias).toBeNull();

    // Had the empty answer been stored, this call would send no request.
    const secoes = service.obterSecoes();
    await responder([{ id: 1 }]);
    expect(await secoes).toEqual({ data: [{ id: 1 }] });
  });

  it("answers offline from the card's own list when it is the only one", async () => {
    const doCartao = () => service.obterSecoes(false, undefined, '123');
    const secoes = doCartao();
    await responder([{ id: 3 }], '/api/cms/secoes?area=98&numeroCarteira=123');
    await secoes;
    window.dispatchEvent(new Event('offline'));
    // The area's copy is looked for first. As there is none, the card's list serves.
    expect(await doCartao()).toEqual({ data: [{ id: 3 }] });
  });

  it('finds and orders sections', async () => {
    // The records cover the edge cases: 11 and 12 are in the wrong order, 12 has broken JSON, 14
    // has no name, and the last is empty and would break the filters if it stayed.
    await guardar([
      { id: 11, nome: 'b', exibirPlanoSaude: true, ordemPlanoSaude: 2, configuracao: '{"a":1}' },
      { id: 12, nome: 'a', exibirPlanoSaude: true, ordemPlanoSaude: 1, configuracao: '{"a":' },
      { id: 13, nome: 'c', exibirPerfil: true, idFuncionalidade: 5 },
      { id: 14, exibirPlanoSaude: true, exibirPerfil: true },
      null as never,
    ]);
    const ids = async (secoes: Observable<Secao[] | undefined>) =>
      (await firstValueFrom(secoes))?.map(({ id }) => id);

    expect((await firstValueFrom(service.obterSecaoPorId('12')))?.nome).toBe('a');
    // The result keeps the order of the list, not that of the ids asked for, and accepts numbers
    // and text alike.
    expect(await ids(service.obterSecoesPorId([13, '11']))).toEqual([11, 13]);
    expect(await ids(service.obterSecoesPorTipoFuncionalidade(5))).toEqual([13]);
    expect(await ids(service.obterSecoesPerfil())).toEqual([13]);
    const home = await firstValueFrom(service.obterSecoesHome());
    // Place 1 comes before place 2, so 12 leads. Its broken configuration becomes undefined and
    // doesn't take the home down.
    expect(home.map((secao) => [secao.id, secao.configuracaoObjeto])).toEqual([
      [12, undefined],
      [11, { a: 1 }],
    ]);
  });

  it('tells a missing list from one without the section', async () => {
    window.dispatchEvent(new Event('offline'));
    // Without a copy there is no list at all, which has to fail. An undefined section would
    // wrongly say that the list was read and lacks it.
    await expect(firstValueFrom(service.obterSecoesHome())).rejects.toThrow();
    await expect(firstValueFrom(service.obterSecaoPorId(1))).rejects.toThrow();
  });

  it('asks anew what a card may use, and keeps the answer for those who are offline', async () => {
    const endereco = '/api/cms/secoes?area=98&numeroCarteira=123&ignorarCache=false';
    const pedir = () => service.obterSecaoBloquearComponente(false, undefined, '123');
    // The second round needs its own request although the first answer is stored, and its id 2
    // replaces id 1.
    for (const id of [1, 2]) {
      const secoes = pedir();
      await responder([{ id }], endereco);
      expect(await secoes).toEqual({ data: [{ id }] });
    }
    const falha = pedir();
    // The expectation is attached before the failure arrives, so that the rejection is never left
    // unhandled. The stored id 2 doesn't hide the 503.
    await Promise.all([
      expect(falha).rejects.toMatchObject({ status: 503 }),
      responder(null, endereco),
    ]);

    window.dispatchEvent(new Event('offline'));
    // The failed request has left the copy in place, so id 2 is still there without a network.
    expect(await pedir()).toEqual({ data: [{ id: 2 }] });
  });
});
