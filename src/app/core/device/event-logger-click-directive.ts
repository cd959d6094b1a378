import { Directive, inject, input, linkedSignal } from '@angular/core';

import { EventLoggerService } from './event-logger-service';

type Evento = string | { evento: string } | null | undefined;

/**
 * Logs an event when its element is tapped. The tap goes no further: whatever else it does stands in
 * a handler on the element itself.
 */
@Directive({
  selector: '[eventLoggerClick]',
  exportAs: 'eventLoggerClick',
  host: { '(click)': 'registrar($event)' },
})
export class EventLoggerClickDirective {
  private readonly eventLoggerService = inject(EventLoggerService);

  readonly eventLoggerClick = input<Evento>();

  /** A name that goes away leaves the one before in place. */
  private readonly nome = linkedSignal<Evento, string>({
    source: this.eventLoggerClick,
    computation: (evento, anterior) =>
      (typeof evento === 'object' ? evento?.evento : evento) || (anterior?.value ?? ''),
  });

  protected registrar(click: Event): void {
    click.preventDefault();
    click.stopPropagation();
    if (this.nome()) this.eventLoggerService.log(this.nome());
  }
}
