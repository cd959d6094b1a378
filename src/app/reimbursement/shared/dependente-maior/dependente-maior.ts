import { idade, lerDia } from '#core/text/dia';

export function ehMaiorDeIdade(dataNascimento: string | null | undefined): boolean {
  const nascimento = lerDia(dataNascimento);
  return !!nascimento && idade(nascimento) >= 18;
}
