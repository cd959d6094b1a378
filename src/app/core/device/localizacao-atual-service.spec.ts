import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { LoadingController } from '@ionic/angular/loading-controller';

import { Coordenada } from '#core/models/coordenada';
import { GeoLocalizacaoService } from './geo-localizacao-service';
import { GeocodificadorService } from './geocodificador-service';
import { LocalizacaoAtualService } from './localizacao-atual-service';
import { PosicaoService } from './posicao-service';
import { SelecionarEnderecoGpsStoreService } from './selecionar-endereco-gps-store-service';

const noTelefone = vi.spyOn(Capacitor, 'isNativePlatform');
const posicaoService = {
  atual: vi.fn(),
  ligada: vi.fn(),
  permitida: vi.fn(),
  podePedirParaLigar: vi.fn(),
  pedirPermissao: vi.fn(),
  pedirParaLigar: vi.fn(),
};
const reverseGeocode = vi.fn();
const loading = Object.assign(document.createElement('div'), {
  present: async () => undefined,
  dismiss: async () => true,
});

beforeEach(() => {
  vi.resetAllMocks();
  noTelefone.mockReturnValue(true);
  posicaoService.atual.mockResolvedValue({ latitude: -23.5, longitude: -46.6 });
  posicaoService.ligada.mockResolvedValue(true);
  posicaoService.permitida.mockResolvedValue(true);
  reverseGeocode.mockResolvedValue([]);
  TestBed.configureTestingModule({
    providers: [
      { provide: PosicaoService, useValue: posicaoService },
      { provide: GeocodificadorService, useValue: { reverseGeocode } },
      { provide: LoadingController, useValue: { create: async () => loading } },
    ],
  });
});
afterAll(() => noTelefone.mockRestore());

describe('GeoLocalizacaoService', () => {
  const ler = (pedirAtivacao?: boolean) =>
    TestBed.inject(GeoLocalizacaoService).obterCoordenadaAtualComGPS(pedirAtivacao);

  it('asks nothing while location can be used', async () => {
    expect(await ler()).toEqual(new Coordenada(-23.5, -46.6));
    expect(posicaoService.pedirPermissao).not.toHaveBeenCalled();
    expect(posicaoService.pedirParaLigar).not.toHaveBeenCalled();
  });

  it.each([
    ['switched on by the member', true, true, true],
    ['left off', true, false, false],
    ['off, with nobody to be asked', false, true, false],
  ])('knows the place with location %s: %s', async (_, pedir, aceita, achou) => {
    posicaoService.permitida.mockRejectedValue(new Error('Location services are not enabled.'));
    posicaoService.ligada.mockResolvedValue(false);
    posicaoService.podePedirParaLigar.mockResolvedValue(true);
    // The permission can be read only once location is on.
    posicaoService.pedirParaLigar.mockImplementation(async () => {
      if (aceita) posicaoService.permitida.mockResolvedValue(true);
      posicaoService.ligada.mockResolvedValue(aceita);
      return aceita;
    });

    expect(!!(await ler(pedir))).toBe(achou);
    expect(posicaoService.pedirParaLigar).toHaveBeenCalledTimes(pedir ? 1 : 0);
  });

  it('asks for no exact place once the member has allowed any', async () => {
    posicaoService.permitida.mockResolvedValue(false);
    posicaoService.podePedirParaLigar.mockResolvedValue(false);
    posicaoService.pedirPermissao.mockResolvedValue(true);
    expect(await ler()).toBeTruthy();
    expect(posicaoService.pedirParaLigar).not.toHaveBeenCalled();
  });

  it('reads the place in a browser, but not where a phone is meant', async () => {
    noTelefone.mockReturnValue(false);
    expect(await TestBed.inject(GeoLocalizacaoService).obterCoordenadaAtual()).toBeTruthy();
    expect(await ler()).toBeNull();
  });
});

describe('LocalizacaoAtualService', () => {
  const escolher = async (identificador: string) => {
    const achou =
      await TestBed.inject(LocalizacaoAtualService).onSelecionarLocalizacaoAproximada(
        identificador,
      );
    return achou && TestBed.inject(SelecionarEnderecoGpsStoreService).getSnapshot()[identificador];
  };
  const bairro = { subLocality: 'Bela Vista' };
  const cidade = { subAdministrativeArea: 'São Paulo', administrativeArea: 'SP' };

  it.each([
    ['qualquer', { ...bairro, ...cidade }, 'Bela Vista, São Paulo'],
    ['qualquer', cidade, 'Localização aproximada'],
    ['copartEnderecoCompletoLocalizacao', cidade, 'São Paulo - SP'],
    ['guiaMedicoDezevizV2EnderecoBusca', { ...bairro, ...cidade }, 'Bela Vista, São Paulo - SP'],
    ['guiaMedicoDezevizV2EnderecoBusca', cidade, 'Localização aproximada'],
  ])('for %s calls %o "%s"', async (identificador, lugar, description) => {
    reverseGeocode.mockResolvedValue([lugar]);
    expect(await escolher(identificador)).toEqual({
      latitude: -23.5,
      longitude: -46.6,
      medidoEm: expect.any(Number),
      cidade: 'São Paulo',
      estado: 'SP',
      description,
    });
  });

  it('keeps the point when its name cannot be had', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    reverseGeocode.mockRejectedValue(new Error('sem rede'));
    expect(await escolher('x')).toEqual({
      latitude: -23.5,
      longitude: -46.6,
      medidoEm: expect.any(Number),
      description: 'Localização aproximada',
    });
  });

  it('stores nothing, and not the place before, when the phone gives none', async () => {
    expect(await escolher('x')).toBeTruthy();
    posicaoService.atual.mockRejectedValue(new Error('timeout'));
    expect(await escolher('y')).toBe(false);
    expect(TestBed.inject(SelecionarEnderecoGpsStoreService).getSnapshot()).not.toHaveProperty('y');
  });
});
