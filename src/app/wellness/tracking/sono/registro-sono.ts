import type { Dayjs } from '#core/text/dayjs';
import type { Medida, RecursoBemEstar } from '../../shared/gateway/modelos';

export interface RegistroSono extends RecursoBemEstar {
  /** Going to bed: "05/03/2026" and "22:30:00". */
  data: string;
  hora: string;
  /** Getting up. */
  dataFim: string;
  horaFim: string;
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

/** A stretch of sleep as Apple Health keeps it. */
export interface AmostraDeSono {
  /** 0 in bed, any other asleep. */
  value: number;
  startDate: string | Date;
  endDate: string | Date;
  sourceName?: string;
  /** What its stages add up to, when it has several. */
  somado?: Pick<RegistroSono, 'tempoAdormecido' | 'tempoAcordado'>;
}

export function horariosDoSono(inicio: Dayjs, fim: Dayjs) {
  return {
    data: inicio.format('DD/MM/YYYY'),
    hora: inicio.format('HH:mm:ss'),
    dataFim: fim.format('DD/MM/YYYY'),
    horaFim: fim.format('HH:mm:ss'),
  };
}
