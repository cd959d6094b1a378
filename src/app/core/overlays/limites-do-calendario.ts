import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import { type Dayjs, lerData } from '#core/text/dayjs';

/** The first and the last day that can be chosen. */
export function limitesDoCalendario(config: CalendarioPickerConfig): {
  minima?: Dayjs;
  maxima?: Dayjs;
} {
  const minima = ler(config.minValue, config.minValueFormat);
  const maxima = ler(config.maxValue, config.maxValueFormat);
  if (minima && maxima && minima.isAfter(maxima)) {
    throw new Error('O valor mínimo deve ser menor que o maximo');
  }
  return { minima, maxima };
}

function ler(valor?: string | Date | null, formato = 'DD/MM/YYYY'): Dayjs | undefined {
  return valor ? lerData(valor, formato).startOf('day') : undefined;
}
