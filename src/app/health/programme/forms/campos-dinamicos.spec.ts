/*
 * Takes one question of each kind from the back end's form to the items that are sent. A row names
 * the question type, the answer, and the option codes and texts expected for it.
 */
import { type ValorDoCampo, gruposDoFormulario, itensDaResposta } from './campos-dinamicos';

const listaOpcao = [11, 12, 13].map((codigo) => ({ codigo, nome: `Opção ${codigo}` }));

it.each<[string, ValorDoCampo | undefined, [number, string][]]>([
  ['RB', undefined, []],
  ['CB', [12], [[12, '']]],
  [
    'CL',
    [13, 11],
    [
      [11, ''],
      [13, ''],
    ],
  ],
  ['DD', 'Opção 12', [[40, 'Opção 12']]],
  ['TB', undefined, [[11, '']]],
  ['MA', '03/2024', [[11, '2024-03']]],
  ['MA', undefined, [[11, '']]],
  ['XX', 'texto', []],
])('sends a %s question answered with %j', (tipo, valor, itens) => {
  // The question's code 40 lies outside the option codes 11 to 13, so the result shows which of
  // the two was sent.
  const listaPergunta = [{ codigo: 40, nome: 'Pergunta', tipo, obrigatorio: true, listaOpcao }];
  const vazios = [{ listaPergunta: null }, { listaPergunta: [] }];
  const campos = gruposDoFormulario({
    codigo: 1,
    listaGrupo: [...vazios, { listaPergunta }],
  }).flat();
  expect(campos.flatMap((campo) => itensDaResposta(campo, valor))).toEqual(
    itens.map(([codigoOpcao, texto]) => ({ codigoOpcao, texto })),
  );
});
