/*
 * Runs `aceito` on answers that all carry a notification: only a protocol turns it into a mere
 * warning.
 */
import { of } from 'rxjs';

import { aceito } from './envio';

it.each([
  ['a warning beside a protocol', { protocolo: { ans: '1' } }, 'accepted'],
  ["a warning beside the dental line's", { protocoloANS: '1' }, 'accepted'],
  ['a refusal beside a record without any', { protocolo: {} }, 'Um aviso.'],
  ['a refusal', null, 'Um aviso.'],
])('reads %s', async (_, data, esperado) => {
  const resposta = aceito(of({ data, hasNotifications: true, mensagem: 'Um aviso.' }));
  // Both outcomes become text, so one expectation covers success and failure.
  const fim = await resposta.then(
    () => 'accepted',
    ({ message }: Error) => message,
  );
  expect(fim).toBe(esperado);
});
