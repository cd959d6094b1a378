import type { ProdutoContratado } from '#core/settings/configuracao';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { textoDe } from '#core/text/texto';
import type { ContratoResponsavelFinanceiro } from '../dental/familia-odonto';

/** A contract of the member with the insurer, as the pages list it. */
export interface ContratoDezeviz<Registro = unknown> {
  /** The name of the product line. */
  nome: string;
  /** "saude", "odonto" or "vida". */
  option: string;
  /** The product. */
  description: string;
  /** Tells it from others of that product: whom it insures, where the member only pays, or its number. */
  detalhe: string;
  /** As the back end sent it. */
  contrato: Registro;
  /** The number of the card or the contract, which the detail pages take. */
  numero: string;
  /** The numbers of all cards on the contract, where a family has several. */
  numeros?: readonly string[];
  status: string;
  temAtrasoFatura: boolean;
  /** The member pays for it without being on it. */
  responsavelFinanceiro?: boolean;
  cpfTitular?: string;
}

interface Cartao {
  numero?: string;
  numeroContrato?: string;
}

/**
 * The back end lists each card of a family. Together they are one contract, with all their numbers; an
 * active card speaks for it, whoever else has left.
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

/** The dental contracts that the member pays for, but for those that they are on themselves. */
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
 * One of the member's own, as their bills are asked for: where they pay for a dental contract that somebody else
 * holds, by that holder, and by any card on it.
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

/** By the line's word or code: only these group their numbers. */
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

/** The number of a card or policy as it is printed there. */
export function numeroDoContrato(linha: string, numero: string | undefined): string {
  const grupos = GRUPOS[linha];
  return grupos ? new NumeroCartaoPipe().transform(numero, grupos) : textoDe(numero);
}

/** Whether a number from elsewhere, which may be missing, means this contract. */
export function temNumero(
  { numero, numeros }: Pick<ContratoDezeviz, 'numero' | 'numeros'>,
  procurado: string | number | null | undefined,
): boolean {
  return !!procurado && (numeros ?? [numero]).includes(`${procurado}`);
}

/** Whether a contract's or a card's state says that it holds, in whatever letters. */
export function ehVigente(status: string | undefined): boolean {
  return /^ativ[oa]$/i.test(status ?? '');
}

/** Whether a contract's state says that it has ended; one that is still to begin has not. */
export function ehEncerrado(status: string): boolean {
  return /^(inativ|cancel|exclu|encerr|rescind|bloque)/i.test(status);
}
