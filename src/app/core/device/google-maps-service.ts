import { Service, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { Endereco } from '#core/models/endereco';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { comPrazo } from '#core/storage/com-prazo';

export type Ponto = google.maps.LatLngLiteral;

export interface Distancia {
  metres: number;
  /** Kilometres and miles have one decimal. */
  km: number;
  miles: number;
}

/** In metres. The map provider calculates distances with the same radius. */
const RAIO_DA_TERRA = 6_378_137;

/** In ms, for loading the details of a place. The page waits for them after the member's tap. */
const PRAZO = 15_000;

/** A street address that matches what the member is typing. */
export interface SugestaoDeEndereco {
  description: string;
  place_id: string;
  structured_formatting?: { main_text?: string; secondary_text?: string };
  types?: string[];
}

/** Hides everything on the map but the streets, so that our own markers stand out. */
const MAP_STYLE: google.maps.MapTypeStyle[] = [
  ocultar('administrative', 'geometry'),
  ocultar('administrative.land_parcel', 'labels'),
  ocultar('poi'),
  ocultar('road', 'labels.icon'),
  { featureType: 'road', elementType: 'geometry.fill', stylers: [{ lightness: -5 }] },
  ocultar('road.local', 'labels'),
  ocultar('transit'),
];

/** The map provider: its script, its key, the look of its maps, and distances. */
@Service()
export class GoogleMapsService {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private script?: Promise<typeof google.maps>;
  private sugeridos = new Map<string, google.maps.places.PlacePrediction>();

  /** The map provider's key. The back end sends it; it isn't part of the build. */
  googleMapsKey = '';
  /** The map provider has refused the key. It now shows its own error message in place of every map. */
  readonly recusado = signal(false);
  readonly mapStyle = MAP_STYLE;
  /** The first view: all of Brazil. */
  readonly mapOptions: google.maps.MapOptions = {
    center: { lat: -9.2134934, lng: -67.819524 },
    zoom: 3,
    tilt: 30,
    disableDefaultUI: true,
    zoomControl: true,
    styles: MAP_STYLE,
  };

  get googleMapsKeyValue(): string {
    return this.googleMapsKey;
  }

  async setGoogleMapsKey(): Promise<void> {
    try {
      const { data } = await firstValueFrom(this.configuracaoService.getConfiguracaoMaps());
      this.googleMapsKey = String(data ?? '');
    } catch (erro) {
      console.warn('A chave dos mapas não pôde ser lida:', erro);
    }
  }

  /** Loads the key from the back end, if it isn't there yet. */
  async lerChave(): Promise<void> {
    if (!this.googleMapsKey) await this.setGoogleMapsKey();
  }

  /**
   * Loads the provider's script on first use. Callers that come while it is loading wait for the same script.
   * After a failure, the next call tries again.
   */
  carregar(): Promise<typeof google.maps> {
    this.script ??= this.carregarScript().catch((erro: unknown) => {
      this.script = undefined;
      throw erro;
    });
    return this.script;
  }

  /** The URL of a map as a picture. Add size, centre, markers and paths with "&". */
  getBaseStaticMapUrl(): string {
    const parametros = [
      `key=${this.googleMapsKey}`,
      'format=png',
      'maptype=roadmap',
      'style=feature:administrative%7Celement:geometry%7Cvisibility:off',
      'style=feature:administrative.land_parcel%7Celement:labels%7Cvisibility:off',
      'style=feature:poi%7Cvisibility:off',
      'style=feature:road%7Celement:geometry.fill%7Clightness:-5',
      'style=feature:road%7Celement:labels.icon%7Cvisibility:off',
      'style=feature:road.local%7Celement:labels%7Cvisibility:off',
      'style=feature:transit%7Cvisibility:off',
    ];
    return `${environment.urlMapas}maps/api/staticmap?${parametros.join('&')}`;
  }

  calculateDistances(a: Ponto, b: Ponto): Distancia {
    const metres = distanciaEmMetros(a, b);
    return {
      metres,
      km: umaCasa(metres / 1000),
      miles: umaCasa((metres / 1000) * 0.6214),
    };
  }

  /**
   * The length of a track. Each step between two points is rounded to one decimal before it is added. For
   * points that lie close together, add up `metres` instead.
   */
  calculateTrackPointsDistances(points: readonly Ponto[], unit: keyof Distancia = 'km'): number {
    return points
      .slice(1)
      .reduce((soma, ponto, i) => soma + this.calculateDistances(points[i], ponto)[unit], 0);
  }

  /**
   * The map provider's suggestions for a street address in Brazil while the member is typing. Fails when the
   * provider can't answer.
   */
  async buscarEnderecos(
    input: string,
    sessionToken?: google.maps.places.AutocompleteSessionToken | null,
  ): Promise<SugestaoDeEndereco[]> {
    const { places } = await this.carregar();
    const { suggestions } = await places.AutocompleteSuggestion.fetchAutocompleteSuggestions({
      input,
      // Search only for street addresses: the provider gives few suggestions, and shops and clinics would fill
      // them up.
      includedPrimaryTypes: ['geocode'],
      includedRegionCodes: ['br'],
      language: 'pt-BR',
      ...(sessionToken && { sessionToken }),
    });
    const enderecos = suggestions.flatMap(({ placePrediction }) => placePrediction ?? []);
    this.sugeridos = new Map(enderecos.map((sugestao) => [sugestao.placeId, sugestao]));
    return enderecos.map(({ placeId, text, mainText, secondaryText, types }) => ({
      description: text.text,
      place_id: placeId,
      structured_formatting: { main_text: mainText?.text, secondary_text: secondaryText?.text },
      types,
    }));
  }

  /** Calls `callback` with null if the provider doesn't know the place or can't be reached. */
  async buscarDetalhesEnderecoPorPlaceId(
    placeId: string | null | undefined,
    callback: (endereco: Endereco | null) => void,
  ): Promise<void> {
    callback(placeId ? await comPrazo(this.detalhes(placeId), PRAZO).catch(() => null) : null);
  }

  private async detalhes(id: string): Promise<Endereco> {
    const { places } = await this.carregar();
    // A place from the last suggestions carries the id of their search session. The provider then charges
    // suggestions and details as one search.
    const lugar = this.sugeridos.get(id)?.toPlace() ?? new places.Place({ id });
    await lugar.fetchFields({ fields: ['addressComponents', 'formattedAddress', 'location'] });
    const { addressComponents = [], formattedAddress, location } = lugar;
    return Endereco.getEnderecoDePlace({
      address_components: addressComponents.map(({ longText, shortText, types }) => ({
        long_name: longText ?? '',
        short_name: shortText ?? '',
        types,
      })),
      formatted_address: formattedAddress ?? undefined,
      ...(location && { geometry: { location } }),
    });
  }

  private async carregarScript(): Promise<typeof google.maps> {
    await this.lerChave();
    if (!this.googleMapsKey) throw new Error('Sem chave dos mapas');
    return new Promise((resolve, reject) => {
      const script = document.createElement('script');
      const parametros = new URLSearchParams({
        key: this.googleMapsKey,
        language: 'pt-br',
        libraries: 'geometry,places',
        loading: 'async',
        callback: 'aoCarregarMapas',
      });
      // After the provider has refused a key, its old script is still loaded. Remove it, so that the new one
      // starts afresh.
      Reflect.deleteProperty(window, 'google');
      Object.assign(window, {
        aoCarregarMapas: () => {
          this.recusado.set(false);
          resolve(google.maps);
        },
        // The provider calls this function when it refuses the key, usually when the first map is drawn.
        gm_authFailure: () => {
          this.script = undefined;
          this.googleMapsKey = '';
          this.recusado.set(true);
          reject(new Error('A chave dos mapas foi recusada'));
        },
      });
      script.src = `${environment.urlMapas}maps/api/js?${parametros}`;
      script.async = true;
      script.onerror = () => {
        script.remove();
        reject(new Error('O script dos mapas não carregou'));
      };
      document.body.append(script);
    });
  }
}

function ocultar(featureType: string, elementType?: string): google.maps.MapTypeStyle {
  return { featureType, ...(elementType && { elementType }), stylers: [{ visibility: 'off' }] };
}

function umaCasa(valor: number): number {
  return Math.round(valor * 10) / 10;
}

function distanciaEmMetros(a: Ponto, b: Ponto): number {
  const radianos = (graus: number) => (graus * Math.PI) / 180;
  const altura = Math.sin(radianos(b.lat - a.lat) / 2);
  const largura = Math.sin(radianos(b.lng - a.lng) / 2);
  const corda = altura ** 2 + Math.cos(radianos(a.lat)) * Math.cos(radianos(b.lat)) * largura ** 2;
  return 2 * RAIO_DA_TERRA * Math.asin(Math.min(1, Math.sqrt(corda)));
}
