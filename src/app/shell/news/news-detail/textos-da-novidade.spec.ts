import { converteTexto, dataPorExtenso, horarioDoEvento } from './textos-da-novidade';

it.each([
  ['2026-03-05T09:00:00', '2026-03-05T11:30:00', '05 de março de 2026, das 09:00 às 11:30'],
  [
    '2026-03-31T19:30:00',
    '2026-04-01T02:00:00',
    '31 de março de 2026 às 19:30 - 01 de abril de 2026 às 02:00',
  ],
  ['2026-03-05T09:00:00', null, '05 de março de 2026 às 09:00'],
  [null, null, ''],
])('writes when an event from %s to %s is', (dataInicioEvento, dataFimEvento, texto) => {
  expect(horarioDoEvento({ dataInicioEvento, dataFimEvento })).toBe(texto);
});

it('shows no date that is none', () => {
  expect([dataPorExtenso('2026-03-05T23:59:00'), dataPorExtenso('breve')]).toEqual([
    '05 de março de 2026',
    '',
  ]);
});

it('shares the words of a description, line by line, and nothing of its markup', () => {
  const html =
    '<h3>Press&atilde;o</h3>\n  <p>Abaixo de 12 &lt; 14,<br>m&eacute;dia &amp; m&aacute;xima</p><ul><li>Me&ccedil;a</li><li>Anote</li></ul><style>p{}</style>';
  expect(converteTexto(html)).toBe('Pressão\nAbaixo de 12 < 14,\nmédia & máxima\nMeça\nAnote');
});
