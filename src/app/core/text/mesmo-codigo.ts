/** Some answers send their codes as numbers, others as texts. */
export type Codigo = string | number;

/**
 * `planos.find(({ codigo }) => mesmoCodigo(codigo, escolhido))`: compares what may come as a number or as
 * a text. A number has lost the zeros in front. A code that is missing is no other one's, not even that
 * of another missing one.
 */
export function mesmoCodigo(
  um: Codigo | null | undefined,
  outro: Codigo | null | undefined,
): boolean {
  if ([um, outro].some((codigo) => codigo == null || codigo === '')) return false;
  return typeof um === typeof outro ? um === outro : Number(um) === Number(outro);
}
