/*
 * Shows five dots with the second one current, and an onboarding footer at the first of two
 * slides. That footer has no `ionSlides`, so there is nothing to advance.
 */
import { Component } from '@angular/core';

import { NotificationCounterComponent } from './notification-counter-component';

@Component({
  selector: 'notification-counter-examples',
  imports: [NotificationCounterComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-notification-counter [total]="5" [currentIndex]="1" />
    <app-notification-counter
      type="onboarding-dinamico"
      tenant="dezeviz"
      [slideList]="[1, 2]"
      [slideLastIndex]="1"
    />
  `,
})
export default class NotificationCounterExamples {}
