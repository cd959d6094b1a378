import { cpfCompleto } from '#core/text/cpf';
import { lerDia } from '#core/text/dia';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { type Texto, textoDe } from '#core/text/texto';

interface Pessoa {
  cpf?: Texto;
  nome?: Texto;
  dataNascimento?: Texto;
}

/**
 * The records of a family hold the person's data themselves. Those in lists of the insured hold them in
 * `pessoa`.
 */
export type RegistroDePessoa = Pessoa | { pessoa: Pessoa; dataNascimento?: Texto };

/**
 * Whether a person in a list is the logged-in member:
 *
 *     const meuCartao = pessoasDa(familia).find((pessoa) => ehOMembro(pessoa, this.usuario));
 *
 * The CPF decides, in whatever form it is written. If one of them has no CPF, birth date and name must both
 * agree: twins have the same birth date, and father and son may have the same name. After the first name, words
 * may be missing or cut off, because some lists don't know a married name or have no room for it. If a birth
 * date is missing too, the whole name must agree.
 */
export function ehOMembro(registro: RegistroDePessoa, usuario: Pessoa | undefined): boolean {
  return !!usuario && mesmaPessoa(registro, usuario);
}

/** Whether two records are about the same person, by the rules of `ehOMembro`. */
export function mesmaPessoa(um: RegistroDePessoa, outro: RegistroDePessoa): boolean {
  const [uma, outra] = [um, outro].map(lerPessoa);
  if (uma.cpf && outra.cpf) return uma.cpf === outra.cpf;
  if (uma.nascimento && outra.nascimento) {
    return uma.nascimento === outra.nascimento && mesmoNome(uma.nome, outra.nome);
  }
  return uma.nome.length > 1 && uma.nome.join() === outra.nome.join();
}

/**
 * Only the last word of the shorter name may be cut off, and other words only be single letters. Gabriel and
 * Gabriela are two people, and so are Ana Júlia and Ana Juliana.
 */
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
