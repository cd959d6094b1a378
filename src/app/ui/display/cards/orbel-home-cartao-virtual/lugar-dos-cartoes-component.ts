import { Component } from '@angular/core';

/** Placeholder for the heading and the first card while the cards are loading. */
@Component({
  selector: 'app-lugar-dos-cartoes',
  template: `<span class="ui-hidden">Carregando</span>`,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 20px;
    }

    :host::before {
      width: 60%;
      height: 1.5rem;
      border-radius: var(--radius-round);
      background: var(--surface-soft);
      content: '';
    }

    :host::after {
      min-height: 236px;
      border-radius: 28px;
      background: var(--surface-soft);
      content: '';
    }
  `,
  host: { role: 'status' },
})
export class LugarDosCartoesComponent {}
