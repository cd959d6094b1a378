import { Component, input } from '@angular/core';

import type { HeaderAction } from '#ui/display/headers/header-action';

/** The menu that a page header opens. */
@Component({
  selector: 'popover-actions',
  template: `
    @for (acao of actions(); track $index) {
      <button
        type="button"
        class="ui-row"
        [class.is-danger]="acao.colorDanger"
        [class.apagada]="acao.disable"
        [class.branca]="acao.bgWhite"
        (click)="executar(acao)"
      >
        @if (acao.icon) {
          <i aria-hidden="true" [class]="acao.icon"></i>
        }
        <span class="ui-row-text ui-row-title">{{ acao.label }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 2px;
      padding: var(--space-2);
    }

    button {
      border-radius: var(--radius-control);
    }

    .apagada {
      color: var(--text-disabled);
    }

    .branca {
      background: var(--surface-raised);
    }
  `,
})
export class PopoverActionsComponent {
  /** This menu. Ionic sets it. Closing it leaves a popover open that an entry may have opened above. */
  protected popover?: HTMLIonPopoverElement;

  readonly actions = input<HeaderAction[]>([]);

  /** Runs an entry and closes the menu. An entry without a function leaves the menu open. */
  protected executar({ fn }: HeaderAction): void {
    if (!fn) return;
    fn();
    void this.popover?.dismiss();
  }
}
