/*
 * Checks which greeting falaDaLisel picks: erosion never sways it, letter case doesn't matter, and
 * a result without a status is left out.
 */
import { falaDaLisel } from './avaliacao-bucal';

const risco = (statusAvaliacao: string) => ({ statusAvaliacao });

it.each([
  [{ carie: risco('Alto'), doencaGengiva: risco('ausente') }, 'necessita de cuidados'],
  [{ carie: risco('BAIXO'), erosaoDental: risco('Alto') }, 'está tudo certo'],
  [{ erosaoDental: risco('Alto') }, 'ainda não respondeu'],
  [{ carie: risco('Baixo'), doencaGengiva: {} }, 'está tudo certo'],
])('lets Lisel greet the history %j', (historico, fala) => {
  expect(falaDaLisel(historico)).toContain(fala);
});
