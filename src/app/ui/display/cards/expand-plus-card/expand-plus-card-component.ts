import { Component } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';

/**
 * A term that shows its explanation at a tap. The title is HTML. While it is empty, the card looks like
 * loading.
 */
@Component({
  selector: 'expand-plus-card',
  imports: [SafePipe],
  template: `
    <section class="ui-card" [class.aberto]="aberto()">
      <h3>
        <button
          type="button"
          class="cabeca"
          [attr.aria-expanded]="aberto()"
          [attr.aria-label]="title() === '' ? 'Carregando' : null"
          (click)="alternar()"
        >
          <ng-content select=".title-start" />
          @if (title() === '') {
            <span class="espera"></span>
          } @else {
            <span class="titulo" [innerHTML]="title() | safe: 'html'"></span>
          }
          <i class="fal" aria-hidden="true" [class]="aberto() ? 'fa-minus' : 'fa-plus'"></i>
        </button>
      </h3>
      <div class="corpo">
        <div><ng-content /></div>
      </div>
    </section>
  `,
  styleUrls: ['../recolher.scss', '../expand-card/expand-card-component.scss'],
  styles: `
    .espera {
      width: 144px;
      height: 18px;
      margin-inline-end: auto;
      border-radius: var(--radius-round);
      background: var(--brand-soft);
    }
  `,
})
export class ExpandPlusCardComponent extends ExpandCardComponent {}
