/*
 * Shows an optional title and question over two buttons and passes the answer on to the parent,
 * keeping no record of it.
 */
import { UpperCasePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';

/** A question that is answered with yes or no. */
@Component({
  selector: 'feedback',
  imports: [UpperCasePipe],
  template: `
    @if (title()) {
      <h3>{{ title() | uppercase }}</h3>
    }
    @if (question()) {
      <p>{{ question() }}</p>
    }
    <div class="ui-actions is-row">
      <button type="button" class="ui-button is-outline" (click)="answer.emit(false)">Não</button>
      <button type="button" class="ui-button" (click)="answer.emit(true)">Sim</button>
    </div>
  `,
  host: { class: 'ui-card', '[attr.title]': 'null' },
})
export class FeedbackComponent {
  /**
   * The host clears its own `title` attribute, which the browser would otherwise show as a
   * tooltip.
   */
  readonly title = input<string | null>();
  readonly question = input<string | null>();

  /**
   * True for "Sim", false for "Não", on every tap.
   */
  readonly answer = output<boolean>();
}
