import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * What the calendar controls and the scheduling pages tell each other. Listeners run at once, in the
 * order in which they came: an answer arrives before `next` returns, and the calendar counts on that.
 */
@Service()
export class GlobalEventService {
  /** The calendar shows another month (1 to 12). */
  readonly calendarioMesAlterado = new Subject<{ mes: number; ano: number }>();

  /** The days that can be booked; with `mudouMes` the calendar draws the month again. */
  readonly agendaAlterada = new Subject<{ datasValidas: unknown[]; mudouMes: boolean }>();
}
