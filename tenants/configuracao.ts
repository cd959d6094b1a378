/** Declared by hand: the unit tests also compile the tenant files, but without Node's types. */
declare const process: { env: Record<string, string | undefined> };

/**
 * A host, key or credential of this build: the environment variable, or else the value for the stand-in back
 * end.
 */
export function configuracao(nome: string, padrao: string): string {
  return process.env[nome] ?? padrao;
}
