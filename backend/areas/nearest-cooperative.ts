/*
 * Finds cities by text and lists up to three cooperatives near a chosen one. The search returns
 * whole city records, whose codigo is what the second route expects in its path. The cooperatives
 * are made up on the fly from the cities and their positions in the list.
 */
import { ESTADOS } from '#core/models/estados';
import { type Area, Refusal } from '../api.ts';
import { cities } from '../content/cities.ts';
import { phoneNumber, pick } from '../content/network.ts';
import { kilometres } from '../search-index.ts';
import { plain } from '../text.ts';

const REACH_IN_KM = 400;
const areaCodes: Record<string, string> = { SP: '11', RJ: '21', MG: '31', PR: '41', DF: '61' };

/** Every city has a cooperative of its own. */
const nearestCooperative: Area = ({ get }) => {
  get('VestraMaisProxima/buscarcidades/:termo', ({ params }) =>
    cities.filter(({ nome, uf }) =>
      plain(`${nome} ${uf} ${ESTADOS[uf]}`).includes(plain(params.termo ?? '')),
    ),
  );

  get('VestraMaisProxima/buscarVestraProxima/:codigo', ({ params }) => {
    const from = cities.find(({ codigo }) => String(codigo) === params.codigo);
    if (!from) throw new Refusal('Cidade não encontrada.');
    // The index is taken before filtering and sorting, so a city keeps its address whichever city
    // is asked about: index 3 gives number 193 and, being odd, no url. The chosen city is itself a
    // candidate at distance zero, and 400 km exactly is already out of reach.
    return cities
      .map((city, index) => ({
        city,
        index,
        far: kilometres([from.latitude, from.longitude], [city.latitude, city.longitude]),
      }))
      .filter(({ far }) => far < REACH_IN_KM)
      .sort((one, other) => one.far - other.far)
      .slice(0, 3)
      .map(({ city, index }) => ({
        nome: `Vestra ${city.nome}`,
        url: index % 2 ? null : 'https://exemplo.com.br/rede-credenciada',
        endereco: {
          logradouro: pick(['Avenida Brasil', 'Rua XV de Novembro', 'Rua Tiradentes'], index),
          numero: String(100 + index * 31),
          bairro: 'Centro',
          cep: `${String(city.codigo).slice(0, 5)}-000`,
          contatos: [index, index + 40].map((line) => ({
            ddd: areaCodes[city.uf] ?? '81',
            numero: phoneNumber(line),
          })),
        },
      }));
  });
};
export default nearestCooperative;
