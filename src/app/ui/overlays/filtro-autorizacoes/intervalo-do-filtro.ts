import { type Dia, diasEntre, hoje, somarDias } from '#core/text/dia';

/** The latest day that can end a range which begins on `inicio`. */
export function limiteDoFim(inicio: Dia): Dia {
  const limite = somarDias(inicio, 30);
  return hoje() < limite ? hoje() : limite;
}

/**
 * The error message for a range, or undefined if it is valid. Without both days it is valid, too. With
 * `fimLivre` the last day may lie in the future, for appointments.
 */
export function falhaDoIntervalo(
  inicio: Dia | null,
  fim: Dia | null,
  fimLivre = false,
): string | undefined {
  if (!inicio && !fim) return undefined;
  if (!inicio || !fim) return 'Preencha o Período Inicial e Final';
  if (inicio > fim) return 'O início do período deve ser anterior ao final do período';
  if (!fimLivre && fim > hoje())
    return 'A data de fim do período não pode ser maior que a data atual';
  return diasEntre(inicio, fim) > 31
    ? 'O intervalo de dias entre o período de início e fim não deve ultrapassar 31 dias'
    : undefined;
}
