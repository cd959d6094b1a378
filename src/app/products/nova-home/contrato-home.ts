/*
 * Turns cards and paid contracts into the one shape that the home works with, and orders them.
 * Both builders pass the raw status through `situacao`, so that `isDanger` and the sorting need to
 * know only "Ativo", the empty string and the rest.
 */
import type { ProdutoContratado } from '#core/settings/configuracao';
import type { ContratoResponsavelFinanceiro } from '../../lines/dental/familia-odonto';
import {
  type ContratoDezeviz,
  contratosPagos,
  ehVigente,
  ehEncerrado,
  numeroDoContrato,
  umPorContrato,
} from '../../lines/payments/contrato-dezeviz';

export type ContratoHome = ContratoDezeviz<ProdutoContratado>;

/** The member's own contracts. Each comes once, though the back end lists every card of a contract. */
export function contratosProprios(
  option: 'saude' | 'odonto',
  produtos: readonly ProdutoContratado[],
): ContratoHome[] {
  const saude = option === 'saude';
  const ativo = ({ status }: ProdutoContratado) => situacao(status, saude) === 'Ativo';
  return umPorContrato(produtos, ativo).map(({ contrato, numeros }) => ({
    nome: saude ? 'Vozodiz Saúde' : 'Odonto',
    option,
    description: ((saude ? contrato.produto : contrato.nomeProduto) ?? '').toLowerCase(),
    detalhe: numeroDoContrato(option, numeros[0]),
    contrato,
    numero: numeros[0] ?? '',
    numeros,
    status: situacao(contrato.status, saude),
    temAtrasoFatura: false,
  }));
}

export function contratosDeOutros(
  pagos: readonly ContratoResponsavelFinanceiro[],
  proprios: readonly ContratoHome[],
): ContratoHome[] {
  const cartoes = proprios.map(({ contrato }) => contrato);
  return contratosPagos(pagos, cartoes, (status) => situacao(status, false));
}

export function ordenarContratosPorStatus(contratos: readonly ContratoHome[]): ContratoHome[] {
  // False becomes 0 and true 1, so active contracts come first. The sort is stable and works on a
  // copy: within each group the incoming order remains.
  return contratos.toSorted((um, outro) => Number(isDanger(um)) - Number(isDanger(outro)));
}

/** True if the contract isn't active. A contract whose status is missing counts as active. */
export function isDanger({ status }: ContratoHome): boolean {
  return !!status && status !== 'Ativo';
}

/**
 * An empty result means unknown, which `isDanger` doesn't treat as stopped. "Desbloqueado" counts
 * as active for health. For dental, a status that isn't current becomes "Inativo" unless it is
 * "pendente" or "suspenso"; health keeps whatever is neither current nor ended.
 */
function situacao(status: string | undefined, saude: boolean): string {
  if (!status) return '';
  if (ehVigente(status) || (saude && /^desbloqueado$/i.test(status))) return 'Ativo';
  return ehEncerrado(status) || (!saude && !/^(pendente|suspenso)$/i.test(status))
    ? 'Inativo'
    : status;
}
