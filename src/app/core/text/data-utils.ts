/*
 * Turns days, months and durations into Portuguese text for the screen. A day in any form that
 * `lerDia` accepts first becomes "YYYY-MM-DD", and small methods cut the day, month or year from
 * fixed positions in it. `retornarDataEmFormato` joins these pieces by the name of a format,
 * `formatarPeriodo` by the distance between two days. Moments become seconds, and seconds become
 * hours and minutes. The methods call each other through `DataUtils`, not `this`, so one can be
 * passed on by itself.
 */
import type { ConfigType } from 'dayjs';

import { listaMeses } from '#core/models/mes';
import { type Dayjs, dayjs, lerData } from './dayjs';
import { diaDaSemana, diasEntre, lerDia } from './dia';
import { type Texto, textoDe } from './texto';

/**
 * In the order of `diaDaSemana`, which gives 0 for Sunday.
 */
const DIAS_DA_SEMANA = ['DOM', 'SEG', 'TER', 'QUA', 'QUI', 'SEX', 'SAB'];

export type FormatoData =
  | 'd'
  | 'dd'
  | 'MM'
  | 'MMM'
  | 'MMMM'
  | 'y'
  | 'yy'
  | 'shortDate'
  | 'fullDate'
  | 'fullDateTime'
  | 'mesPeriodo'
  | 'mesPeriodoAbreviado';

/** Dates and durations in words. A date text is "YYYY-MM-DD", with or without a time after it. */
export const DataUtils = {
  /** "janeiro" for 1; none for what is no month. */
  retornarPalavraMes(mes: number | string): string {
    // An empty month becomes index -1, which finds no entry and gives the empty text.
    return listaMeses[Number(mes) - 1]?.nome.toLowerCase() ?? '';
  },

  diaString(data: Texto): string {
    return escrita(data).slice(8, 10);
  },

  numeroDiaString(data: Texto): string {
    return DataUtils.diaString(data).replace(/^0/, '');
  },

  mesString(data: Texto): string {
    return escrita(data).slice(5, 7);
  },

  mesStringCompleto(data: Texto): string {
    return DataUtils.retornarPalavraMes(DataUtils.mesString(data));
  },

  anoString(data: Texto): string {
    return escrita(data).slice(0, 4);
  },

  anoStringAbreviado(data: Texto): string {
    return escrita(data).slice(2, 4);
  },

  /** "TER", or "--" for what is no date. */
  dataToDiaSemanal(valor: Texto | Date): string {
    const dia = lerDia(valor);
    return dia ? DIAS_DA_SEMANA[diaDaSemana(dia)] : '--';
  },

  /** Empty for what is no date. */
  retornarDataEmFormato(valor: Texto, formato: string): string {
    // `lerDia` gives null for "202403", so the two period formats must keep the text as it came.
    const data = formato.startsWith('mesPeriodo') ? textoDe(valor) : lerDia(valor);
    if (!data) return '';
    switch (formato as FormatoData) {
      case 'd':
        return DataUtils.numeroDiaString(data);
      case 'dd':
        return DataUtils.diaString(data);
      case 'MM':
        return DataUtils.mesString(data);
      case 'MMM':
        return DataUtils.mesStringCompleto(data).slice(0, 3);
      case 'MMMM':
        return DataUtils.mesStringCompleto(data);
      case 'y':
        return DataUtils.anoString(data);
      case 'yy':
        return DataUtils.anoStringAbreviado(data);
      case 'shortDate':
        return `${DataUtils.diaString(data)}/${DataUtils.mesString(data)}/${DataUtils.anoString(data)}`;
      case 'fullDate':
        return `${DataUtils.numeroDiaString(data)} de ${DataUtils.mesStringCompleto(data)} de ${DataUtils.anoString(data)}`;
      case 'fullDateTime':
        // `data` has lost its time, so the value itself is read again. As UTC, a text without a
        // time zone keeps the hour that is written in it, wherever the phone is.
        return dayjs.utc(textoDe(valor)).format('DD [de] MMMM [de] YYYY [às] HH:mm');
      // These two formats take a value in the form "YYYYMM".
      case 'mesPeriodo':
        return `${DataUtils.retornarPalavraMes(data.slice(4, 6))}/${data.slice(0, 4)}`;
      case 'mesPeriodoAbreviado':
        return `${DataUtils.retornarPalavraMes(data.slice(4, 6)).slice(0, 3)}/${data.slice(0, 4)}`;
      default:
        return '';
    }
  },

  /** "1:02" for 3725. */
  SegundosToHorario(segundos?: number | null): string {
    // Seconds are dropped, not rounded, and the hours don't start again after 24: 90000 gives
    // "25:00".
    const minutos = Math.floor((segundos ?? 0) / 60);
    return `${Math.floor(minutos / 60)}:${doisDigitos(minutos % 60)}`;
  },

  /** "01:02" for 3725. */
  SegundosToHorarioDoisDigitos(segundos?: number | null): string {
    return DataUtils.SegundosToHorario(segundos).padStart(5, '0');
  },

  /** "02:05" for 125, but "0:00" for zero or no minutes. */
  MinutosToHorario(minutos?: number | null): string {
    return minutos
      ? `${doisDigitos(Math.floor(minutos / 60))}:${doisDigitos(minutos % 60)}`
      : '0:00';
  },

  /** Takes "HH:MM". */
  horarioToSegundos(horario: string): number {
    // The hour needs both digits: "01:30" gives 5400, but "1:30" gives NaN.
    return 60 * (60 * Number(horario.slice(0, 2)) + Number(horario.slice(3)));
  },

  /** The time since the epoch, as "H:MM". */
  momentToTime(valor?: Dayjs | null): string {
    return DataUtils.SegundosToHorario(DataUtils.momentTimeToSegundos(valor));
  },

  momentTimeToSegundos(valor?: Dayjs | null): number {
    return valor ? Math.floor(valor.valueOf() / 1000) : 0;
  },

  /** "10 a 12 de março", "31 de março a 02 de abril". */
  formatarPeriodo(inicio: ConfigType, fim?: ConfigType): string | null {
    // A missing or unreadable start becomes an invalid date, for which `lerDia` gives null.
    const de = lerDia(lerData(inicio).toDate());
    if (!de) return null;
    // Without an end, the period is the one day of its start.
    const ate = lerDia(lerData(fim).toDate()) ?? de;
    const [mesDe, mesAte] = [de, ate].map((dia) => DataUtils.mesStringCompleto(dia));
    const dias = diasEntre(de, ate);
    if (dias === 0) return `${DataUtils.diaString(de)} de ${mesDe}`;

    const primeiro = DataUtils.diaString(de) + (mesDe === mesAte ? '' : ` de ${mesDe}`);
    // Two days in a row are joined with "e": "10 e 11 de março".
    return `${primeiro} ${dias > 1 ? 'a' : 'e'} ${DataUtils.diaString(ate)} de ${mesAte}`;
  },
};

/**
 * The slices above count on "YYYY-MM-DD", so "05/03/2024" must become "2024-03-05" first. No date
 * gives empty parts.
 */
function escrita(data: Texto): string {
  return lerDia(data) ?? '';
}

function doisDigitos(numero: number): string {
  return String(numero).padStart(2, '0');
}
