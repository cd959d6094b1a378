/** Now, as "2024-03-05T21:30:00-03:00", for the first screens, which load no date library. */
export function momentoLocal(): string {
  const agora = new Date();
  const atraso = agora.getTimezoneOffset();
  const relogio = new Date(agora.getTime() - atraso * 60_000).toISOString().slice(0, 19);
  const fuso = new Date(Math.abs(atraso) * 60_000).toISOString().slice(11, 16);
  return `${relogio}${atraso > 0 ? '-' : '+'}${fuso}`;
}
