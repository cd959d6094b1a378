import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { CartaoVestraService } from '../../../cards/cartao-vestra-service';
import { GuardarCartoesService } from './guardar-cartoes-service';

describe('GuardarCartoesService', () => {
  const AGORA = 1_800_000_000;
  const setarCache = vi.fn();
  const gerarToken = vi.fn(() => of({ data: null }));
  const esquecerCopia = vi.fn(() => Promise.resolve());
  const refreshToken = vi.fn(() => Promise.resolve(null));
  let cartao = () => of({ data: { nomeBeneficiario: 'Ana' } as object });
  let secoes: object = {};
  let planos = [{ identificadorPlano: '7' }];
  let recentes: typeof planos | null;
  const getPlanos = vi.fn(() => Promise.resolve({ data: planos }));
  const getBeneficiariosSomenteApi = vi.fn(() =>
    of([{ numeroCarteira: '1' }, { numeroCarteira: '2' }]),
  );

  function atualizar(opcoes: { porTempo?: boolean; passou?: () => boolean } = {}) {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: AreaSecaoService,
          useValue: { obterSecaoBloquearComponente: () => Promise.resolve(secoes) },
        },
        {
          provide: CartaoVestraService,
          useValue: {
            recuperarDadosDoCartaoSomenteDaApi: () => cartao(),
            setarCache,
            esquecerCopia,
            gerarToken,
          },
        },
        {
          provide: ConfiguracaoService,
          useValue: {
            getTimerCacheCartaoOff: () => of({ data: { timer: 60 } }),
            getTimestamp: () => of(AGORA),
          },
        },
        {
          provide: GeoLocalizacaoService,
          useValue: {
            obterCoordenadaAtualComGPS: () => Promise.resolve({ latitude: -23.5, longitude: -46 }),
          },
        },
        { provide: RefreshTokenService, useValue: { refreshToken } },
        {
          provide: SaudeSingularService,
          useValue: {
            getCarteirasPlano: () => Promise.resolve(null),
            getPlanosRecentes: () => Promise.resolve(recentes),
            getBeneficiariosRecentes: () =>
              Promise.resolve(recentes && [{ numeroCarteira: '1' }, { numeroCarteira: '2' }]),
            getPlanos,
            getBeneficiariosSomenteApi,
            setBeneficiariosCache: vi.fn(),
          },
        },
        {
          provide: SelecaoBeneficiarioStoreService,
          useValue: { preencherPlanos: vi.fn(), getSnapshot: () => ({}) },
        },
      ],
    });
    return TestBed.inject(GuardarCartoesService).atualizarCacheDoCartaoVirtual({
      versaoApp: '1',
      sistemaOperacional: 'ios',
      porTempo: false,
      comPosicao: true,
      passou: () => false,
      ...opcoes,
    });
  }

  beforeEach(() => {
    vi.clearAllMocks();
    cartao = () => of({ data: { nomeBeneficiario: 'Ana' } });
    planos = [{ identificadorPlano: '7' }];
    recentes = null;
    secoes = {};
  });

  it.each([
    ['the first time', null, true, 60, AGORA],
    ['after the minutes that the tenant says', AGORA - 3600, true, 60, AGORA - 3600],
    ['not before', AGORA - 3599, true, null, AGORA - 3599],
    ['each time where the tenant says nothing', AGORA - 1, false, undefined, AGORA - 1],
  ])('keeps the cards %s', async (_, guardado, porTempo, minutos, depois) => {
    if (guardado) localStorage.setItem('cacheCartaoOffline', String(guardado));
    const todos = await atualizar({ porTempo });
    expect(localStorage.getItem('cacheCartaoOffline')).toBe(String(depois));
    expect(todos).toBe(minutos === null ? 'em dia' : 'guardados');
    expect(setarCache.mock.calls.map(([carteira, , tempo]) => [carteira, tempo])).toEqual(
      minutos === null
        ? []
        : [
            ['1', minutos],
            ['2', minutos],
          ],
    );
  });

  it.each([
    ['a card without a name', () => of({ data: {} })],
    ['a failure', () => throwError(() => new Error('500'))],
  ])('leaves the copy there is when %s comes, and goes on', async (_, resposta) => {
    cartao = resposta;
    expect(await atualizar()).toBe('faltam cartões');
    expect(setarCache).not.toHaveBeenCalled();
    expect(gerarToken.mock.calls).toEqual([
      ['1', '-23.5', '-46', true, true],
      ['2', '-23.5', '-46', true, true],
    ]);
  });

  it('takes plans and people that have just come, in place of asking again', async () => {
    recentes = planos;
    expect(await atualizar()).toBe('guardados');
    expect(setarCache).toHaveBeenCalledTimes(2);
    expect(getPlanos).not.toHaveBeenCalled();
    expect(getBeneficiariosSomenteApi).not.toHaveBeenCalled();
  });

  it('asks for no card that may not be shown, and forgets the copy there is', async () => {
    secoes = { data: [] };
    cartao = vi.fn(cartao);
    await atualizar();
    expect(cartao).not.toHaveBeenCalled();
    expect(setarCache).not.toHaveBeenCalled();
    expect(esquecerCopia.mock.calls).toEqual([['1'], ['2']]);
  });

  it('keeps nothing of a member who has left meanwhile', async () => {
    let saiu = false;
    cartao = () => {
      saiu = true;
      return of({ data: { nomeBeneficiario: 'Ana' } });
    };
    await atualizar({ passou: () => saiu });
    expect(setarCache).not.toHaveBeenCalled();
    expect(gerarToken).not.toHaveBeenCalled();
  });

  it('renews the session of a member whose plans are gone', async () => {
    planos = [];
    await atualizar();
    expect(refreshToken).toHaveBeenCalledOnce();
  });
});
