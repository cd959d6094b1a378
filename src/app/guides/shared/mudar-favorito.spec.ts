import { HttpErrorResponse } from '@angular/common/http';

import { mudarFavorito } from './mudar-favorito';

const falha = (status: number) => () => Promise.reject(new HttpErrorResponse({ status }));

it.each([
  ['is kept', () => Promise.resolve(), true, true],
  ['is refused', falha(422), false, false],
  ['may have arrived, and has', falha(0), true, true],
  ['may have arrived, and has not', falha(0), false, false],
])('the heart changes at the tap, and ends as it is when the change %s', async (...caso) => {
  const [, enviar, guardado, feito] = caso;
  const vistos: boolean[] = [];
  const mudanca = mudarFavorito({
    era: false,
    marcar: (sim) => vistos.push(sim),
    enviar,
    conferir: () => Promise.resolve(guardado),
  });
  expect(vistos).toEqual([true]);
  expect(
    await mudanca.then(
      () => true,
      () => false,
    ),
  ).toBe(feito);
  expect(vistos.at(-1)).toBe(feito);
});
