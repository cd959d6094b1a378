/**
 * Holds Brazilian states, a choice of countries and a small postcode directory. The first two are
 * written as compact text and cut into objects once, when the module loads. This works because the
 * codes have a fixed width and a comma with white space after it separates entries, even across
 * line breaks. Names may therefore contain spaces but no comma followed by a space.
 */
export const states = `AC Acre, AL Alagoas, AP Amapá, AM Amazonas, BA Bahia, CE Ceará,
  DF Distrito Federal, ES Espírito Santo, GO Goiás, MA Maranhão, MT Mato Grosso,
  MS Mato Grosso do Sul, MG Minas Gerais, PA Pará, PB Paraíba, PR Paraná, PE Pernambuco, PI Piauí,
  RJ Rio de Janeiro, RN Rio Grande do Norte, RS Rio Grande do Sul, RO Rondônia, RR Roraima,
  SC Santa Catarina, SP São Paulo, SE Sergipe, TO Tocantins`
  .split(/,\s+/)
  .map((state) => ({ sigla: state.slice(0, 2), nome: state.slice(3) }));

/**
 * The cuts are by position: in 'US USA Estados Unidos' the first code is at 0 to 1, the second at
 * 3 to 5, and the name starts at 7.
 */
export const countries = `BR BRA Brasil, DE DEU Alemanha, AR ARG Argentina, CA CAN Canadá,
  CL CHL Chile, CN CHN China, CO COL Colômbia, ES ESP Espanha, US USA Estados Unidos, FR FRA França,
  IT ITA Itália, JP JPN Japão, MX MEX México, PY PRY Paraguai, PT PRT Portugal, GB GBR Reino Unido,
  CH CHE Suíça, UY URY Uruguai`
  .split(/,\s+/)
  .map((country) => ({
    iso2: country.slice(0, 2),
    iso3: country.slice(3, 6),
    pais: country.slice(7),
  }));

/** Each street stands for all postcodes that begin like this. The longest beginnings come first. */
const streets = [
  ['01310', 'Avenida Paulista', 'Bela Vista', 'São Paulo', '3550308', 'SP'],
  ['01', 'Rua Augusta', 'Consolação', 'São Paulo', '3550308', 'SP'],
  ['0', 'Rua Domingos de Morais', 'Vila Mariana', 'São Paulo', '3550308', 'SP'],
  ['1', 'Rua Barão de Jaguara', 'Centro', 'Campinas', '3509502', 'SP'],
  ['2', 'Rua Voluntários da Pátria', 'Botafogo', 'Rio de Janeiro', '3304557', 'RJ'],
  ['3', 'Avenida Afonso Pena', 'Centro', 'Belo Horizonte', '3106200', 'MG'],
  ['8', 'Rua XV de Novembro', 'Centro', 'Curitiba', '4106902', 'PR'],
] as const;

/** Null for an unknown postcode, such as 99999-999 and 00000-000. */
export function addressOf(cep = '') {
  // Needs eight digits without a hyphen, so 01310-100 is not found while 01310100 is. The first
  // match wins, which is why the longer beginnings must stay on top: 01310100 gets the street for
  // 01310, 01415000 the one for 01, and 04010100 the one for 0. A postcode that begins with 4, 5,
  // 6, 7 or 9 matches none.
  const street = /^(?!00)\d{8}$/.test(cep) && streets.find(([start]) => cep.startsWith(start));
  if (!street) return null;
  const [, logradouro, bairro, municipio, codigoIbgeMunicipio, uf] = street;
  // The first word, 'Rua' or 'Avenida', is given as the type, while `logradouro` keeps the full
  // name with that word in it.
  const [tipoLogradouro] = logradouro.split(' ');
  return { cep, tipoLogradouro, logradouro, bairro, municipio, codigoIbgeMunicipio, uf };
}
