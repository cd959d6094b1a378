/*
 * Checks how raw provider and card data becomes what the member reads. The provider tests send one
 * place of care through prepararPrestador, then look at the cleaned address and the shared text.
 * The last test gives planosOdontoDoMembro several families and checks which cards remain, and in
 * what order.
 */
import type { EnderecoOdonto, PrestadorGuiaOdonto } from './guia-odonto-models';
import { planosOdontoDoMembro } from './home/planos-do-membro';
import { prepararPrestador, textoDoPrestadorOdonto } from './prestador-odonto';

function preparado(endereco: EnderecoOdonto): PrestadorGuiaOdonto {
  // One number without a hyphen and one with it: the shared text must add the hyphen only to the
  // first.
  const telefone = [
    { ddd: '11', numero: '35550100' },
    { ddd: '11', numero: '93555-0200' },
  ];
  return prepararPrestador({
    nome: 'ÉRICA LIMA',
    cpfCnpj: '1',
    locaisAtendimento: [{ endereco, telefone }],
  });
}

// The distance moves up to the next whole number, so '2.7' gives '3' and '0' gives '1'. In the
// last two streets the letters "cep" also stand inside a word, where they must stay.
it.each([
  [
    { logradouro: 'RUA A, 10 - CEP 01001-000', distancia: '2.7' },
    { logradouro: 'RUA A, 10', cep: '01001-000', distancia: '3' },
  ],
  [
    { logradouro: 'RUA CEPEDA, 5 cep 01001000', distancia: '0' },
    { logradouro: 'RUA CEPEDA, 5', cep: '01001000', distancia: '1' },
  ],
  [
    { logradouro: 'RUA DO PRINCEPE', cep: '2', distancia: '' },
    { logradouro: 'RUA DO PRINCEPE', cep: '2' },
  ],
])('tidies the address %j', (enviado, limpo) => {
  // toEqual ignores undefined keys, so the case with an empty distance passes without naming
  // distancia.
  expect(preparado(enviado).locaisAtendimento?.[0].endereco).toEqual(limpo);
});

it('shares the name, every phone and the address', () => {
  const prestador = preparado({
    logradouro: 'RUA A, 10 CEP 01001-000',
    bairro: 'SÉ',
    cidade: 'SÃO PAULO',
    uf: 'sp',
  });
  // The CEP cut out of the street comes back at the end, after the state in capitals.
  expect(textoDoPrestadorOdonto(prestador)).toBe(
    'Érica Lima, - (011) 3555-0100 - (011) 93555-0200 - Rua A, 10, Sé, São Paulo - SP 01001-000',
  );
});

it("offers each of the member's cards once, those that hold first, and not a twin's", () => {
  const dataNascimento = '1990-03-05T00:00:00';
  // Two products on each card, of which the first must win.
  const listaPlano = { plano: [{ nomeProduto: 'ODONTO UM' }, { nomeProduto: 'ODONTO DOIS' }] };
  const cartao = (numero: string, cpf?: string) => ({
    numero,
    nome: 'ANA LIMA',
    cpf,
    dataNascimento,
    listaPlano,
  });
  // Card '2' shares the name and birth date but has another CPF, so it is the twin's. Card '3' has
  // no CPF and a plan with just nome. Card '0' is listed first but cancelled, so it must end up
  // last.
  const familias = [
    { titular: { ...cartao('0', '111'), situacao: 'Cancelado' } },
    { titular: cartao('1', '111'), dependentes: [cartao('2', '222')] },
    { titular: { ...cartao('3'), listaPlano: { plano: [{ nome: 'ODONTO TRÊS' }] } } },
  ];
  // The same day as on the cards, but written day first and without a time; the name differs in
  // its capitals.
  const usuario = { cpf: '111', nome: 'Ana Lima', dataNascimento: '05/03/1990' };
  expect(planosOdontoDoMembro(familias, usuario)).toEqual([
    { carteiraNumero: '1', nomeProduto: 'Odonto Um', descricao: '1' },
    { carteiraNumero: '3', nomeProduto: 'Odonto Três', descricao: '3' },
    { carteiraNumero: '0', nomeProduto: 'Odonto Um', descricao: '0 · Cancelado' },
  ]);
});
