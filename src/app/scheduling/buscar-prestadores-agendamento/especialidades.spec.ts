import { especialidadeInicial, tratarRetornarIndisponiveis } from './especialidades';

const especialidade = (codEspecialidade: number, carencia = false) => ({
  codEspecialidade,
  desEspecialidade: '',
  carencia,
});

it.each([
  ['the only one', [especialidade(1)], false, 1],
  ['none that is still waited for', [especialidade(1, true)], false, undefined],
  ['none of several', [especialidade(459), especialidade(1)], false, undefined],
  [
    "the health team's first",
    [especialidade(1), especialidade(508), especialidade(459)],
    true,
    508,
  ],
])('chooses %s', (_, lista, equipe, codigo) => {
  expect(especialidadeInicial(lista, equipe)?.codEspecialidade).toBe(codigo);
});

it.each([
  [74, false, 1],
  [75, false, 0],
  [459, true, 0],
])('asks for busy professionals of %i (health team: %s): %i', (codigo, equipe, pedido) => {
  expect(tratarRetornarIndisponiveis(especialidade(codigo), equipe)).toBe(pedido);
});
