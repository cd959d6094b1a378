import { especialidadesAtendidas } from './prestador-do-guia';

const elegibilidades = [1, 2, 3].map((codeAol) => ({
  codeAol,
  codeTop: codeAol,
  nameAol: '',
  eligible: codeAol < 3,
}));

it.each([
  ['no professional', [], [1, 2], undefined],
  ['a professional with one specialty', ['2'], [2], 2],
  ['one with several, of which one was searched for', ['1', '2'], [1, 2], 2],
  ['one whose specialty the plan lacks', ['3'], [1, 2], undefined],
])('offers what is eligible for %s', (_, codigos, oferecidas, escolhida) => {
  const specialties = codigos.map((codeAol) => ({ codeAol, name: `E${codeAol}` }));
  const { opcoes, sugerida } = especialidadesAtendidas(elegibilidades, {
    prestador: { clinicalStaff: { specialties } },
    especialidadeSelecionada: 'E2',
  });
  expect(opcoes.map(({ codeAol }) => codeAol)).toEqual(oferecidas);
  expect(sugerida?.codeAol).toBe(escolhida);
});
