/** The last day before the month of `dia`, from days in ascending order ("2026-03-05"). */
export function diaNoMesAnterior(dias: readonly string[], dia: string): string | undefined {
  return dias.filter((outro) => mesDe(outro) < mesDe(dia)).at(-1);
}

/** The first day after the month of `dia`. */
export function diaNoMesPosterior(dias: readonly string[], dia: string): string | undefined {
  return dias.find((outro) => mesDe(outro) > mesDe(dia));
}

function mesDe(dia: string): string {
  return dia.slice(0, 7);
}
