import type { Especialidade } from '../agendamento';

const DA_EQUIPE_DE_SAUDE = [459, 508];
/** For these specialties the back end also returns professionals without a free time. */
const COM_INDISPONIVEIS = [241, 459, 74, 84, 97, 508];

/** The specialty to choose by default, if there is only one that makes sense. */
export function especialidadeInicial(
  lista: readonly Especialidade[],
  isEquipeSaude: boolean,
): Especialidade | undefined {
  if (lista.length === 1 && !lista[0].carencia) return lista[0];
  return isEquipeSaude
    ? lista.find(({ codEspecialidade }) => DA_EQUIPE_DE_SAUDE.includes(Number(codEspecialidade)))
    : undefined;
}

export function tratarRetornarIndisponiveis(
  { codEspecialidade }: Especialidade,
  isEquipeSaude: boolean,
): 0 | 1 {
  return !isEquipeSaude && COM_INDISPONIVEIS.includes(Number(codEspecialidade)) ? 1 : 0;
}

/** Adds the line that the list shows below a specialty with a waiting period. */
export function comAvisoDeCarencia(
  especialidade: Especialidade,
): Especialidade & { aviso: string } {
  const { carencia, dataCarencia } = especialidade;
  return {
    ...especialidade,
    aviso: carencia ? `Em carência até ${dataCarencia?.split(' ')[0] ?? ''}` : '',
  };
}
