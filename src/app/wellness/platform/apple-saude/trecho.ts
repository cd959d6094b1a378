import { dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import type { Atividade } from '../../shared/gateway/modelos';
import type { RegistroSono } from '../../tracking/sono/registro-sono';

/** The beginning and the end of an activity or a night, in ms since 1970. NaN if the record doesn't say. */
export type Trecho = [inicio: number, fim: number];

export function seCruzam([inicio, fim]: Trecho, [outroInicio, outroFim]: Trecho): boolean {
  return inicio < outroFim && outroInicio < fim;
}

export function trechoDaAtividade(atividade: Atividade): Trecho {
  const inicio = momento(atividade.dataAtividade, atividade.horarioAtividade);
  return [inicio, inicio + (atividade.duracaoAtividade ?? 0) * 1000];
}

export function trechoDaNoite({ data, hora, dataFim, horaFim }: Partial<RegistroSono>): Trecho {
  return [momento(data, hora), momento(dataFim, horaFim)];
}

function momento(data?: string, hora?: string): number {
  return hora ? +dayjs(`${lerDia(data)} ${hora}`) : NaN;
}
