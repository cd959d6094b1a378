/*
 * Checks both one-line forms of an address, the reading of a map place and the naming of states.
 * The methods are static and take plain objects, so no Angular test bed is needed.
 */
import { Endereco } from './endereco';

describe('Endereco', () => {
  it.each<[string, Endereco, string, string]>([
    [
      'a whole address',
      {
        logradouro: 'RUA DAS FLORES',
        numero: '12',
        bairro: 'centro',
        cep: '01001-000',
        cidade: 'são paulo',
        estado: 'sp',
      },
      'RUA DAS FLORES, 12, centro, são paulo - sp',
      'Rua Das Flores, 12, Centro, CEP: 01001-000, São Paulo - SP',
    ],
    [
      'one without district',
      { logradouro: 'Rua A', numero: '10', cidade: 'Recife', estado: 'PE' },
      'Rua A, 10, Recife - PE',
      'Rua A, 10, Recife - PE',
    ],
    ['a state alone', { estado: 'rj' }, 'rj', 'RJ'],
    ['nothing', {}, '', ''],
  ])('writes %s in one line', (_, endereco, texto, formatado) => {
    // `toString` leaves out the CEP and keeps the case, while `format` adds the CEP and fixes the
    // case. A missing part takes its separator with it, so "rj" alone stays "rj".
    expect(Endereco.toString(endereco)).toBe(texto);
    expect(Endereco.format(endereco)).toBe(formatado);
  });

  it('reads what a place has, and nothing from a broken one', () => {
    // Only the second place, without `address_components`, makes the reader warn; this swallows
    // that one warning.
    vi.spyOn(console, 'warn').mockReturnValueOnce();
    // The wanted type comes second, so a lookup that compared only the first entry of `types`
    // would find nothing.
    const parte = (type: string, long_name: string, short_name = long_name) => ({
      types: ['political', type],
      long_name,
      short_name,
    });
    const place = {
      address_components: [
        parte('route', 'Rua Augusta'),
        parte('administrative_area_level_1', 'São Paulo', 'SP'),
      ],
      geometry: { location: { lat: () => -23.5, lng: () => -46.6 } },
    } as google.maps.places.PlaceResult;

    expect(Endereco.getEnderecoDePlace(place, 'x')).toMatchObject({
      place_id: 'x',
      rua: 'Rua Augusta',
      numero: '',
      estado: 'SP',
      nomeEstado: 'São Paulo',
      latitude: -23.5,
    });
    // `toEqual` ignores undefined fields and the class, so an address with nothing but a null
    // `place_id` matches.
    expect(Endereco.getEnderecoDePlace({})).toEqual({ place_id: null });
  });

  it.each([
    ['sp', 'São Paulo'],
    ['XX', 'XX'],
  ])('names the state %s', (sigla, nome) => {
    expect(Endereco.getNomeEstado(sigla)).toBe(nome);
  });
});
