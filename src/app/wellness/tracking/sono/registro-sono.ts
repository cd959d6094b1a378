import type { Dayjs } from '#core/text/dayjs';
import type { Medida, RecursoBemEstar } from '../../shared/gateway/modelos';

export interface RegistroSono extends RecursoBemEstar {
  /** Going to bed: "05/03/2026" and "22:30:00". Some sources know the days alone. */
  data: string;
  hora?: string;
  /** Getting up. */
  dataFim: string;
  horaFim?: string;
  /** Seconds, as is `tempoAdormecido`. */
  tempoCama: number;
  tempoAdormecido: number;
  /** How many times the member woke. */
  tempoAcordado: number;
  origem?: string;
  /** Percent, from the back end. */
  eficiencia?: Medida;
}

export type MedidasDoSono = Partial<
  Pick<RegistroSono, 'tempoCama' | 'tempoAdormecido' | 'tempoAcordado' | 'eficiencia'>
>;

/** A night as the phone's health data tell it. */
export interface AmostraDeSono extends Pick<RegistroSono, 'tempoAdormecido' | 'tempoAcordado'> {
  startDate: Date;
  endDate: Date;
  sourceName?: string;
}

export function horariosDoSono(inicio: Dayjs, fim: Dayjs) {
  return {
    data: inicio.format('DD/MM/YYYY'),
    hora: inicio.format('HH:mm:ss'),
    dataFim: fim.format('DD/MM/YYYY'),
    horaFim: fim.format('HH:mm:ss'),
  };
}
