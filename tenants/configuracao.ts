/** Said here since the unit tests, which read the tenants too, compile without Node's types. */
declare const process: { env: Record<string, string | undefined> };

/** A host, key or credential of the build: from the environment, else the stand-in's value. */
export function configuracao(nome: string, padrao: string): string {
  return process.env[nome] ?? padrao;
}
