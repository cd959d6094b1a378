import { Injector, Service, inject } from '@angular/core';

import { criarLoading } from '#core/http/criar-loading';
import { GeoLocalizacaoService } from './geo-localizacao-service';
import { GeocodificadorService, type LugarEncontrado } from './geocodificador-service';
import {
  type EnderecoGps,
  SelecionarEnderecoGpsStoreService,
} from './selecionar-endereco-gps-store-service';

/** A place without a name is better than a long wait for one, in ms. */
const PRAZO_DESCRICAO = 5000;
/** The sign covers the page no longer, in ms, also when the phone never answers. */
const PRAZO_AVISO = 30_000;

/** How a page wants the place called, where a district and its city won't do. */
const DESCRICOES: Record<string, (lugar: LugarEncontrado) => string | undefined> = {
  copartEnderecoCompletoLocalizacao: ({ subAdministrativeArea, administrativeArea }) =>
    juntarSeInteiro(' - ', subAdministrativeArea, administrativeArea),
  guiaMedicoDezevizV2EnderecoBusca: (lugar) =>
    juntarSeInteiro(' - ', bairroECidade(lugar), lugar.administrativeArea),
};

/** Takes the member's place as an address that a page searches around. */
@Service()
export class LocalizacaoAtualService {
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly geocodificadorService = inject(GeocodificadorService);
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly injector = inject(Injector);
  /** One sign for all who wait: the first to finish takes it away. */
  private aviso?: Promise<HTMLIonLoadingElement | undefined>;

  /** Whether the place now stands in the store, under that name. Never fails. */
  async onSelecionarLocalizacaoAproximada(
    identificador: string,
    pedirAtivacao = true,
  ): Promise<boolean> {
    this.aviso ??= this.mostrarAviso();
    try {
      const ponto = await this.geoLocalizacaoService.obterCoordenadaAtualComGPS(pedirAtivacao);
      if (!ponto?.latitude || !ponto.longitude) return false;
      const { latitude, longitude } = ponto;
      this.enderecoStore.setEndereco(identificador, {
        latitude,
        longitude,
        medidoEm: Date.now(),
        ...(await this.descrever(identificador, latitude, longitude)),
      });
      return true;
    } catch (erro) {
      console.warn('A localização não pôde ser obtida:', erro);
      return false;
    } finally {
      await this.esconderAviso();
    }
  }

  /** Fails when the maps can't be reached. */
  getLatitudeLongitude(endereco: string): Promise<LugarEncontrado[]> {
    return this.geocodificadorService.forwardGeocode(endereco);
  }

  private async descrever(
    identificador: string,
    latitude: number,
    longitude: number,
  ): Promise<EnderecoGps> {
    const description = 'Localização aproximada';
    try {
      const [lugar] = await noPrazo(
        this.geocodificadorService.reverseGeocode(latitude, longitude),
        PRAZO_DESCRICAO,
      );
      if (!lugar) return { description };
      return {
        cidade: lugar.subAdministrativeArea,
        estado: lugar.administrativeArea,
        description: DESCRICOES[identificador]?.(lugar) || bairroECidade(lugar) || description,
      };
    } catch (erro) {
      console.warn('nativeGeocoder error: ', erro);
      return { description };
    }
  }

  private async mostrarAviso(): Promise<HTMLIonLoadingElement | undefined> {
    try {
      const aviso = await criarLoading(this.injector, PRAZO_AVISO);
      await aviso.present();
      return aviso;
    } catch (erro) {
      console.warn(erro);
      return undefined;
    }
  }

  private async esconderAviso(): Promise<void> {
    const aviso = this.aviso;
    this.aviso = undefined;
    await (await aviso)?.dismiss();
  }
}

function bairroECidade({ subLocality, subAdministrativeArea }: LugarEncontrado) {
  return juntarSeInteiro(', ', subLocality, subAdministrativeArea);
}

/** Joins texts; empty when one of them is missing. */
function juntarSeInteiro(separador: string, ...partes: (string | undefined)[]): string | undefined {
  return partes.every(Boolean) ? partes.join(separador) : undefined;
}

function noPrazo<T>(espera: Promise<T>, prazo: number): Promise<T> {
  const fim = new Promise<never>((_, reject) => setTimeout(reject, prazo, new Error('Demorou')));
  return Promise.race([espera, fim]);
}
