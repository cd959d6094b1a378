import { Pipe, type PipeTransform } from '@angular/core';

import { formatarDinheiro } from '#core/text/dinheiro';

/** "R$ 1.234,50", of a number or of any text in which the back end writes an amount. */
@Pipe({ name: 'dinheiro' })
export class DinheiroPipe implements PipeTransform {
  readonly transform = formatarDinheiro;
}
