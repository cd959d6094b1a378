import type { ProdutoContratado } from '#core/settings/configuracao';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { textoDe } from '#core/text/texto';
import type { ContratoResponsavelFinanceiro } from '../dental/familia-odonto';

/** A contract of the member with the insurer, in the form that lists show. */
export interface ContratoDezeviz<Registro = unknown> {
  /** The name of the product line. */
  nome: string;
  /** "saude", "odonto" or "vida". */
  option: string;
  /** The product's name. */
  description: string;
  /**
   * Distinguishes contracts with the same product: the insured person if the member only pays, or the
   * contract's number.
   */
  detalhe: string;
  /** The record from the back end. */
  contrato: Registro;
  /** The number of the card or the contract, which the contract's pages take as a parameter. */
  numero: string;
  /** The numbers of all cards on the contract, if a family has several. */
  numeros?: readonly string[];
  status: string;
  temAtrasoFatura: boolean;
  /** Whether the member pays for the contract without being insured by it. */
  responsavelFinanceiro?: boolean;
  cpfTitular?: string;
}

interface Cartao {
  numero?: string;
  numeroContrato?: string;
}

/**
 * Joins the cards of a family into one contract with all their numbers: the back end lists each card. The
 * record comes from an active card if there is one.
 */
export function umPorContrato<C extends Cartao>(
  cartoes: readonly C[],
  ativo: (cartao: C) => boolean,
): { contrato: C; cartoes: C[]; numeros: string[] }[] {
  const parado = (cartao: C) => Number(!ativo(cartao));
  const porContrato = new Map<unknown, C[]>();
  for (const cartao of cartoes.toSorted((um, outro) => parado(um) - parado(outro))) {
    const chave = cartao.numeroContrato || cartao;
    porContrato.set(chave, [...(porContrato.get(chave) ?? []), cartao]);
  }
  return [...porContrato.values()].map((deste) => ({
    contrato: deste[0],
    cartoes: deste,
    numeros: deste.flatMap(({ numero }) => (numero ? `${numero}` : [])),
  }));
}

/** The dental contracts that the member only pays for, without those that the member is insured by. */
export function contratosPagos(
  titulares: readonly ContratoResponsavelFinanceiro[],
  proprios: readonly Cartao[],
  situacao: (status: string | undefined) => string,
): ContratoDezeviz<ProdutoContratado>[] {
  const pagos = titulares
    .flatMap(({ cpfTitular, carteira }) =>
      carteira.map(({ beneficiario, ...cartao }) => ({
        tipoContrato: 'Individual',
        numeroContrato: beneficiario?.numeroContrato,
        ...cartao,
        cpfTitular,
        segurado: beneficiario?.nome,
      })),
    )
    .filter(
      ({ numero, numeroContrato }) =>
        !proprios.some(
          (proprio) =>
            mesmoCodigo(proprio.numeroContrato, numeroContrato) ||
            mesmoCodigo(proprio.numero, numero),
        ),
    );
  return umPorContrato(pagos, ({ status }) => situacao(status) === 'Ativo').map(
    ({ contrato, cartoes, numeros }) => ({
      nome: 'Odonto',
      option: 'odonto',
      description: (contrato.produto ?? '').toLowerCase(),
      detalhe:
        juntar(', ', ...cartoes.map(({ segurado }) => segurado)) ||
        numeroDoContrato('odonto', numeros[0]),
      contrato,
      numero: numeros[0] ?? '',
      numeros,
      status: situacao(contrato.status),
      temAtrasoFatura: false,
      responsavelFinanceiro: true,
      cpfTitular: contrato.cpfTitular,
    }),
  );
}

/**
 * Adds the holder's CPF and all card numbers to a dental contract that the member pays for and somebody else
 * holds. Its bills are found only by these.
 */
export function comTitular<C extends ContratoDezeviz<ProdutoContratado>>(
  contrato: C,
  titulares: readonly ContratoResponsavelFinanceiro[],
): C {
  if (contrato.option !== 'odonto') return contrato;
  for (const { cpfTitular, carteira } of titulares) {
    const numeros = carteira
      .filter(
        ({ numero, beneficiario }) =>
          mesmoCodigo(beneficiario?.numeroContrato, contrato.contrato.numeroContrato) ||
          temNumero(contrato, numero),
      )
      .map(({ numero }) => `${numero}`);
    if (numeros.length) {
      const todos = [...new Set([...(contrato.numeros ?? []), ...numeros])];
      return { ...contrato, cpfTitular, numeros: todos };
    }
  }
  return contrato;
}

/** Product lines by name or code. Only the numbers of these lines are written in groups. */
const GRUPOS: Partial<Record<string, string>> = {
  saude: 'saude',
  'seguro-saude': 'saude',
  1: 'saude',
  odonto: 'odonto',
  2: 'odonto',
  vida: 'vida',
  3: 'vida',
  6: 'singular',
};

/** The number as printed on the card or policy. */
export function numeroDoContrato(linha: string, numero: string | undefined): string {
  const grupos = GRUPOS[linha];
  return grupos ? new NumeroCartaoPipe().transform(numero, grupos) : textoDe(numero);
}

/** Whether a number from elsewhere means this contract. It may be missing. */
export function temNumero(
  { numero, numeros }: Pick<ContratoDezeviz, 'numero' | 'numeros'>,
  procurado: string | number | null | undefined,
): boolean {
  return !!procurado && (numeros ?? [numero]).includes(`${procurado}`);
}

/** Whether the status of a contract or card is active, in upper or lower case. */
export function ehVigente(status: string | undefined): boolean {
  return /^ativ[oa]$/i.test(status ?? '');
}

/** Whether a contract's status says that it has ended. A contract that hasn't begun yet has not. */
export function ehEncerrado(status: string): boolean {
  return /^(inativ|cancel|exclu|encerr|rescind|bloque)/i.test(status);
}
