/** A contract of the member with the insurer, as the pages list it. */
export interface ContratoDezeviz<Registro = unknown> {
  /** The name of the product line. */
  nome: string;
  /** "saude", "odonto" or "vida". */
  option: string;
  /** The product. */
  description: string;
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
): { contrato: C; numeros: string[] }[] {
  const parado = (cartao: C) => Number(!ativo(cartao));
  const vistos = new Map<unknown, { contrato: C; numeros: string[] }>();
  for (const contrato of cartoes.toSorted((um, outro) => parado(um) - parado(outro))) {
    const chave = contrato.numeroContrato || contrato;
    const { numeros = [], ...visto } = vistos.get(chave) ?? { contrato };
    const numero = contrato.numero ? [`${contrato.numero}`] : [];
    vistos.set(chave, { ...visto, numeros: [...numeros, ...numero] });
  }
  return [...vistos.values()];
}

/** Whether a number from elsewhere, which may be missing, means this contract. */
export function temNumero(
  { numero, numeros }: Pick<ContratoDezeviz, 'numero' | 'numeros'>,
  procurado: string | number | null | undefined,
): boolean {
  return !!procurado && (numeros ?? [numero]).includes(`${procurado}`);
}

/** Whether a contract's state says that it has ended; one that is still to begin has not. */
export function ehEncerrado(status: string): boolean {
  return /^(inativ|cancel|exclu|encerr|rescind|bloque)/i.test(status);
}
