import { Pipe, type PipeTransform } from '@angular/core';

import { DataUtils, type FormatoData } from './data-utils';
import { lerDia } from './dia';

/** A date in one of the named formats; "ddd" is the weekday. */
@Pipe({ name: 'data' })
export class DataPipe implements PipeTransform {
  transform(
    data: string | Date | null | undefined,
    formato: FormatoData | 'ddd' = 'shortDate',
    semData = '',
  ): string {
    if (!data) return semData;
    if (formato === 'ddd') return DataUtils.dataToDiaSemanal(data);
    const texto = data instanceof Date ? lerDia(data) : data;
    return texto ? DataUtils.retornarDataEmFormato(texto, formato) : semData;
  }
}
