import { Mes } from '#core/models/mes';
import { dayjs } from '#core/text/dayjs';
import { juntar } from '#core/text/juntar';

/** A month of a year; January is 1. */
export interface Competencia {
  ano: number | string;
  mes: number | string;
}

/** Such as "202403". */
export function comoPeriodo({ ano, mes }: Competencia): string {
  return `${ano}${String(mes).padStart(2, '0')}`;
}

export function comoCompetencia(periodo: string): { ano: number; mes: number } {
  return { ano: Number(periodo.slice(0, 4)), mes: Number(periodo.slice(4)) };
}

/** For the select of periods, where January is 0. */
export function comoPeriodoInicial(periodo: string): { ano: number; mes: number } {
  const { ano, mes } = comoCompetencia(periodo);
  return { ano, mes: mes - 1 };
}

/** "Março/2024" */
export function nomeDaCompetencia({ ano, mes }: Competencia): string {
  return juntar('/', Mes.getMes(Number(mes) - 1)?.nome ?? mes, ano);
}

export function periodoAnterior(): string {
  return dayjs().subtract(1, 'month').format('YYYYMM');
}
