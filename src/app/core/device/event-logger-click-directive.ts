import { Directive, inject, input, linkedSignal } from '@angular/core';

import { EventLoggerService } from './event-logger-service';

type Evento = string | { evento: string } | null | undefined;

/**
 * Logs an event when its element is tapped. It stops the click there: handlers on parent elements don't run.
 * Put what else the tap does into a handler on the element itself.
 */
@Directive({
  selector: '[eventLoggerClick]',
  exportAs: 'eventLoggerClick',
  host: { '(click)': 'registrar($event)' },
})
export class EventLoggerClickDirective {
  private readonly eventLoggerService = inject(EventLoggerService);

  readonly eventLoggerClick = input<Evento>();

  /** When the input becomes empty, the last name is kept. */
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
