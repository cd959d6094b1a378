import { type Dayjs, dayjs } from '#core/text/dayjs';
import { type Dia, diasNoMes, hoje, lerDia } from '#core/text/dia';

export interface DiaCalendario {
  /** The day of the month as shown: "5". */
  label: string;
  /** The day of the month with two digits: "05". */
  value: string;
  isToday: boolean;
  selected: boolean;
  disabled: boolean;
  /** An event begins on this day. */
  hasAgenda: boolean;
  /** The name for screen readers: "domingo, 5 de maio de 2024". */
  nome: string;
}

/** Always six weeks from Sunday to Saturday, so that the calendar keeps its height in every month. */
export type Semanas = (DiaCalendario | null)[][];

export interface Marcas {
  selecionada: Dia | null;
  minima?: Dayjs;
  maxima?: Dayjs;
  /** The only days that can be chosen. */
  validas?: ReadonlySet<Dia | null>;
  comEvento: ReadonlySet<Dia | null>;
}

/** @param mes counts from 0 */
export function montarSemanas(ano: number, mes: number, marcas: Marcas): Semanas {
  const vazios = new Date(ano, mes, 1).getDay();
  const quantos = diasNoMes(ano, mes + 1);
  return Array.from({ length: 6 }, (_, semana) =>
    Array.from({ length: 7 }, (_, coluna) => {
      const dia = 7 * semana + coluna - vazios + 1;
      return dia >= 1 && dia <= quantos ? montarCelula(new Date(ano, mes, dia), marcas) : null;
    }),
  );
}

function montarCelula(inicio: Date, marcas: Marcas): DiaCalendario {
  const { selecionada, minima, maxima, validas, comEvento } = marcas;
  const dia = lerDia(inicio);
  const data = dayjs(inicio);
  return {
    label: data.format('D'),
    value: data.format('DD'),
    isToday: dia === hoje(),
    selected: dia === selecionada,
    disabled:
      (!!validas && !validas.has(dia)) ||
      data.isAfter(maxima ?? data) ||
      data.isBefore(minima ?? data),
    hasAgenda: comEvento.has(dia),
    nome: data.format('dddd, D [de] MMMM [de] YYYY'),
  };
}
