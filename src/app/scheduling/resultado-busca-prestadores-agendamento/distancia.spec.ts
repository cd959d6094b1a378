import { TipoOrdenacao } from './tipo-ordenacao';
import { dentroDoRaio } from './distancia';

const profissionais = ['12,5', '100,2', '150', '', '3', '7,25'].map(
  (desDistancia, codProfissional) => ({
    codProfissional,
    desNomeProfissional: '',
    numConselho: '',
    listaLocais: [{ desDistancia }],
  }),
);

it.each([
  [TipoOrdenacao.DATA, ['12,5', '', '3', '7,25']],
  [TipoOrdenacao.DISTANCIA, ['3', '7,25', '12,5', '']],
])('keeps those within reach, in order %i', (ordem, distancias) => {
  const proximos = dentroDoRaio(profissionais, 100, ordem);
  expect(proximos.map(({ listaLocais }) => listaLocais?.[0].desDistancia)).toEqual(distancias);
});
