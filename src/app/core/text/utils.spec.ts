import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';

import { AccentFold } from './accent-fold';
import { DataUtils } from './data-utils';
import { dayjs, lerData } from './dayjs';
import { extractBracketId } from './extract-bracket-id';
import { hasRequiredField } from './has-required-field';
import { InfiniteScroll } from './infinite-scroll';
import { md5 } from './md5';
import { StringUtils } from './string-utils';
import { compararTextos } from './texto';

it.each([
  ['MMM', 'mar'],
  ['fullDate', '5 de março de 2024'],
  ['yy', '24'],
  ['semana', ''],
])('writes a date as %s', (formato, texto) =>
  expect(DataUtils.retornarDataEmFormato('2024-03-05', formato)).toBe(texto),
);

it.each([
  [DataUtils.retornarDataEmFormato('2024-13-05', 'MMM'), ''],
  [DataUtils.retornarDataEmFormato('202403', 'mesPeriodoAbreviado'), 'mar/2024'],
  [
    DataUtils.retornarDataEmFormato('2024-03-05T14:05:00Z', 'fullDateTime'),
    '05 de março de 2024 às 14:05',
  ],
  [DataUtils.dataToDiaSemanal('2024-03-05'), 'TER'],
  [DataUtils.dataToDiaSemanal('amanhã'), '--'],
  [DataUtils.SegundosToHorario(3725), '1:02'],
  [DataUtils.SegundosToHorarioDoisDigitos(0), '00:00'],
  [DataUtils.MinutosToHorario(0), '0:00'],
  [DataUtils.MinutosToHorario(125), '02:05'],
  [DataUtils.horarioToSegundos('01:02'), 3720],
  [DataUtils.formatarPeriodo('2024-03-10', '2024-03-12'), '10 a 12 de março'],
  [DataUtils.formatarPeriodo('2024-03-10T22:00', '2024-03-11T08:00'), '10 e 11 de março'],
  [DataUtils.formatarPeriodo('2024-03-31', '2024-04-02'), '31 de março a 02 de abril'],
  [DataUtils.formatarPeriodo('2024-03-10', '2024-03-10'), '10 de março'],
  [DataUtils.formatarPeriodo('2027-01-17T00:00:00Z', '2027-01-18T00:00:00Z'), '17 e 18 de janeiro'],
  [DataUtils.formatarPeriodo(null), null],
  [StringUtils.toTitleCase('ÉRICA DE SÃO JOSÉ (água)'), 'Érica De São José (Água)'],
  [StringUtils.toTitleCase(40301630), '40301630'],
  [StringUtils.inicial(' érica'), 'É'],
  [StringUtils.inicial(null), ''],
  [dayjs('0001-01-01T00:00:00').isValid(), false],
  [lerData(undefined).isValid(), false],
  [lerData('05/03/2024 14:05').format('D MMM HH:mm'), '5 mar 14:05'],
  [lerData('202403').format('MMMM'), 'março'],
  [lerData('2024-03-05').isSame('2024-03-05T00:00:00Z'), true],
  [`até ${dayjs('amanhã').format('DD/MM')}`, 'até '],
  [
    StringUtils.truncar('A'.repeat(20) + 'B'.repeat(21), 40),
    'a'.repeat(18) + '...' + 'b'.repeat(19),
  ],
  [StringUtils.truncar('A'.repeat(40), 40), 'A'.repeat(40)],
  [extractBracketId('![Foto] [abc123]'), 'abc123'],
  [extractBracketId('![Foto]'), ''],
  [md5('São Paulo'), 'ea76c0ae9dd817eb448fd1b3db6253bb'],
])('%# gives %j', (resultado, esperado) => expect(resultado).toBe(esperado));

it('orders a list in which one text is missing and one is a number', () => {
  expect(['b', null, 'Á', 7, undefined].sort(compararTextos)).toEqual([
    null,
    7,
    'Á',
    'b',
    undefined,
  ]);
});

describe('AccentFold', () => {
  const accentFold = new AccentFold();

  it.each([
    ['São Paulo', 'sao', '<b>São</b> Paulo'],
    ['a < b, A > b', 'a', '<b>a</b> &lt; b, <b>A</b> &gt; b'],
    ['Exame (A*)', '(a*', 'Exame <b>(A*</b>)'],
    ['<img onerror=x>', '', '&lt;img onerror=x&gt;'],
  ])('marks in %s the term %s', (texto, termo, html) =>
    expect(accentFold.destacaParaHTML(texto, termo)).toBe(html),
  );

  it('leaves nothing of a term without letters', () => {
    expect(accentFold.tiraCaracterEspecial('?!')).toBe('');
    expect(accentFold.tiraCaracterEspecial('Carência (pré-parto)')).toBe('Carencia pre parto');
  });
});

it('finds a required field at any depth', () => {
  const form = (campo: FormControl) => new FormGroup({ lista: new FormArray([campo]) });
  expect(
    hasRequiredField(form(new FormControl('x', [Validators.email, Validators.required]))),
  ).toBe(true);
  expect(hasRequiredField(form(new FormControl('', Validators.email)))).toBe(false);
});

it('asks for more near the end, while it is on', () => {
  const medida = (propriedades: object) =>
    Object.assign(new EventTarget(), propriedades) as HTMLElement;
  const wrapper = medida({ scrollTop: 350, clientHeight: 600 });
  const callback = vi.fn();
  const scroll = new InfiniteScroll(wrapper, medida({ offsetHeight: 1000 })).onScroll(callback);
  wrapper.dispatchEvent(new Event('scroll'));
  expect(callback).not.toHaveBeenCalled();

  wrapper.scrollTop = 351;
  wrapper.dispatchEvent(new Event('scroll'));
  scroll.enable(false);
  wrapper.dispatchEvent(new Event('scroll'));
  expect(callback).toHaveBeenCalledOnce();
});
