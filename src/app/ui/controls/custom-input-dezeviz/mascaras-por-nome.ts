/*
 * Maps the mask names that pages write to masks; `undefined` in the type makes callers allow for
 * unknown names.
 */
import type { Mascara } from '#ui/controls/mascara/mascara';

export const mascarasPorNome: Record<string, Mascara | undefined> = {
  data: '99/99/9999',
  cpf: '999.999.999-99',
  cep: '99999-999',
  tel: 'ddd',
  decimal: '999.999.999,99',
  integer: { mask: '999.999.999', len: 10 },
  numCartao: '9999-9999-9999-9999',
  currency: 'currency',
  validadeCartao: '99/9999',
  cvv: '9999',
};
