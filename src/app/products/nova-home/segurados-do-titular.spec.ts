import { seguradosDaSaude } from './segurados-do-titular';

const segurado = (nome: string, tipo: string, contractNumber: string) => ({
  segurado: {
    codigo: `${contractNumber} ${nome}`,
    tipo,
    contractNumber,
    pessoa: { cpf: '', nome: `${nome} Reis` },
  },
});
const lista = [
  segurado('Rui', 'TITULAR', '1'),
  segurado('Lia', 'CÔNJUGE', '1'),
  segurado('Lia', 'TITULAR', '2'),
  segurado('Bia', 'FILHA', '2'),
  segurado('Caio', 'FILHO', '1'),
];

it.each([
  ['a wife with a plan of her own, not for her husband', 'Lia', ['1 Lia', '2 Lia', '2 Bia']],
  ['her husband for all on his plan', 'Rui', ['1 Rui', '1 Lia', '1 Caio']],
  ['a dependant for nobody', 'Caio', []],
])('opens registrations to %s', (_, nome, cartoes) => {
  expect(
    seguradosDaSaude(lista, { cpf: '1', nome: `${nome} Reis` }).map(({ numero }) => numero),
  ).toEqual(cartoes);
});
