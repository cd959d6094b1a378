import { cpfCompleto } from '#core/text/cpf';
import { lerDia } from '#core/text/dia';
import { NormalizeUtils } from '#core/text/normalize-utils';
import type { Texto } from '#core/text/texto';

interface Pessoa {
  cpf?: Texto;
  nome?: Texto;
  dataNascimento?: Texto;
}

/** Families have the person's data in the record itself, lists of the insured in its `pessoa`. */
export type RegistroDePessoa = Pessoa | { pessoa: Pessoa; dataNascimento?: Texto };

/**
 * ```ts
 * const meuCartao = pessoasDa(familia).find((pessoa) => ehOMembro(pessoa, this.usuario));
 * ```
 *
 * Whether somebody in a list is the logged-in member: by CPF, however it is written. Where none came, by birth
 * date and name together: twins share the one, father and son may share the other.
 */
export function ehOMembro(registro: RegistroDePessoa, usuario: Pessoa | undefined): boolean {
  const { cpf, nome, dataNascimento } = {
    ...registro,
    ...('pessoa' in registro ? registro.pessoa : undefined),
  } as Pessoa;
  if (cpfCompleto(cpf)) return cpfCompleto(cpf) === cpfCompleto(usuario?.cpf);
  const nascimento = lerDia(dataNascimento);
  const { fullNormalize } = NormalizeUtils;
  return (
    !!nascimento &&
    nascimento === lerDia(usuario?.dataNascimento) &&
    fullNormalize(nome) === fullNormalize(usuario?.nome)
  );
}
