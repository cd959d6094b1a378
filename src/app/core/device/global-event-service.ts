import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * Events between the calendar controls and the scheduling pages. Subscribers run before `next` returns, in the
 * order in which they subscribed. The calendar relies on that: the answer to its event must be there when
 * `next` returns.
 */
@Service()
export class GlobalEventService {
  /** The calendar shows another month (1 to 12). */
  readonly calendarioMesAlterado = new Subject<{ mes: number; ano: number }>();

  /** The days that can be booked; with `mudouMes` the calendar draws the month again. */
  readonly agendaAlterada = new Subject<{ datasValidas: unknown[]; mudouMes: boolean }>();
}
