/*
 * Answers place searches from a fixed list of addresses, in the shape of a map provider's replies.
 * Typed text is compared with the one-line address after both have gone through `plain`, so the
 * way `address` composes that line decides what can be found. A suggestion carries only an id,
 * which `placeDetails` trades for the coordinates and address parts; `geocode` takes the same two
 * steps by itself. The list is only read: shops and bare cities are made as copies.
 */
import { plain } from '../text.ts';

interface Place {
  id: string;
  rua: string;
  numero?: string;
  bairro: string;
  cidade: string;
  estado: [sigla: string, nome: string];
  cep: string;
  lat: number;
  lng: number;
}

const sp: Place['estado'] = ['SP', 'São Paulo'];

/**
 * The order counts: `geocode` takes the first match, so a search for "São Paulo - SP" answers with
 * the coordinates of the first Rua Augusta.
 */
const places: Place[] = [
  {
    id: 'augusta',
    rua: 'Rua Augusta',
    bairro: 'Consolação',
    cidade: 'São Paulo',
    estado: sp,
    cep: '01304-000',
    lat: -23.5531,
    lng: -46.6531,
  },
  {
    id: 'augusta-1500',
    rua: 'Rua Augusta',
    numero: '1500',
    bairro: 'Consolação',
    cidade: 'São Paulo',
    estado: sp,
    cep: '01304-001',
    lat: -23.5558,
    lng: -46.6589,
  },
  {
    id: 'augusta-guarulhos',
    rua: 'Rua Augusta',
    bairro: 'Vila Augusta',
    cidade: 'Guarulhos',
    estado: sp,
    cep: '07023-070',
    lat: -23.4712,
    lng: -46.5376,
  },
  {
    id: 'se',
    rua: 'Praça da Sé',
    bairro: 'Sé',
    cidade: 'São Paulo',
    estado: sp,
    cep: '01001-000',
    lat: -23.5503,
    lng: -46.6339,
  },
  {
    id: 'paulista',
    rua: 'Avenida Paulista',
    numero: '1000',
    bairro: 'Bela Vista',
    cidade: 'São Paulo',
    estado: sp,
    cep: '01310-100',
    lat: -23.5653,
    lng: -46.6516,
  },
  {
    id: 'atlantica',
    rua: 'Avenida Atlântica',
    numero: '1702',
    bairro: 'Copacabana',
    cidade: 'Rio de Janeiro',
    estado: ['RJ', 'Rio de Janeiro'],
    cep: '22021-001',
    lat: -22.9671,
    lng: -43.1789,
  },
];

/**
 * What the map provider suggests for a text, five places at most: streets by name, or one place by its
 * postcode. Shops come first, unless `types` is "geocode".
 */
export function predictions(input: string, types?: string) {
  const text = plain(input);
  // The postcode must match in full, hyphen included, as in "01310-100". The check on `text`
  // matters because an empty string is included in every address, and a blank search would find
  // them all.
  const found = places.filter(
    (place) => place.cep === input.trim() || (text && plain(address(place)).includes(text)),
  );
  // Each shop keeps the id of its street, so choosing "Padaria Rua Augusta" leads to the details
  // of Rua Augusta itself.
  const shops = found.flatMap((place) =>
    ['Farmácia', 'Padaria', 'Hotel'].map((kind) => ({ ...place, rua: `${kind} ${place.rua}` })),
  );
  return [...(types === 'geocode' ? [] : shops), ...found].slice(0, 5).map((place) => {
    // Cuts at the first dash only: "Rua Augusta, 1500 - Consolação, São Paulo - SP, Brasil" gives
    // "Rua Augusta, 1500" and leaves the rest, joined again, as the second line.
    const [main = '', ...rest] = address(place).split(' - ');
    return {
      description: address(place),
      place_id: place.id,
      structured_formatting: { main_text: main, secondary_text: rest.join(' - ') },
    };
  });
}

/** The place at a street address or with the name of a city. Without either, the place nearest to a point. */
export function geocode({ address, lat, lng }: Record<string, string>) {
  // The squared distance in degrees: it serves to rank places, not to tell how far they are.
  const far = (place: Place) => (place.lat - Number(lat)) ** 2 + (place.lng - Number(lng)) ** 2;
  const city = places.find(
    ({ cidade, estado }) => address && plain(address) === plain(`${cidade} - ${estado[0]}`),
  );
  // With the street blank, `address` shortens to "São Paulo - SP, Brasil", and `details` drops the
  // empty components.
  if (city) return [details({ ...city, rua: '', numero: '', bairro: '', cep: '' })];
  const found = address
    ? predictions(address, 'geocode').map(({ place_id }) => place_id)
    : [...places].sort((one, other) => far(one) - far(other)).map(({ id }) => id);
  // One result at most, and an empty list when the address matches nothing.
  return found.slice(0, 1).map(placeDetails);
}

/** The details of a place, in the provider's shape. */
export function placeDetails(id: string) {
  const place = places.find((candidate) => candidate.id === id);
  return place && details(place);
}

function details(place: Place) {
  const component = (type: string, long_name: string, short_name = long_name) => ({
    types: [type],
    long_name,
    short_name,
  });
  const [sigla, nome] = place.estado;
  return {
    name: place.rua,
    formatted_address: address(place),
    geometry: { location: { lat: place.lat, lng: place.lng } },
    address_components: [
      ...(place.numero ? [component('street_number', place.numero)] : []),
      component('route', place.rua),
      component('sublocality_level_1', place.bairro),
      component('administrative_area_level_2', place.cidade),
      component('administrative_area_level_1', nome, sigla),
      component('postal_code', place.cep),
    ].filter(({ long_name }) => long_name),
  };
}

/**
 * An empty `rua` leaves out the number and district too, which is how a bare city gets its
 * address.
 */
function address({ rua, numero, bairro, cidade, estado }: Place): string {
  const street = rua && `${rua}${numero ? `, ${numero}` : ''} - ${bairro}, `;
  return `${street}${cidade} - ${estado[0]}, Brasil`;
}
