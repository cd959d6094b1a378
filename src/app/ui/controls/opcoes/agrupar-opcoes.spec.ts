/*
 * Checks the grouping through a helper that flattens each group to one string, "name: option,
 * option", so that a single comparison covers the groups, their order and the order inside them.
 */
import { groupItemsByInitial } from './agrupar-opcoes';

const agrupar = (opcoes: string[], destaques?: string[], prontoSocorro?: boolean) =>
  groupItemsByInitial(
    opcoes.map((option) => ({ option })),
    destaques,
    prontoSocorro,
  ).map(({ nome, opcoes }) => `${nome}: ${opcoes.map(({ option }) => String(option)).join(', ')}`);

it('groups by initials, in the order of the language', () => {
  // "Ácaros" gets a group of its own, because the initial keeps its accent; the collator then puts
  // "Á" right after "A".
  expect(agrupar(['Urologia', 'Ácaros', 'Angiologia', 'Acupuntura', 'Zoologia'])).toEqual([
    'A: Acupuntura, Angiologia',
    'Á: Ácaros',
    'U: Urologia',
    'Z: Zoologia',
  ]);
});

it('puts what is featured first, in the order in which it was named', () => {
  const opcoes = ['Pediatria', 'Medicina de Família', 'Cardiologia', 'Clínica médica'];
  expect(agrupar(opcoes, ['Família', 'Clínica Médica', 'Pediatria'])).toEqual([
    'Destaques: Medicina de Família, Clínica médica, Pediatria',
    'C: Cardiologia',
  ]);
});

it('features first aid in an emergency, and all of it before the rest', () => {
  const opcoes = ['Cardiologia', 'Pronto Socorro Adulto', 'Todos os prontos atendimentos'];
  // "Cardiologia" lands under its letter although it was named: `prontoSocorro` replaces the
  // featured words instead of adding to them.
  expect(agrupar(opcoes, ['Cardiologia'], true)).toEqual([
    'Destaques: Todos os prontos atendimentos, Pronto Socorro Adulto',
    'C: Cardiologia',
  ]);
});
