/*
 * Pins down the rules for calendar days: which texts name a day, what is shown in its place, and
 * how days and years are counted.
 */
import {
  diaDaSemana,
  diaOuTexto,
  diasEntre,
  ehMaiorDeIdade,
  formatarDia,
  hoje,
  idade,
  lerDia,
  somarDias,
} from './dia';

// Months in `new Date` count from 0, so 10 is November. A year needs four digits, and the dates
// that mean "none" give null like impossible ones.
it.each([
  ['05/03/2024', '2024-03-05'],
  [' 5.3.2024 ', '2024-03-05'],
  ['05032024', '2024-03-05'],
  ['20101225', '2010-12-25'],
  [new Date(2018, 10, 4), '2018-11-04'],
  ['29/02/2023', null],
  ['31/04/2024', null],
  ['05/03/24', null],
  ['amanhã', null],
  ['0001-01-01T00:00:00', null],
  ['01/01/0001', null],
  ['1900-01-01T00:00:00', null],
  ['31/12/9999', null],
  ['31/12/1999', '1999-12-31'],
  [20240305, '2024-03-05'],
  [new Date(NaN), null],
])('reads %j as %j', (valor, dia) => expect(lerDia(valor)).toBe(dia));

// A time is kept unless it is midnight, which only stands for the whole day.
it.each([
  ['2024-03-05T00:00:00', '05/03/2024'],
  ['NÃO HÁ', 'NÃO HÁ'],
  ['05/03/2024 10:35', '05/03/2024 10:35'],
  ['05/03/2024 00:00:00', '05/03/2024'],
  ['01/01/2024 a 31/12/2025', '01/01/2024 a 31/12/2025'],
  ['9999-12-31T00:00:00', ''],
  [null, ''],
])('shows %j, a day or words in its place, as %j', (valor, texto) =>
  expect(diaOuTexto(valor)).toBe(texto),
);

it('counts days, not hours', () => {
  // Daylight saving began at midnight of 4 November 2018, so this day had 23 hours.
  expect(somarDias('2018-11-03', 2)).toBe('2018-11-05');
  expect(diasEntre('2018-11-05', '2018-11-03')).toBe(-2);
  expect(diaDaSemana('2018-11-04')).toBe(0);
  expect(formatarDia('2018-11-04')).toBe('04/11/2018');
});

// The birthday itself completes the year: on 2026-03-05, somebody born on 2008-03-05 is 18.
it.each([
  ['2008-03-06', 17],
  ['2008-03-05', 18],
  ['2007-12-31', 18],
] as const)('counts the years since %s', (nascimento, anos) =>
  expect(idade(nascimento, '2026-03-05')).toBe(anos),
);

// The child is born on the day of the test, so the case doesn't age.
it.each([
  ['a child', hoje(), false],
  ['a grown-up', '05/03/1980', true],
  ['somebody of unknown age', undefined, true],
])("says whether %s has a grown-up's privacy", (_, nascimento, maior) =>
  expect(ehMaiorDeIdade(nascimento)).toBe(maior),
);
