/*
 * Pure helpers that turn raw proposal data into names, lists and yes-or-no answers for the pension
 * pages. They keep no state and accept missing values.
 */
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type {
  DetalheProposta,
  FundoDaProposta,
  PropostaResumida,
} from '../lines/pension/previdencia';

export const VALOR_OCULTO = '•••';

const NOMES_DOS_FUNDOS: Partial<Record<string, string>> = {
  MULT: 'Vestra Multiestratégia FI MM',
  PREVICP: 'Vestra FI RF Créd. Priv. Previdenciário',
  RF100: 'Vestra RF 100 FI em RF',
  RFCOR: 'Vestra RF 100 C FI em RF',
  RV15: 'Vestra RV 15 FI MM',
};

/**
 * An unlisted code is returned unchanged, so a new fund still shows something.
 */
export function nomeDoFundo(fie: string): string {
  return NOMES_DOS_FUNDOS[fie] ?? fie;
}

/**
 * The profile may be one object, an array or nothing: wrapping and flattening gives a list of one,
 * the same items, or an empty list.
 */
export function fundosDe({ perfilInvestimento }: DetalheProposta): FundoDaProposta[] {
  return [perfilInvestimento ?? []].flat();
}

/** The proposal's number with the participant's name: a member may pay for the plans of several people. */
export function descreverProposta({
  numero,
  nomeParticipante,
}: Pick<PropostaResumida, 'numero' | 'nomeParticipante'>): string {
  return juntar(' · ', `Proposta ${numero || '--'}`, StringUtils.toTitleCase(nomeParticipante));
}

/** A masked amount ("*") counts as a balance. */
export function existeValorProposta({ saldoReserva }: PropostaResumida): boolean {
  // Any digit but zero counts: "0,00" is false, "1.250,00" is true.
  return /[*1-9]/.test(saldoReserva ?? '');
}

export function ehTradicional({ dadosProposta }: DetalheProposta): boolean {
  return dadosProposta.tipoProduto?.toLowerCase() === 'tradicional';
}
