import { Pipe, type PipeTransform } from '@angular/core';

import { DataUtils, type FormatoData } from './data-utils';
import { lerDia } from './dia';
import type { Texto } from './texto';

/**
 * Shows a day in one of the named formats, without converting time zones. "ddd" gives the weekday. Use this
 * pipe for most dates.
 */
@Pipe({ name: 'data' })
export class DataPipe implements PipeTransform {
  transform(data: Texto | Date, formato: FormatoData | 'ddd' = 'shortDate', semData = ''): string {
    if (!data) return semData;
    if (formato === 'ddd') return DataUtils.dataToDiaSemanal(data);
    const texto = data instanceof Date ? lerDia(data) : data;
    return DataUtils.retornarDataEmFormato(texto, formato) || semData;
  }
}
