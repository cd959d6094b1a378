import { Pipe, type PipeTransform } from '@angular/core';

import { DataUtils, type FormatoData } from './data-utils';
import { lerDia } from './dia';
import type { Texto } from './texto';

/** A day as it is written, in one of the named formats; "ddd" is the weekday. The one for most dates. */
@Pipe({ name: 'data' })
export class DataPipe implements PipeTransform {
  transform(data: Texto | Date, formato: FormatoData | 'ddd' = 'shortDate', semData = ''): string {
    if (!data) return semData;
    if (formato === 'ddd') return DataUtils.dataToDiaSemanal(data);
    const texto = data instanceof Date ? lerDia(data) : data;
    return DataUtils.retornarDataEmFormato(texto, formato) || semData;
  }
}
