import { Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType } from 'dayjs';

import { lerDataNaClinica } from './dayjs';
import { StringUtils } from './string-utils';

/** An appointment in full, where there is room for one line of it: "Segunda, 04 de março de 2024 - 14:05". */
@Pipe({ name: 'writenDate' })
export class WritenDatePipe implements PipeTransform {
  transform(valor: ConfigType): string {
    if (!valor) return '';
    const data = lerDataNaClinica(valor);
    if (!data.isValid()) return '';
    const dia = StringUtils.toTitleCase(data.format('dddd').replace('-feira', ''));
    return `${dia}, ${data.format('DD [de] MMMM [de] YYYY - HH:mm')}`;
  }
}
