import { descreverMembro, ehMenor } from './familia';

it.each([
  ['2999-03-05T00:00:00', true, 'Filha menor de 18 anos'],
  ['2008-03-05T00:00:00', false, 'Filha maior de 18 anos'],
  [null, false, 'Filha'],
])('takes nobody for a minor who is not known to be one: %s', (comeOfAge, menor, descricao) => {
  const membro = { type: 'FILHA', comeOfAge } as Parameters<typeof descreverMembro>[0];
  expect(ehMenor(membro)).toBe(menor);
  expect(descreverMembro(membro)).toBe(descricao);
});
