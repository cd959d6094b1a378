import { cpfCompleto } from '#core/text/cpf';
import { lerDia } from '#core/text/dia';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { type Texto, textoDe } from '#core/text/texto';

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
 * date and name together: twins share the one, father and son may share the other. Of the name, words may be
 * missing, or shortened: not every list knows of a marriage, or has room for all of it.
 */
export function ehOMembro(registro: RegistroDePessoa, usuario: Pessoa | undefined): boolean {
  return !!usuario && mesmaPessoa(registro, usuario);
}

/** The same for any two records. */
export function mesmaPessoa(um: RegistroDePessoa, outro: RegistroDePessoa): boolean {
  const [uma, outra] = [um, outro].map(lerPessoa);
  if (uma.cpf && outra.cpf) return uma.cpf === outra.cpf;
  return !!uma.nascimento && uma.nascimento === outra.nascimento && mesmoNome(uma.nome, outra.nome);
}

function mesmoNome(um: string[], outro: string[]): boolean {
  const cabe = (curto: string[], longo: string[]) =>
    !!curto.length && curto.every((palavra) => longo.some((outra) => outra.startsWith(palavra)));
  return cabe(um, outro) || cabe(outro, um);
}

function lerPessoa(registro: RegistroDePessoa) {
  const { cpf, nome, dataNascimento }: Pessoa = {
    ...registro,
    ...('pessoa' in registro && registro.pessoa),
  };
  return {
    cpf: cpfCompleto(cpf),
    nome: textoDe(nome)
      .split(/[\s.]+/)
      .map(NormalizeUtils.fullNormalize)
      .filter(Boolean),
    nascimento: lerDia(dataNascimento),
  };
}
