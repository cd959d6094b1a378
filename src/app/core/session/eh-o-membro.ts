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
 * date and name together: twins share the one, father and son may share the other. Behind the first name, words
 * may be missing or shortened: not every list knows of a marriage, or has room for all of it. Where the birth date
 * is missing, too, only the whole name will do.
 */
export function ehOMembro(registro: RegistroDePessoa, usuario: Pessoa | undefined): boolean {
  return !!usuario && mesmaPessoa(registro, usuario);
}

/** The same for any two records. */
export function mesmaPessoa(um: RegistroDePessoa, outro: RegistroDePessoa): boolean {
  const [uma, outra] = [um, outro].map(lerPessoa);
  if (uma.cpf && outra.cpf) return uma.cpf === outra.cpf;
  if (uma.nascimento && outra.nascimento) {
    return uma.nascimento === outra.nascimento && mesmoNome(uma.nome, outra.nome);
  }
  return uma.nome.length > 1 && uma.nome.join() === outra.nome.join();
}

/** Gabriel and Gabriela are two people, and so are Ana Júlia and Ana Juliana. */
function mesmoNome([um, ...deUm]: string[], [outro, ...deOutro]: string[]): boolean {
  const cabe = (curto: string[], longo: string[]) =>
    curto.every((palavra, lugar) => {
      const cortada = palavra.length === 1 || lugar === curto.length - 1;
      return longo.some((outra) => outra === palavra || (cortada && outra.startsWith(palavra)));
    });
  return !!um && um === outro && (cabe(deUm, deOutro) || cabe(deOutro, deUm));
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
