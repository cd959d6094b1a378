import { dayjs } from '#core/text/dayjs';
import { semanaDe } from './aniversariantes/aniversariante-service';
import { termoDoIndice } from './codigos/cid-tuss-service';
import { erroDoPeriodo } from './previa/previa-producao-service';
import { faixaDeAcertos } from './quiz/quiz';
import { alturaDasBarras } from './shared/altura-das-barras';
import { emReais } from './shared/reais-pipe';

it.each([
  ['', ''],
  ['A0', 'A0*'],
  ['AB1', 'AB1*'],
  ['A', 'A~'],
  ['ABC1', 'ABC1~'],
  ['dor (', 'dor~'],
])('searches the code tables for "%s" as "%s"', (texto, termo) => {
  expect(termoDoIndice(texto)).toBe(termo);
});

it.each([
  [4, 4, 'cem'],
  [4, 3, 'setenta-e-cinco'],
  [4, 2, 'cinquenta'],
  [3, 1, 'vinte-e-cinco'],
  [4, 0, 'zero'],
  [0, 0, 'cem'],
])('grades a quiz of %i questions with %i right', (perguntas, acertos, tipo) => {
  expect(faixaDeAcertos(perguntas, acertos).tipo).toBe(tipo);
});

it.each([
  ['', '', /^ok/],
  ['01/01/2024', '01/02/2024', /^ok/],
  ['01/01/2024', '02/02/2024', /31 dias/],
  ['01/01/2024', '', /Preencha/],
  ['02/01/2024', '01/01/2024', /deve ser anterior/],
  ['01/01/2999', '02/01/2999', /data atual/],
])('checks the period from "%s" to "%s"', (dtIni, dtFim, erro) => {
  expect(erroDoPeriodo({ dtIni, dtFim, tipoAtendimento: [] }) ?? 'ok').toMatch(erro);
});

it.each([
  ['2024-04-10', '7 a 14 de abril'],
  ['2024-12-31', '29 de dezembro a 5 de janeiro'],
])('names the week of %s', (dia, nome) => {
  expect(semanaDe(dayjs(dia)).nome).toBe(nome);
});

it.each([
  { valores: ['100,00', '50,00', ''], alturas: [1, 0.5, 0] },
  { valores: [200, -50], alturas: [1, 0] },
  { valores: [-50, -250], alturas: [0, 0] },
])('draws $valores as bars of $alturas', ({ valores, alturas }) => {
  expect(alturaDasBarras(valores)).toEqual(alturas);
});

it.each([
  ['1.234,5', 'R$\u00a01.234,50'],
  ['1234.5', 'R$\u00a01.234,50'],
  [10.1234, 'R$\u00a010,123'],
  [undefined, '--'],
])('writes the amount %s', (valor, texto) => {
  expect(emReais(valor)).toBe(texto);
});
