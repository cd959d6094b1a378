import { Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType } from 'dayjs';

import { lerData, lerDataNaClinica } from './dayjs';

/** A date in any format of the date library. */
@Pipe({ name: 'dataMoment' })
export class DataMomentPipe implements PipeTransform {
  transform(valor: ConfigType, formato = 'DD/MM/YYYY', formatoEntrada?: string): string {
    if (!valor) return '';
    const data = formatoEntrada ? lerData(valor, formatoEntrada) : lerDataNaClinica(valor);
    return data.isValid() ? data.format(formato) : '';
  }
}
