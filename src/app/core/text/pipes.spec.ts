import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import { CarteiraPipe } from './carteira-pipe';
import { CensuraPipe } from './censura-pipe';
import { CnpjPipe } from './cnpj-pipe';
import { CodigoAnsPipe } from './codigo-ans-pipe';
import { CurrencyFormatPipe } from './currency-format-pipe';
import { DataMomentPipe } from './data-moment-pipe';
import { DataPipe } from './data-pipe';
import { IllustrationSymbolPipe } from './illustration-symbol-pipe';
import { LigacaoPipe } from './ligacao-pipe';
import { NoContentPipe } from './no-content-pipe';
import { NoUnderlinePipe } from './no-underline-pipe';
import { NumeroCartaoPipe } from './numero-cartao-pipe';
import { QuandoPipe } from './quando-pipe';
import { SafePipe, type TipoSeguro } from './safe-pipe';
import { TelefonePipe } from './telefone-pipe';
import { TitleCasePipe } from './title-case-pipe';
import { WritenDatePipe } from './writen-date-pipe';

const DEZESSETE = '12345678901234567';

it.each([
  [new TelefonePipe(), ['11987654321'], '(11) 98765-4321'],
  [new TelefonePipe(), ['5511987654321'], '(11) 98765-4321'],
  [new TelefonePipe(), ['(11)3333'], '(11)3333'],
  [new LigacaoPipe(), ['(11) 98765-4321'], '+5511987654321'],
  [new LigacaoPipe(), ['011 3555-1200'], '+551135551200'],
  [new LigacaoPipe(), ['+1 555 123 4567'], '+15551234567'],
  [new LigacaoPipe(), ['0300 123 4567'], '03001234567'],
  [new LigacaoPipe(), ['3333-4444'], '33334444'],
  [new NumeroCartaoPipe(), [DEZESSETE], '1 234 5678 90123456-7'],
  [new NumeroCartaoPipe(), [DEZESSETE, 'odonto'], '123 4567890 123456 7'],
  [new NumeroCartaoPipe(), [DEZESSETE, 'vida'], '1234 5678 9012 34567'],
  [new NumeroCartaoPipe(), [DEZESSETE, 'singular'], '1 234 567890123456 7'],
  [new NumeroCartaoPipe(), [123456789012, 'saude'], '0 000 0123 45678901-2'],
  [new NumeroCartaoPipe(), ['1234567890123456', 'odonto'], '1234567890123456'],
  [new TitleCasePipe(), ["ANA D'ÁVILA O'BRIEN"], "Ana D'Ávila O'Brien"],
  [new TitleCasePipe(), ['SEGUNDA-FEIRA'], 'Segunda-feira'],
  [new CarteiraPipe(), [12345], '1 234 5 '],
  [new CnpjPipe(), ['11222333000181'], '11.222.333/0001-81'],
  [new CodigoAnsPipe(), ['123456'], '12.345-6'],
  [new CensuraPipe(), ['123456', 0, 3], '***456'],
  [new CurrencyFormatPipe(), ['1.234,56'], '1.234,56'],
  [new CurrencyFormatPipe(), [1234.5, 'BRL', true], 'R$\u00a01.234,50'],
  [new CurrencyFormatPipe(), ['1.2345'], '1,235'],
  [new CurrencyFormatPipe(), [0, 'BRL', true], 'R$ 0,00'],
  [new CurrencyFormatPipe(), ['a combinar'], 'a combinar'],
  [new CurrencyFormatPipe(), [null, 'BRL', true], '--'],
  [new DataPipe(), ['2024-03-05T10:00:00'], '05/03/2024'],
  [new DataPipe(), ['05/03/2024'], '05/03/2024'],
  [new DataPipe(), [new Date(2024, 2, 5), 'ddd'], 'TER'],
  [new DataPipe(), [null, 'y', '-'], '-'],
  [new DataPipe(), ['0001-01-01T00:00:00', 'shortDate', '-'], '-'],
  [new DataPipe(), [202701, 'mesPeriodo'], 'janeiro/2027'],
  [new DataMomentPipe(), ['2024-03-05T10:00:00', 'D [de] MMMM'], '5 de março'],
  [new DataMomentPipe(), ['2027-01-01T00:00:00Z'], '01/01/2027'],
  [new DataMomentPipe(), ['05/03/2024'], '05/03/2024'],
  [new DataMomentPipe(), ['2024-03-05', 'D MMM( [de] YYYY), HH[h]'], '5 mar de 2024, 00h'],
  [new DataMomentPipe(), [new Date(), '[hoje](/YYYY)'], 'hoje'],
  [new DataMomentPipe(), ['2024-03-05T10:00:00', 'DD/MM', 'YYYY-MM-DD'], '05/03'],
  [new DataMomentPipe(), ['31/02/2024', 'DD/MM', 'DD/MM/YYYY'], ''],
  [new DataMomentPipe(), ['amanhã'], ''],
  [new DataMomentPipe(), ['0001-01-01T00:00:00'], ''],
  [new WritenDatePipe(), ['2024-03-04T14:05:00'], 'Segunda, 04 de março de 2024 - 14:05'],
  [new NoContentPipe(), ['   '], '--'],
  [new NoUnderlinePipe(), ['A_B_C'], 'A B_C'],
] as [
  { constructor: { name: string }; transform: (...valores: never[]) => unknown },
  unknown[],
  string,
][])('%# writes a value as its pipe says', (pipe, valores, texto) =>
  expect(pipe.transform(...(valores as never[]))).toBe(texto),
);

