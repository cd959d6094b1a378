/*
 * Puts notices into the store and lets three bars show them, one for each of the pages `home`,
 * `saude` and `reembolso_saude`.
 */
import { Component, inject } from '@angular/core';

import { SnackbarStore } from '#core/overlays/snackbar-store';
import { SnackbarComponent } from './snackbar-component';

/** Closing a notice shows the next one. */
@Component({
  selector: 'snackbar-examples',
  imports: [SnackbarComponent],
  host: { class: 'ui-stack' },
  template: `
    <snackbar storage="home" />
    <snackbar storage="saude" />
    <snackbar storage="reembolso_saude" />
  `,
})
export default class SnackbarExamples {
  constructor() {
    const store = inject(SnackbarStore);
    const { avaliacaoSaude, atualizarApp, cartaoBloqueado, altaDemanda } = store.snackbars;
    // Without a page both land on `home`, so closing the first there brings up the second.
    for (const item of [avaliacaoSaude, atualizarApp]) store.addSnackbar(item);
    cartaoBloqueado.action.fn = () => undefined;
    store.addSnackbar(cartaoBloqueado, false, 'saude');
    // A copy, so that hiding the close button doesn't change the store's own item.
    store.addSnackbar({ ...altaDemanda, hideCloseButton: true }, false, 'reembolso_saude');
  }
}
