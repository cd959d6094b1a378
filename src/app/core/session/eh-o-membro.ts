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
  return !!usuario && mesmaPessoa(registro, usuario);
}

/** The same for any two records. */
export function mesmaPessoa(um: RegistroDePessoa, outro: RegistroDePessoa): boolean {
  const [uma, outra] = [um, outro].map(lerPessoa);
  if (uma.cpf && outra.cpf) return uma.cpf === outra.cpf;
  return !!uma.nascimento && uma.nascimento === outra.nascimento && uma.nome === outra.nome;
}

function lerPessoa(registro: RegistroDePessoa) {
  const { cpf, nome, dataNascimento }: Pessoa = {
    ...registro,
    ...('pessoa' in registro && registro.pessoa),
  };
  return {
    cpf: cpfCompleto(cpf),
    nome: NormalizeUtils.fullNormalize(nome),
    nascimento: lerDia(dataNascimento),
  };
}
