/** Some answers send their codes as numbers, others as texts. */
export type Codigo = string | number;

/**
 * Compares two codes: `planos.find(({ codigo }) => mesmoCodigo(codigo, escolhido))`. One may be a number and
 * the other a text. A number has lost its leading zeros. A missing code equals no other one, not even another
 * missing one.
 */
export function mesmoCodigo(
  um: Codigo | null | undefined,
  outro: Codigo | null | undefined,
): boolean {
  if ([um, outro].some((codigo) => codigo == null || codigo === '')) return false;
  return typeof um === typeof outro ? um === outro : Number(um) === Number(outro);
}
