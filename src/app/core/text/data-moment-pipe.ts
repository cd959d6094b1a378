import { Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType } from 'dayjs';

import { lerData, lerDataNaClinica } from './dayjs';

/** For hours, and for what `data` has no format for: a moment by the clinic's clock, in any format. */
@Pipe({ name: 'dataMoment' })
export class DataMomentPipe implements PipeTransform {
  transform(valor: ConfigType, formato = 'DD/MM/YYYY', formatoEntrada?: string): string {
    if (!valor) return '';
    const data = formatoEntrada ? lerData(valor, formatoEntrada) : lerDataNaClinica(valor);
    return data.isValid() ? data.format(formato) : '';
  }
}
