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

export function nomeDoFundo(fie: string): string {
  return NOMES_DOS_FUNDOS[fie] ?? fie;
}

export function fundosDe({ perfilInvestimento }: DetalheProposta): FundoDaProposta[] {
  return [perfilInvestimento ?? []].flat();
}

/** Somebody may pay into the plans of several people: a number alone doesn't say whose it is. */
export function descreverProposta({
  numero,
  nomeParticipante,
}: Pick<PropostaResumida, 'numero' | 'nomeParticipante'>): string {
  return juntar(' · ', `Proposta ${numero || '--'}`, StringUtils.toTitleCase(nomeParticipante));
}

/** A masked amount counts as one. */
export function existeValorProposta({ saldoReserva }: PropostaResumida): boolean {
  return /[*1-9]/.test(saldoReserva ?? '');
}

export function ehTradicional({ dadosProposta }: DetalheProposta): boolean {
  return dadosProposta.tipoProduto?.toLowerCase() === 'tradicional';
}
