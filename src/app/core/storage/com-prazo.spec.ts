/*
 * Checks that a time limit lets an answer win over the timeout after the page was blocked, and
 * otherwise rejects.
 */
import { SemResposta, comPrazo } from './com-prazo';

const depois = (ms: number) => new Promise((pronto) => setTimeout(pronto, ms));

it('still reads an answer that has come while the page itself was busy', async () => {
  const resposta = comPrazo(
    depois(1)
      .then(() => depois(1))
      .then(() => 'lido'),
    40,
  );
  // Blocks the event loop for 60 ms, past the limit of 40. The limit runs as four chained timers
  // of 10 ms, so both 1 ms steps still finish between them.
  const fim = performance.now() + 60;
  while (performance.now() < fim);
  expect(await resposta).toBe('lido');
});

it('fails after the time limit', async () => {
  await expect(comPrazo(new Promise(() => undefined), 40)).rejects.toThrow(SemResposta);
});
