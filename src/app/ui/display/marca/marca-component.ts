import { Component } from '@angular/core';

import { environment } from '#core/config/environment';

/** Logo and name of the tenant, as on the start page and on the login page. */
@Component({
  selector: 'app-marca',
  template: `
    <svg viewBox="0 0 40 40" width="40" height="40" aria-hidden="true">
      <path fill="var(--ill-main)" d="M4 36V20a12 12 0 0 1 24 0v16z" />
      <path fill="var(--ill-warm)" d="M20 36V26a8 8 0 0 1 16 0v10z" />
      <circle fill="var(--ill-warm)" cx="30" cy="11" r="5" />
    </svg>
    {{ nome }}
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--space-2);
      color: var(--brand-deep);
      font: var(--type-title);
      letter-spacing: -0.02em;
      text-align: start;
    }

    svg {
      flex: none;
    }
  `,
})
export class MarcaComponent {
  protected readonly nome = environment.nomeTenant;
}
