/*
 * Checks how a policy is cut into plain text and foldable items, also where the text only
 * resembles the tags. `item` writes the markup and `lido` what must be read from it, tied by the
 * same number.
 */
import { separarPolitica } from './separar-politica';

const item = (n: number) =>
  `<collapse><titulo>Título ${n}</titulo><detalhe><p>Detalhe ${n}</p></detalhe></collapse>`;
const lido = (n: number) => ({ titulo: `Título ${n}`, detalhe: `<p>Detalhe ${n}</p>` });
const texto = (texto: string) => ({ tipo: 'texto', texto });

// The line breaks around the items make no blocks: the one before the first item is blank, and
// what follows `</detalhe>` is not read.
it.each<[string, object[]]>([
  ['<p>Tudo</p>', [texto('<p>Tudo</p>')]],
  // The word "collapse" counts only as a tag.
  [
    '<table style="border-collapse: collapse">',
    [texto('<table style="border-collapse: collapse">')],
  ],
  ['The roof collapses.', [texto('The roof collapses.')]],
  [
    `Antes<collapses>\n${item(1)}\n${item(2)}</collapses>Depois`,
    [texto('Antes'), { tipo: 'collapse', itens: [lido(1), lido(2)] }, texto('Depois')],
  ],
  [item(1), [{ tipo: 'collapse', itens: [lido(1)] }]],
  [`Leia: ${item(1)}`, [texto('Leia: '), { tipo: 'collapse', itens: [lido(1)] }]],
])('finds the pieces of %j', (politica, blocos) => {
  expect(separarPolitica(politica)).toEqual(blocos);
});
