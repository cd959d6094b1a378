/*
 * Lays out an optional icon and the projected question text in one row.
 */
import { Component, input } from '@angular/core';

/** A question beside its icon. */
@Component({
  selector: 'zad-iziro-wrapper-icone',
  template: `
    @if (icone()) {
      <span class="ui-blob is-brand"><i aria-hidden="true" [class]="'fal fa-' + icone()"></i></span>
    }
    <span class="ui-row-text ui-row-title"><ng-content /></span>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--space-3);
    }
  `,
})
export class WrapperIconeComponent {
  /**
   * The icon's name without its prefix: "bed" gives the class "fa-bed". Null or empty leaves out
   * the whole blob.
   */
  readonly icone = input<string | null>();
}
