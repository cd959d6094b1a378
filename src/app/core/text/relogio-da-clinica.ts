/** Slow to make: the browser loads its whole calendar for it. */
let relogio: Intl.DateTimeFormat | undefined;

/**
 * What the clocks in São Paulo show at a moment, "2024-03-05 14:05:00": there the clinics keep their
 * times, wherever the phone is. Empty for no moment.
 */
export function relogioDaClinica(momento: Date): string {
  if (Number.isNaN(+momento)) return '';
  const atraso = momento.getTimezoneOffset();
  // Most phones keep the same clock. Those further north, where summers had no time of their own, don't.
  if (atraso === 180 && new Date(2018, 11, 1).getTimezoneOffset() === 120) {
    return new Date(+momento - atraso * 60_000).toISOString().slice(0, 19).replace('T', ' ');
  }
  relogio ??= new Intl.DateTimeFormat('sv-SE', {
    timeZone: 'America/Sao_Paulo',
    dateStyle: 'short',
    timeStyle: 'medium',
  });
  return relogio.format(momento);
}
