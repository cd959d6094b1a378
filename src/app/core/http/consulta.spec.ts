/*
 * Checks how `itensNaTela` merges a reloaded list into the one on the screen, order included, when
 * `falta` says that a part is missing and when it doesn't.
 */
import { type Resource, signal } from '@angular/core';

import { itensNaTela } from './consulta';
import type { Juntos } from './dados-da-resposta';

interface Plano {
  option?: string;
  numero: string;
  numeros?: string[];
  cpfTitular?: string;
  emAtraso?: boolean;
}

const meu = { numero: '1', numeros: ['1', '4'], cpfTitular: '52998224725', emAtraso: true };
const daMae = { numero: '2' };
const meuPago = { ...meu, emAtraso: false };
/**
 * Card 4 is among the `numeros` of `meu`, so the merge keeps number 1 and the holder but takes the
 * new `emAtraso`: the result equals `meuPago`.
 */
const meuSemTitular = { numero: '4', numeros: ['4'], emAtraso: false };
const meuNovo = { numero: '3' };
const vida = ['2', '4'].map((numero) => ({ option: 'vida', numero }));

it.each<[string, Juntos<Plano>, Plano[]]>([
  ['keeps what is missing', { itens: [meu], falta: true }, [daMae, meu]],
  ['shows what was read anew', { itens: [meuPago], falta: true }, [daMae, meuPago]],
  [
    'knows a contract by any of its cards, and still knows its holder',
    { itens: [meuSemTitular], falta: true },
    [daMae, meuPago],
  ],
  ['tells lines apart', { itens: vida, falta: true }, [daMae, meu, ...vida]],
  ['adds what is new', { itens: [meuNovo, meu], falta: true }, [daMae, meu, meuNovo]],
  ['drops what is gone', { itens: [meuPago], falta: false }, [meuPago]],
])('a joined list that loads again %s', (_, depois, naTela) => {
  const value = signal<Juntos<Plano>>({ itens: [daMae, meu], falta: false });
  const itens = itensNaTela({ value, hasValue: () => true } as unknown as Resource<Juntos<Plano>>);
  // A linked signal computes only when read. Without this first read there would be no earlier
  // list to merge with.
  itens();
  value.set(depois);
  expect(itens()).toEqual(naTela);
});
