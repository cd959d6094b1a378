import { inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * Whether the page that is being made was opened by another one. A code is sent only then: going back and forth
 * in the browser, or a reload, must not send another.
 */
export function vemDeOutraPagina(): boolean {
  const navegacao = inject(Router).currentNavigation();
  return !navegacao || !!navegacao.extras.info;
}
