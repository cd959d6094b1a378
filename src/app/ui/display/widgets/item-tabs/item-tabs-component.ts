import { Component, computed, input } from '@angular/core';

/** Icon and label of one button of a tab bar. */
@Component({
  selector: 'item-tabs',
  template: `
    <i aria-hidden="true" [class]="classes()"></i>
    {{ label() }}
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 2px;
      overflow-wrap: anywhere;
    }

    i {
      box-sizing: content-box;
      padding: 4px min(18px, 5vw);
      border-radius: var(--radius-round);
      font-size: var(--icon-size);
    }

    :host-context(.tab-selected) {
      font-weight: 700;
    }

    :host-context(.tab-selected) i {
      background: var(--brand);
      color: var(--on-brand);
    }
  `,
})
export class ItemTabsComponent {
  /** Icon classes ("fal fa-home"), or only the icon's name ("home"). */
  readonly icon = input('');
  readonly label = input<string | null>('');

  protected readonly classes = computed(() => {
    const icone = this.icon();
    return icone.includes('fa-') ? icone : `fal fa-${icone}`;
  });
}
