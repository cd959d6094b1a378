import { type WritableSignal, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { environment } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { dezeviz } from '../../../../../tenants/dezeviz';
import { singular } from '../../../../../tenants/singular';
import { CartaoVestraService } from '../../../cards/cartao-vestra-service';
import { HomeService } from '../home-service';
import { AvisoOfflineComponent } from './aviso-offline-component';
import { GuardarCartoesService } from './guardar-cartoes-service';

describe('AvisoOfflineComponent', () => {
  const abrirComoRaiz = vi.fn();
  const guardar = vi.fn();
  const recuperarDadosDoCache = vi.fn();
  let rede: BehaviorSubject<boolean>;
  let areas: WritableSignal<number[]>;
  let ligado: WritableSignal<boolean>;
  let sessao: ReturnType<typeof sessaoDeTeste>;
  let fixture: ComponentFixture<AvisoOfflineComponent>;

  const secoes = (habilitarModoOffline: boolean) => ({
    data: [{ idFuncionalidade: 5, configuracao: JSON.stringify({ habilitarModoOffline }) }],
  });

  async function abrir(online: boolean, resposta: object | null): Promise<void> {
    rede = new BehaviorSubject(online);
    sessao = sessaoDeTeste();
    sessao.entrar('1');
    const home = {
      areas: (areas = signal([6])),
      online: (ligado = signal(online)),
      visivel: signal(true),
      aparelho: Promise.resolve({}),
      valor: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        { provide: AreaSecaoService, useValue: { obterSecoes: () => Promise.resolve(resposta) } },
        { provide: CartaoVestraService, useValue: { recuperarDadosDoCache } },
        { provide: ConfiguracaoService, useValue: { renovarConfiguracaoApp: vi.fn() } },
        { provide: GuardarCartoesService, useValue: { atualizarCacheDoCartaoVirtual: guardar } },
        { provide: HomeService, useValue: home },
        { provide: NavegacaoService, useValue: { abrirComoRaiz } },
        {
          provide: NetworkAvaliableService,
          useValue: { getBehavior: () => rede, checarSeOnline: () => rede.value },
        },
        {
          provide: SelecaoBeneficiarioStoreService,
          useValue: { select: () => of({}), restaurar: async () => {}, carteiraStore: '1' },
        },
      ],
    });
    fixture = TestBed.createComponent(AvisoOfflineComponent);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(0);
    fixture.detectChanges();
  }

  beforeEach(() => {
    vi.clearAllMocks();
    vi.useFakeTimers();
    guardar.mockResolvedValue('guardados');
    recuperarDadosDoCache.mockResolvedValue({ data: {} });
    Object.assign(environment, singular);
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['the tenant keeps cards for that', secoes(true), true],
    ['not even the sections are kept', null, true],
    ['the tenant has no offline mode', secoes(false), false],
  ])('leads who has no network to what is kept when %s', async (_, resposta, leva) => {
    await abrir(false, resposta);
    expect(abrirComoRaiz.mock.calls).toEqual(leva ? [['/orbel/modo-offline']] : []);
    expect(guardar).not.toHaveBeenCalled();
  });

  it('keeps whoever loses the network later, with the way to the card on the home', async () => {
    await abrir(true, secoes(true));
    rede.next(false);
    ligado.set(false);
    areas.set([6]);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(0);
    fixture.detectChanges();
    expect(fixture.nativeElement.textContent).toContain('Você está sem internet.');
    expect(abrirComoRaiz).not.toHaveBeenCalled();
  });

  it('brings the cards every hour, and when the network is back, while somebody is logged in', async () => {
    await abrir(true, secoes(true));
    expect(guardar).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(2 * 3_600_000);
    expect(guardar).toHaveBeenCalledTimes(3);
    rede.next(false);
    rede.next(true);
    await vi.advanceTimersByTimeAsync(0);
    expect(guardar).toHaveBeenCalledTimes(4);

    sessao.sair();
    await vi.advanceTimersByTimeAsync(3 * 3_600_000);
    expect(guardar).toHaveBeenCalledTimes(4);
  });

  it('brings no cards again because the products were read anew, unless some were missing', async () => {
    const lerAreas = async () => {
      areas.set([6]);
      fixture.detectChanges();
      await vi.advanceTimersByTimeAsync(120_000);
    };
    guardar.mockResolvedValueOnce('faltam cartões');
    await abrir(true, secoes(true));
    await lerAreas();
    expect(guardar).toHaveBeenCalledTimes(2);
    await lerAreas();
    expect(guardar).toHaveBeenCalledTimes(2);
  });

  it('ends with the home', async () => {
    await abrir(true, secoes(true));
    fixture.destroy();
    await vi.advanceTimersByTimeAsync(2 * 3_600_000);
    expect(guardar).toHaveBeenCalledTimes(1);
  });

  it("leaves the insurers' cards alone", async () => {
    Object.assign(environment, dezeviz);
    await abrir(true, secoes(true));
    expect(guardar).not.toHaveBeenCalled();
  });

  it.each([
    ['offers the kept card', { data: {} }, 'O cartão está fora do ar.'],
    ['promises no card where none is kept', null, ''],
  ])('%s while the service is out of order', async (_, copia, texto) => {
    guardar.mockResolvedValue('faltam cartões');
    recuperarDadosDoCache.mockResolvedValue(copia);
    await abrir(true, secoes(true));
    await vi.advanceTimersByTimeAsync(0);
    fixture.detectChanges();
    expect(recuperarDadosDoCache).toHaveBeenCalledWith('1');
    expect(fixture.nativeElement.textContent.trim().slice(0, 25)).toBe(texto);
  });
});
