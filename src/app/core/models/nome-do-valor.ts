/** The name under which a table of constants holds a value; of two names for one value, the last. */
export function nomeDoValor<T extends Record<string, number | string>>(
  tabela: T,
  valor: unknown,
): (keyof T & string) | undefined {
  return Object.keys(tabela).findLast((nome) => tabela[nome] === valor);
}
