import { type Dia, diasEntre, hoje, somarDias } from '#core/text/dia';

/** The last day that a range which begins at this one may end at. */
export function limiteDoFim(inicio: Dia): Dia {
  const limite = somarDias(inicio, 30);
  return hoje() < limite ? hoje() : limite;
}

/** What is wrong with a range, if anything; none at all is fine. Appointments may lie ahead: `fimLivre`. */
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
