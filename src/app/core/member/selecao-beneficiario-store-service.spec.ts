import { TestBed } from '@angular/core/testing';
import { type Observable, Subject, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';
import { AvisoService } from '#core/overlays/aviso-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { singular } from '../../../../tenants/singular';
import { FalhaDaSelecao } from './falha-da-selecao';
import { SaudeSingularService } from './saude-singular-service';
import { ESCOLHER_BENEFICIARIO, type EscolherBeneficiario } from './selecao-beneficiario-state';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

const plano = (id: string, nome = id) => ({ identificadorPlano: id, nome }) as Plano;
const encerrado = (id: string) => ({ ...plano(id), ativo: false });
const pessoa = (numeroCarteira: string) => ({ numeroCarteira }) as Beneficiario;

describe('SelecaoBeneficiarioStoreService', () => {
  const escolher = vi.fn<EscolherBeneficiario>();
  const getPlanos = vi.fn();
  const aviso = vi.fn();
  const getBeneficiarios = vi.fn<(id: string) => Observable<Beneficiario[]>>();
  const sessao = sessaoDeTeste();
  let store: SelecaoBeneficiarioStoreService;

  function abrir(): void {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        sessao.provider,
        { provide: AvisoService, useValue: { mostrar: aviso } },
        { provide: ESCOLHER_BENEFICIARIO, useValue: escolher },
        { provide: SaudeSingularService, useValue: { getPlanos, getBeneficiarios } },
      ],
    });
    store = TestBed.inject(SelecaoBeneficiarioStoreService);
    sessao.entrar('1');
  }
  const escolha = () => {
    const { planoSelecionado, beneficiarioSelecionado, permitirTroca } = store.getSnapshot();
    return [
      planoSelecionado?.identificadorPlano,
      beneficiarioSelecionado?.numeroCarteira,
      permitirTroca,
    ];
  };

  beforeEach(() => {
    Object.assign(environment, singular);
    vi.resetAllMocks();
    escolher.mockResolvedValue(undefined);
    getBeneficiarios.mockImplementation((id) =>
      of([{ ...pessoa(`${id}-titular`), cpf: '1' }, pessoa(`${id}-filha`)]),
    );
    abrir();
  });

  describe('with a chosen plan and dependant', () => {
    beforeEach(async () => {
      await store.preencherPlanos([plano('a'), plano('b')]);
      escolher.mockImplementation(async (state) => ({
        ...state,
        planoSelecionado: plano('b'),
        beneficiarioSelecionado: pessoa('b-filha'),
      }));
      await store.abrirSelecao();
      abrir();
    });

    it.each<[string, () => void, [string?, string?, boolean?]]>([
      ['they are still there', () => undefined, ['b', 'b-filha', true]],
      [
        'the family cannot be loaded',
        () => getBeneficiarios.mockReturnValue(throwError(() => new Error('500'))),
        ['b', 'b-filha', true],
      ],
      [
        'the dependant has left',
        () => getBeneficiarios.mockReturnValue(of([pessoa('b-titular')])),
        ['b', 'b-titular', true],
      ],
    ])('refreshes the lists when %s', async (_, preparar, esperada) => {
      preparar();
      await store.preencherPlanos([plano('a'), plano('b', 'novo nome')], true);
      expect(escolha()).toEqual(esperada);
      expect(store.getSnapshot().planoSelecionado?.nome).toBe('novo nome');
    });

    it('falls back to the defaults when the plan has ended', async () => {
      await store.preencherPlanos([plano('a'), plano('c')]);
      expect(escolha()).toEqual([undefined, undefined, true]);
      await store.preencherPlanos([plano('c')]);
      expect(escolha()).toEqual(['c', 'c-titular', true]);
    });

    it('shows the next member nothing of it', async () => {
      sessao.sair();
      store.clear();
      expect(store.carteiraStore).toBe('');
      sessao.entrar('2');
      getPlanos.mockResolvedValue({ data: [plano('z')] });
      getBeneficiarios.mockReturnValue(of([pessoa('z-titular')]));
      store.getState();
      await vi.waitFor(() => expect(escolha()).toEqual(['z', 'z-titular', false]));
    });
  });

  it.each<[string, Plano[], [string?, string?]]>([
    ['the active plan', [encerrado('a'), plano('b')], ['b', 'b-filha']],
    ['an ended plan where there is no other', [encerrado('a')], ['a', 'a-filha']],
    ['none of two active ones', [encerrado('a'), plano('b'), plano('c')], [undefined, undefined]],
  ])('begins with %s and the member, whoever comes first', async (_, planos, esperada) => {
    getBeneficiarios.mockImplementation((id) =>
      of([pessoa(`${id}-titular`), { ...pessoa(`${id}-filha`), cpf: '1' }]),
    );
    await store.preencherPlanos(planos);
    expect(escolha().slice(0, 2)).toEqual(esperada);
  });

  it('makes way for another plan when the one selected has ended since', async () => {
    await store.preencherPlanos([plano('a')]);
    await store.preencherPlanos([encerrado('a'), plano('b')]);
    expect(escolha()).toEqual(['b', 'b-titular', true]);
  });

  it('selects nobody who has left the family since the last time', async () => {
    await store.preencherPlanos([plano('a')]);
    abrir();
    getBeneficiarios.mockReturnValue(of([pessoa('a-filha')]));
    store.getState();
    await vi.waitFor(() => expect(store.carteiraStore).toBe('a-filha'));
  });

  it.each([
    ['is on none of its cards', false],
    ['has left it since the last time', true],
  ])('asks for whom in a family of several when the member %s', async (_, estava) => {
    getPlanos.mockResolvedValue({ data: [plano('a')] });
    if (estava) {
      await store.preencherPlanos([plano('a')]);
      abrir();
    }
    getBeneficiarios.mockReturnValue(of([pessoa('a-ana'), pessoa('a-bia')]));
    store.getState();
    await vi.waitFor(() => expect(escolher).toHaveBeenCalled());
    expect(escolha()).toEqual(['a', undefined, true]);
  });

  it('selects the only person by itself, and never asks', async () => {
    getPlanos.mockResolvedValue({ data: [plano('a')] });
    getBeneficiarios.mockReturnValue(of([pessoa('a-titular')]));
    store.getState();
    store.getState();
    await vi.waitFor(() => expect(escolha()).toEqual(['a', 'a-titular', false]));
    expect(escolher).not.toHaveBeenCalled();
    expect(getPlanos).toHaveBeenCalledTimes(1);
  });

  it('looks for the people of a plan again when the app ended before they were there', async () => {
    const familia = new Subject<Beneficiario[]>();
    getBeneficiarios.mockReturnValueOnce(familia);
    void store.preencherPlanos([plano('a')]);
    await vi.waitUntil(() => familia.observed);
    abrir();
    store.getState();
    store.getState();
    await vi.waitFor(() => expect(escolha()).toEqual(['a', 'a-titular', true]));
    expect(escolher).not.toHaveBeenCalled();
    expect(getBeneficiarios).toHaveBeenCalledTimes(2);
  });

  it('asks once where there is a choice, however many pages want to know', async () => {
    getPlanos.mockResolvedValue({ data: [plano('a'), plano('b')] });
    escolher.mockReturnValue(new Promise(() => undefined));
    store.getState();
    store.getState();
    await vi.waitFor(() => expect(escolher).toHaveBeenCalled());
    await store.abrirSelecao();
    expect(escolher).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['nothing is answered', () => getPlanos.mockResolvedValue(null)],
    ['the request fails', () => getPlanos.mockRejectedValue(new Error('offline'))],
    ['the tenant is an insurer', () => (environment.tenant = 'dezeviz')],
  ])('offers no change when %s', async (_, preparar) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    preparar();
    store.getState();
    await vi.waitFor(() => expect(store.getSnapshot()).toEqual({ permitirTroca: false }));
    expect(escolher).not.toHaveBeenCalled();
  });

  it.each<[string, () => void]>([
    ['the plans', () => getPlanos.mockRejectedValueOnce(new Error('500'))],
    ['the family', () => getBeneficiarios.mockReturnValueOnce(throwError(() => new Error('500')))],
  ])('offers another try when %s could not be loaded', async (_, falhar) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { tentar } = TestBed.inject(FalhaDaSelecao);
    getPlanos.mockResolvedValue({ data: [plano('a')] });
    falhar();
    store.getState();
    await vi.waitFor(() => expect(tentar()).toBeDefined());

    escolher.mockImplementation(async (state) => ({
      ...state,
      beneficiarioSelecionado: pessoa('a-titular'),
    }));
    tentar()?.();
    await vi.waitFor(() => expect(escolha()).toEqual(['a', 'a-titular', true]));
    expect(tentar()).toBeUndefined();
  });

  it('offers no other try to a member who turns out to have no plans', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { tentar } = TestBed.inject(FalhaDaSelecao);
    getPlanos.mockRejectedValueOnce(new Error('500')).mockResolvedValue(null);
    store.getState();
    await vi.waitFor(() => expect(tentar()).toBeDefined());

    tentar()?.();
    await vi.waitFor(() => expect(tentar()).toBeUndefined());
  });

  it('tells a new choice from a confirmed one', async () => {
    await store.preencherPlanos([plano('a')]);
    const aoTrocar = vi.fn();
    const aoManter = vi.fn();

    escolher.mockImplementation(async (state) => ({ ...state }));
    await store.abrirSelecao(aoTrocar, aoManter);
    expect([aoTrocar.mock.calls.length, aoManter.mock.calls.length]).toEqual([0, 1]);

    escolher.mockImplementation(async (state) => ({
      ...state,
      beneficiarioSelecionado: pessoa('a-filha'),
    }));
    await store.abrirSelecao(aoTrocar, aoManter);
    expect([aoTrocar.mock.calls.length, aoManter.mock.calls.length]).toEqual([1, 1]);
    expect(aviso).toHaveBeenCalledOnce();
  });

  it('does not ask while the family of a fresh plan is loading', async () => {
    const familia = new Subject<Beneficiario[]>();
    getBeneficiarios.mockReturnValue(familia);
    const fim = store.preencherPlanos([plano('a')]);
    await vi.waitUntil(() => familia.observed);
    store.getState();
    await new Promise((resolve) => setTimeout(resolve));
    familia.next([pessoa('a-titular')]);
    await fim;
    await new Promise((resolve) => setTimeout(resolve));
    expect(escolher).not.toHaveBeenCalled();
  });

  it('ignores a family that arrives for a plan no longer chosen', async () => {
    const familiaDeA = new Subject<Beneficiario[]>();
    getBeneficiarios.mockImplementation((id) => (id === 'a' ? familiaDeA : of([pessoa(id)])));
    const primeiro = store.preencherPlanos([plano('a')]);
    await vi.waitUntil(() => familiaDeA.observed);
    await store.preencherPlanos([plano('b')]);
    familiaDeA.next([pessoa('a')]);
    await primeiro;
    expect(escolha()).toEqual(['b', 'b', false]);
  });
});
