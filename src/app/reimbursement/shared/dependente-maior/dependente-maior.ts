import { idade, lerDia } from '#core/text/dia';

/** Whose age is unknown has a grown-up's privacy. */
export function ehMaiorDeIdade(dataNascimento: string | null | undefined): boolean {
  const nascimento = lerDia(dataNascimento);
  return !nascimento || idade(nascimento) >= 18;
}
