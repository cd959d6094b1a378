import { Pipe, type PipeTransform } from '@angular/core';

import { formatarDinheiro } from './dinheiro';

/**
 * The pipe for amounts of money. It shows "R$ 1.234,50", whether the back end sends a number or a text.
 *
 * The statements of doctors have a pipe of their own, `reais`, which keeps a third decimal.
 */
@Pipe({ name: 'dinheiro' })
export class DinheiroPipe implements PipeTransform {
  readonly transform = formatarDinheiro;
}
