import { DestroyRef, Directive, inject } from '@angular/core';
import { Subscription } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from './event-logger-service';

/**
 * Base of pages and sheets that tell their name to analytics: `constructor() { super();
 * this.registrerScreenView('home_saude_SV'); }`
 */
@Directive()
export abstract class ScreenViewPage {
  protected readonly eventLogger = inject(EventLoggerService);
  private readonly subscriptions = new Subscription();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.subscriptions.unsubscribe());
  }

  /** Only the insurer's and the dental app report screens. */
  protected registrerScreenView(nome: string): void {
    if (ehSeguradora() && nome) this.eventLogger.logScreenView(nome);
  }

  /** Subscriptions that end when the page closes. */
  protected addSubscriptions(...subscriptions: Subscription[]): void {
    for (const subscription of subscriptions) this.subscriptions.add(subscription);
  }
}
