/** Whether the back end says yes, as a value, a number or a text. Anything else is no consent. */
export function ehSim(valor: unknown): boolean {
  return ['true', '1', 'S'].includes(String(valor));
}
