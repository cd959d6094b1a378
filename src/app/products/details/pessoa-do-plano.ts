import { pessoaDoCartao } from '../../lines/health/familia';
import type { Familia } from '../../lines/health/plano-carteira';

interface Pessoa {
  numero: string;
  nome: string;
  nomeEmpresa?: string;
}

/** The person with the card `numero`: a holder with the dependants, a dependant with the holder's company. */
export function pessoaDoPlano<P extends Pessoa>(
  familias: readonly Familia<P>[] | null,
  numero: string,
): P | null {
  for (const familia of familias ?? []) {
    const pessoa = pessoaDoCartao(familia, numero);
    if (!pessoa) continue;
    const dependente = familia.dependentes?.filter(({ numero }) => numero);
    if (pessoa === familia.titular) return { ...pessoa, listaDependente: { dependente } };
    const nomeEmpresa = pessoa.nomeEmpresa || familia.titular?.nomeEmpresa;
    return { ...pessoa, nomeEmpresa, nome: pessoa.nome || '' };
  }
  return null;
}
