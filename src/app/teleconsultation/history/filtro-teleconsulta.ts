import { acha } from '#core/text/acha';
import { type Dia, diasEntre, lerDia } from '#core/text/dia';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';

export interface FiltroTeleconsulta {
  periodo?: { dataInicio: Dia; dataFim: Dia };
  situacoes?: BadgeSituacaoTeleconsulta[];
}

/** What a filter looks at in a consultation. */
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
  const dias = datas.flatMap((data) => lerDia(data) ?? []);
  const noPeriodo =
    !periodo || dias.some((dia) => dia >= periodo.dataInicio && dia <= periodo.dataFim);
  return (
    acha(termo, guia, nome) &&
    noPeriodo &&
    (!situacoes?.length || situacoes.some(({ valor }) => valor?.includes(String(situacao))))
  );
}

export function falhaNoPeriodo(inicio: Dia | undefined, fim: Dia | undefined): string | undefined {
  if (!inicio && !fim) return undefined;
  if (!inicio || !fim) return 'Preencha o Período Inicial e Final';
  if (inicio > fim) return 'O início do período deve ser anterior ao final do período';
  if (diasEntre(inicio, fim) > 31)
    return 'O intervalo de dias entre o período de início e fim não deve ultrapassar 31 dias';
  return undefined;
}
