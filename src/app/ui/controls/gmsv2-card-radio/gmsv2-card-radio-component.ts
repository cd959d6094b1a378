import { Component, input, model } from '@angular/core';

/**
 * An option of the guides' pickers, inside an element with the role "radiogroup". All cards of a group
 * are bound to the same `escolhido`; tapping the chosen one again clears it.
 */
@Component({
  selector: 'gmsv2-card-radio',
  template: `
    <label class="ui-row">
      <span class="ui-row-text">
        @if (props().label; as label) {
          <span class="ui-row-title">{{ label }}</span>
        }
        <ng-content />
      </span>
      <input
        type="radio"
        class="ui-mark"
        [name]="grupo()"
        [checked]="escolhido() === props().item"
        (click)="escolhido.set(escolhido() === props().item ? null : props().item)"
      />
    </label>
  `,
  styles: ':host { display: block } label { cursor: pointer }',
})
export class Gmsv2CardRadioComponent {
  /** `item` is the card's place in its list, from 1. */
  readonly props = input.required<{ item: number; label?: string }>();
  /** Name of the group. It must differ from the groups on pages that are still open below. */
  readonly grupo = input.required<string>();
  readonly escolhido = model<number | null>(null);
}
