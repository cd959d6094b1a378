/*
 * Links a carousel and its dots in both directions through the signal `atual`. A swipe writes it
 * by the two-way binding, and the marked dot follows. A tapped dot calls `slideTo`, which sets
 * `atual` before the scrolling ends.
 */
import { Component, signal } from '@angular/core';

import { NotificationCounterComponent } from '#ui/display/widgets/notification-counter/notification-counter-component';
import { SlidesComponent } from './slides-component';

@Component({
  selector: 'slides-examples',
  imports: [NotificationCounterComponent, SlidesComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-slides #slides aria-label="Dicas" [(atual)]="atual">
      @for (dica of dicas; track dica) {
        <p class="ui-card">{{ dica }}</p>
      }
    </app-slides>
    <app-notification-counter
      [total]="dicas.length"
      [currentIndex]="atual()"
      (dotClicked)="slides.slideTo($event)"
    />
  `,
})
export default class SlidesExamples {
  /**
   * The loop tracks the slides by their text, so the texts have to differ.
   */
  protected readonly dicas = ['Beba água', 'Durma bem', 'Caminhe todos os dias'];
  protected readonly atual = signal(0);
}
