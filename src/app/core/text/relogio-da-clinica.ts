/** Created only if needed, because the browser then loads all its calendar data. */
let relogio: Intl.DateTimeFormat | undefined;

/**
 * The time in São Paulo at this moment, "2024-03-05 14:05:00". All clinics use it, wherever the phone is. Empty
 * for an invalid date.
 */
export function relogioDaClinica(momento: Date): string {
  if (Number.isNaN(+momento)) return '';
  const atraso = momento.getTimezoneOffset();
  // UTC−3 now and UTC−2 in December 2018 (daylight saving): the phone keeps São Paulo's time. The north of
  // Brazil had no daylight saving.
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
