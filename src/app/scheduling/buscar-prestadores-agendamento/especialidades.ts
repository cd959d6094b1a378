import type { Especialidade } from '../agendamento';

const DA_EQUIPE_DE_SAUDE = [459, 508];
/** Specialties for which the back end also names professionals without a free time. */
const COM_INDISPONIVEIS = [241, 459, 74, 84, 97, 508];

/** The specialty that the member has no need to choose. */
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

/** With the line that its list shows beneath one that the patient still waits for. */
export function comAvisoDeCarencia(
  especialidade: Especialidade,
): Especialidade & { aviso: string } {
  const { carencia, dataCarencia } = especialidade;
  return {
    ...especialidade,
    aviso: carencia ? `Em carência até ${dataCarencia?.split(' ')[0] ?? ''}` : '',
  };
}