it('tells days near today as people do', () => {
  vi.useFakeTimers({ now: new Date(2024, 2, 6, 12) });
  const pipe = TestBed.runInInjectionContext(() => new QuandoPipe());
  const momentos = [
    '2024-03-06 14:05:00',
    '05/03/2024 09:00:00',
    '2024-03-06T02:30:00Z',
    '2024-03-03T09:00',
    '2024-03-01T09:00:00.000-03:00',
    '2024-02-28T09:00',
    '2024-03-07',
    '2024-03-11T18:00',
    'logo',
    null,
  ];
  expect(momentos.map((momento) => pipe.transform(momento))).toEqual([
    'Hoje às 14:05',
    'Ontem às 09:00',
    'Ontem às 23:30',
    'Último domingo às 09:00',
    'Última sexta-feira às 09:00',
    '28/02/2024',
    'Amanhã às 00:00',
    'segunda-feira às 18:00',
    '',
    '',
  ]);
  vi.useRealTimers();
});

it('says of what has stayed in view overnight that it was yesterday', async () => {
  vi.useFakeTimers({ now: new Date(2026, 11, 31, 23, 55), toFake: ['Date'] });
  @Component({ imports: [QuandoPipe], template: `{{ '2026-12-31T14:05' | quando }}` })
  class Mensagem {}
  const mensagem = TestBed.createComponent(Mensagem);
  await mensagem.whenStable();
  expect(mensagem.nativeElement.textContent).toBe('Hoje às 14:05');

  vi.setSystemTime(new Date(2027, 0, 1, 8));
  document.dispatchEvent(new Event('visibilitychange'));
  await mensagem.whenStable();
  expect(mensagem.nativeElement.textContent).toBe('Ontem às 14:05');
  vi.useRealTimers();
});

it.each([
  ['dezeviz', undefined, 'dezeviz'],
  ['odonto', undefined, 'root'],
  ['singular', 'faculdadevestra', 'faculdadevestra'],
])('finds an illustration of the look %s', (theme, pedido, pasta) => {
  environment.theme = theme;
  expect(new IllustrationSymbolPipe().transform('success', 'lg', pedido)).toBe(
    `/assets/svgs/illustration-symbols/${pasta}/success-large.svg`,
  );
});

describe('SafePipe', () => {
  const mostrar = (valor: string, tipo: TipoSeguro) =>
    String(TestBed.runInInjectionContext(() => new SafePipe()).transform(valor, tipo));

  it.each<[string, TipoSeguro, string]>([
    ['<b onclick="x()" style="color: red">a</b>', 'html', '<b style="color: red">a</b>'],
    [' java\nscript:alert(1)', 'resourceUrl', 'about:blank'],
    ['https://vestra.example/a?b=javascript:', 'url', 'https://vestra.example/a?b=javascript:'],
  ])('trusts %s as %s once nothing in it can run', (valor, tipo, resultado) =>
    expect(mostrar(valor, tipo)).toContain(`: ${resultado} (`),
  );

  it('refuses any other kind', () =>
    expect(() => mostrar('', 'css' as TipoSeguro)).toThrow('Invalid safe type specified: css'));
});
