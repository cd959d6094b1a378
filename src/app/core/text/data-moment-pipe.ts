import { Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType } from 'dayjs';

import { type Dayjs, lerData } from './dayjs';

const CALENDARIO = {
  sameDay: '[Hoje às] LT',
  nextDay: '[Amanhã às] LT',
  nextWeek: 'dddd [às] LT',
  lastDay: '[Ontem às] LT',
  lastWeek(this: Dayjs) {
    return this.format(`[${[0, 6].includes(this.day()) ? 'Último' : 'Última'}] dddd [às] LT`);
  },
  sameElse: 'L',
};

/** A date in any format of the date library, or, with "calendar", as people say it. */
@Pipe({ name: 'dataMoment' })
export class DataMomentPipe implements PipeTransform {
  transform(valor: ConfigType, formato = 'DD/MM/YYYY', formatoEntrada?: string): string {
    if (!valor) return '';
    const data = lerData(valor, formatoEntrada);
    if (!data.isValid()) return '';
    return formato === 'calendar' ? data.calendar(undefined, CALENDARIO) : data.format(formato);
  }
}
