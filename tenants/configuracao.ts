/** A host, key or credential of the build: from the environment, else the stand-in's value. */
export function configuracao(nome: string, padrao: string): string {
  return process.env[nome] ?? padrao;
}
