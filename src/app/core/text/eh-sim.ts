/**
 * Whether the back end says yes, as a boolean, a number or a text. Anything else counts as no, because it may
 * be about a consent.
 */
export function ehSim(valor: unknown): boolean {
  return ['true', '1', 'S'].includes(String(valor));
}
