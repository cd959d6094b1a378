import { Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType } from 'dayjs';

import { lerData, lerDataNaClinica } from './dayjs';

/**
 * Shows a date with its time, in the time zone of the clinic and in any format. Use it if `data` doesn't have
 * the format.
 */
@Pipe({ name: 'dataMoment' })
export class DataMomentPipe implements PipeTransform {
  transform(valor: ConfigType, formato = 'DD/MM/YYYY', formatoEntrada?: string): string {
    if (!valor) return '';
    const data = formatoEntrada ? lerData(valor, formatoEntrada) : lerDataNaClinica(valor);
    return data.isValid() ? data.format(formato) : '';
  }
}
