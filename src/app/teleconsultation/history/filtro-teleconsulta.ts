/*
 * Describes a filter for consultations and decides whether one consultation passes it. The search
 * text, the period and the situations must all agree, and a period or a situation list that is
 * absent excludes nothing.
 */
import { acha } from '#core/text/acha';
import { type Dia, lerDia } from '#core/text/dia';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';

export interface FiltroTeleconsulta {
  periodo?: { dataInicio: Dia; dataFim: Dia };
  /** The chosen people's cards, where the filter offers people. */
  carteiras?: string[];
  situacoes?: BadgeSituacaoTeleconsulta[];
}

/** The fields of a consultation that the filter compares. */
interface Filtravel {
  guia?: string;
  nome?: string;
  datas: (string | undefined)[];
  situacao?: string;
}

export function passaNoFiltro(
  { guia, nome, datas, situacao }: Filtravel,
  termo: string,
  { periodo, situacoes }: FiltroTeleconsulta,
): boolean {
  // Dates that give no day are dropped, so a consultation without a readable date fails any
  // period.
  const dias = datas.flatMap((data) => lerDia(data) ?? []);
  // One date inside is enough, and both ends count.
  const noPeriodo =
    !periodo || dias.some((dia) => dia >= periodo.dataInicio && dia <= periodo.dataFim);
  return (
    acha(termo, guia, nome) &&
    noPeriodo &&
    (!situacoes?.length || situacoes.some(({ valor }) => valor?.includes(String(situacao))))
  );
}
