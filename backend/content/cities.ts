/**
 * Lists cities with their state and coordinates, and derives the list of states from them. Rows
 * become City objects by position, and the states are the distinct uf values in the order in which
 * they first occur.
 */
export interface City {
  codigo: number;
  nome: string;
  uf: string;
  /**
   * Degrees, negative south of the equator; only Macapá and Boa Vista lie north of it.
   */
  latitude: number;
  longitude: number;
}

/**
 * Sorted by state, then by name. The order of states comes from here, so a city put out of place
 * could move its state. Latitude comes before longitude, and the compiler can't notice if they are
 * swapped.
 */
const rows: [codigo: number, nome: string, uf: string, latitude: number, longitude: number][] = [
  [1200401, 'Rio Branco', 'AC', -9.97, -67.81],
  [2704302, 'Maceió', 'AL', -9.67, -35.74],
  [1302603, 'Manaus', 'AM', -3.12, -60.02],
  [1600303, 'Macapá', 'AP', 0.03, -51.07],
  [2927408, 'Salvador', 'BA', -12.97, -38.5],
  [2304400, 'Fortaleza', 'CE', -3.73, -38.53],
  [5300108, 'Brasília', 'DF', -15.79, -47.88],
  [3205309, 'Vitória', 'ES', -20.32, -40.34],
  [5208707, 'Goiânia', 'GO', -16.69, -49.26],
  [2111300, 'São Luís', 'MA', -2.53, -44.3],
  [3106200, 'Belo Horizonte', 'MG', -19.92, -43.94],
  [3170206, 'Uberlândia', 'MG', -18.91, -48.28],
  [5002704, 'Campo Grande', 'MS', -20.47, -54.62],
  [5103403, 'Cuiabá', 'MT', -15.6, -56.1],
  [1501402, 'Belém', 'PA', -1.46, -48.5],
  [2507507, 'João Pessoa', 'PB', -7.12, -34.86],
  [2611606, 'Recife', 'PE', -8.05, -34.88],
  [2211001, 'Teresina', 'PI', -5.09, -42.8],
  [4106902, 'Curitiba', 'PR', -25.43, -49.27],
  [3303302, 'Niterói', 'RJ', -22.88, -43.1],
  [3304557, 'Rio de Janeiro', 'RJ', -22.91, -43.17],
  [2408102, 'Natal', 'RN', -5.79, -35.21],
  [1100205, 'Porto Velho', 'RO', -8.76, -63.9],
  [1400100, 'Boa Vista', 'RR', 2.82, -60.67],
  [4314902, 'Porto Alegre', 'RS', -30.03, -51.23],
  [4205407, 'Florianópolis', 'SC', -27.6, -48.55],
  [2800308, 'Aracaju', 'SE', -10.91, -37.07],
  [3509502, 'Campinas', 'SP', -22.91, -47.06],
  [3518800, 'Guarulhos', 'SP', -23.45, -46.53],
  [3548500, 'Santos', 'SP', -23.96, -46.33],
  [3550308, 'São Paulo', 'SP', -23.55, -46.63],
  [1721000, 'Palmas', 'TO', -10.18, -48.33],
];

export const cities = rows.map(([codigo, nome, uf, latitude, longitude]): City => ({
  codigo,
  nome,
  uf,
  latitude,
  longitude,
}));

/** The two letters of each state. */
export const states = [...new Set(cities.map(({ uf }) => uf))];
