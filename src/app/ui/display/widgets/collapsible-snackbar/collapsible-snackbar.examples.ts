/*
 * Puts one notice under each of two keys of the store. Each component finds its own through
 * `storage`, which has to equal the key used here.
 */
import { Component, inject } from '@angular/core';

import { SnackbarStore } from '#core/overlays/snackbar-store';
import { CollapsibleSnackbarComponent } from './collapsible-snackbar-component';

@Component({
  selector: 'collapsible-snackbar-examples',
  imports: [CollapsibleSnackbarComponent],
  host: { class: 'ui-stack' },
  template: `
    <collapsible-snackbar storage="odonto_dezeviz" />
    <collapsible-snackbar storage="saude" />
  `,
})
export default class CollapsibleSnackbarExamples {
  /**
   * Runs before the template creates the two components, so the notices are there at their first
   * rendering.
   */
  constructor() {
    const store = inject(SnackbarStore);
    // Used unchanged for `saude`. The other notice copies it and adds the texts, among them the
    // link text `descriptionBottom`.
    const action = { icon: 'fal fa-exclamation-circle', label: 'Pagamento em atraso' };
    store.setSnackbar('saude', [{ id: 'pendenciaFinanceiraSaude', priority: 0, action }]);
    store.setSnackbar('odonto_dezeviz', [
      {
        id: 'pendenciaFinanceiraOdonto',
        priority: 0,
        class: '--danger',
        action: {
          ...action,
          description: 'Há uma mensalidade de <b>R$ 86,00</b> em aberto.',
          descriptionBottom: 'Ver boleto',
        },
      },
    ]);
  }
}
