type Coordenadas = readonly [latitude: number, longitude: number];
/** A street address, or latitude and longitude. */
export type PontoNoMapa = string | Coordenadas;

export interface AplicativoDeRota {
  nome: string;
  /**
   * The package name (Android) and the URL scheme (iOS) by which the phone tells whether the app is installed.
   * If one is missing, the app doesn't exist on that system.
   */
  android?: string;
  ios?: string;
  /** The app doesn't find the member's position by itself: the link must contain a starting point. */
  exigeOrigem?: true;
  /**
   * `lugar` is the name or the street address of the destination, for apps that show one beside the
   * coordinates.
   */
  rota(destino: PontoNoMapa, origem?: PontoNoMapa, lugar?: string): string;
}

const texto = (ponto: PontoNoMapa) =>
  encodeURIComponent(typeof ponto === 'string' ? ponto : ponto.join(','));

/**
 * These ride apps take only coordinates as the destination. If there are none, the app opens without a
 * destination, and the member types the street address there.
 */
const corrida =
  (
    base: string,
    consulta: (destino: Coordenadas, origem?: PontoNoMapa, lugar?: string) => string,
  ) =>
  (destino: PontoNoMapa, origem?: PontoNoMapa, lugar?: string) =>
    typeof destino === 'string' ? base : base + consulta(destino, origem, lugar);

export const GOOGLE_MAPS: AplicativoDeRota = {
  nome: 'Google Maps',
  android: 'com.google.android.apps.maps',
  ios: 'comgooglemaps://',
  rota: (destino, origem) =>
    `https://www.google.com/maps/dir/?api=1&destination=${texto(destino)}` +
    (origem ? `&origin=${texto(origem)}` : ''),
};

/** In the order in which they are offered. */
export const APLICATIVOS_DE_ROTA: readonly AplicativoDeRota[] = [
  {
    nome: 'Cabify',
    android: 'com.cabify.rider',
    ios: 'cabify://',
    rota: corrida('cabify://cabify/journey', ([latitude, longitude]) => {
      const stops = [{ loc: 'current' }, { loc: { latitude, longitude } }];
      return `?json=${encodeURIComponent(JSON.stringify({ stops }))}`;
    }),
  },
  GOOGLE_MAPS,
  {
    nome: '99 Taxis',
    android: 'com.taxis99',
    ios: 'taxis99://',
    exigeOrigem: true,
    rota: corrida('taxis99://call', ([lat, lng], origem, lugar) => {
      const nome = texto(lugar || 'Destino');
      const destino = `dropoff_latitude=${lat}&dropoff_longitude=${lng}&dropoff_title=${nome}`;
      const partida =
        typeof origem === 'object'
          ? `&pickup_latitude=${origem[0]}&pickup_longitude=${origem[1]}&pickup_title=Origem`
          : '';
      return `?${destino}${partida}&deep_link_product_id=316`;
    }),
  },
  {
    nome: 'Uber',
    android: 'com.ubercab',
    ios: 'uber://',
    rota: (destino, _, lugar) => {
      const base = 'https://m.uber.com/ul/?action=setPickup&pickup=my_location';
      if (typeof destino === 'string') {
        return `${base}&dropoff[formatted_address]=${texto(destino)}`;
      }
      const [lat, lng] = destino;
      // Uber ignores a destination without a name.
      const nome = texto(lugar || 'Destino');
      return `${base}&dropoff[latitude]=${lat}&dropoff[longitude]=${lng}&dropoff[nickname]=${nome}`;
    },
  },
  {
    nome: 'Waze',
    android: 'com.waze',
    ios: 'waze://',
    rota: (destino) =>
      `https://waze.com/ul?${typeof destino === 'string' ? 'q' : 'll'}=${texto(destino)}&navigate=yes`,
  },
  {
    nome: 'Apple Maps',
    ios: 'maps://',
    rota: (destino, origem) =>
      `https://maps.apple.com/?daddr=${texto(destino)}` + (origem ? `&saddr=${texto(origem)}` : ''),
  },
  {
    nome: 'inDrive',
    android: 'sinet.startup.inDriver',
    ios: 'indriver://',
    rota: () => 'indriver://',
  },
];
