/*
 * Works out, from the bills of one contract, whether its payment method can be changed and to
 * what. mapFormaPagamento first narrows the answer to the contract, and the helpers then each scan
 * that same list for one part of the result. Statuses are compared in lower case, and due dates
 * are measured against today, so the same bills can give another result on another day.
 */
import { diasEntre, hoje, lerDia } from '#core/text/dia';
import type {
  AlteracaoPagamento,
  FormaDePagamento,
  TituloOdonto,
  TitulosOdonto,
} from './alteracao-pagamento';

const PAGO = ['pago', 'pagos', 'paga', 'pagas'];
const DIAS_PROXIMOS = 5;

/**
 * A bill without a status gives an empty text, which is not in PAGO, so emAberto counts it as
 * open.
 */
const status = ({ statusTitulo }: TituloOdonto) => statusTitulo?.toLowerCase() ?? '';
const emAberto = (titulo: TituloOdonto) => !PAGO.includes(status(titulo));

/**
 * How the payment method of one contract can be changed, by its bills. Null if the back end gave no answer,
 * undefined if there are no bills.
 */
export function mapFormaPagamento(
  numeroContrato: string,
  resposta: TitulosOdonto | null | undefined,
): AlteracaoPagamento | null | undefined {
  if (!resposta) return null;
  const titulos = resposta.titulos?.filter((titulo) => titulo.numeroContrato === numeroContrato);
  if (!titulos?.length) return undefined;
  // The member number, product name and address are read from the first bill only. The check above
  // guarantees that there is one.
  const [{ numeroAssociado, nomeProduto, endereco }] = titulos;
  // The filtered `titulos` must follow the spread: otherwise bills of other contracts would decide
  // whether this one can be changed.
  return {
    permiteAlteracaoFormaPagamento: permiteAlterarFatura({ ...resposta, titulos }),
    mensagemNegativaAlteracao: obterMotivosNegativaAlteracao(titulos),
    possuiTitulosProximoVencimento: possuiTitulosProximoVencimento(titulos),
    formasPagamentoAutorizados: obterFormasPagamentosAutorizados(titulos),
    numeroAssociado,
    numeroContrato,
    nomeProduto,
    tituloAtual: obterTituloAtual(titulos),
    titulosAtrasados: obterTitulosAtrasados(titulos),
    endereco: endereco ? { ...endereco, pais: 'Brasil' } : null,
  };
}

function permiteAlterarFatura({ permiteAlteracaoFormaPagamento, titulos }: TitulosOdonto): boolean {
  return (
    !!permiteAlteracaoFormaPagamento &&
    !!titulos?.some((titulo) => !['pago', 'pagas'].includes(status(titulo)))
  );
}

function obterMotivosNegativaAlteracao(titulos: TituloOdonto[]): string[] {
  // A bill without a reason adds nothing, and a reason shared by several bills appears once, in
  // the order of first appearance.
  return [...new Set(titulos.flatMap((titulo) => titulo.motivoNegativaAlteracao ?? []))];
}

function possuiTitulosProximoVencimento(titulos: TituloOdonto[]): boolean {
  // The absolute value makes this a window on both sides of today: an open bill due in 5 days or 5
  // days ago counts, one 6 days away does not.
  return titulos.some((titulo) => emAberto(titulo) && Math.abs(diasAte(titulo)) <= DIAS_PROXIMOS);
}

function obterFormasPagamentosAutorizados(titulos: TituloOdonto[]): FormaDePagamento[] {
  const jaEhBoleto = titulos.some(
    (titulo) =>
      titulo.permiteAlteracaoFormaPagamento &&
      emAberto(titulo) &&
      titulo.formaCobranca?.toLowerCase() === 'boleto bancário',
  );
  // Boleto is left out only when an open bill that allows the change is already charged that way.
  // Card and debit depend on there being a current bill.
  const formas: FormaDePagamento[] = jaEhBoleto ? [] : [{ codigo: 'BOLETO', nome: 'Boleto' }];
  if (obterTituloAtual(titulos)) {
    formas.push(
      { codigo: 'CARTAO_CREDITO', nome: 'Cartão de crédito' },
      { codigo: 'DEBITO', nome: 'Débito em conta corrente' },
    );
  }
  return formas;
}

function obterTituloAtual(titulos: TituloOdonto[]): TituloOdonto | null {
  // Takes the first match in the order of the back end, not the one due soonest. A bill without
  // `numeroNF` is passed over.
  return (
    titulos.find(
      (titulo) =>
        titulo.permiteAlteracaoFormaPagamento && status(titulo) !== 'vencido' && titulo.numeroNF,
    ) ?? null
  );
}

function obterTitulosAtrasados(titulos: TituloOdonto[]): TituloOdonto[] {
  // The two cases differ: a bill marked "vencido" must allow the change, while one still "em
  // aberto" is late by its date alone. Due yesterday gives -1 and counts; due today gives 0 and
  // does not.
  return titulos.filter((titulo) =>
    status(titulo) === 'vencido'
      ? titulo.permiteAlteracaoFormaPagamento
      : status(titulo) === 'em aberto' && diasAte(titulo) < 0,
  );
}

/** NaN for a bill without a due date: it counts neither as due soon nor as late. */
function diasAte({ dataVencimento }: TituloOdonto): number {
  const vencimento = lerDia(dataVencimento);
  return vencimento ? diasEntre(hoje(), vencimento) : NaN;
}
