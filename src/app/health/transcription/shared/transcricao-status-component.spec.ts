import { badgeDaTranscricao } from './transcricao-status-component';

it.each([
  [' EM ABERTO ', true, 'Em Aberto', 'warning'],
  ['em  aberto', true, 'Indeterminado', undefined],
  [null, true, 'Indeterminado', undefined],
  ['Encerrado', true, 'Encerrado', 'success'],
  ['Encerrado', false, 'Encerrado', 'danger'],
])('shows the status %j (read by photo: %s)', (status, nova, texto, tipo) => {
  const { text, dezevizType } = badgeDaTranscricao(status, nova);
  expect([text, dezevizType]).toEqual([texto, tipo]);
});
