import { Component } from '@angular/core';

/**
 * Shown in place of the fields when the member comes back from the page with the rules for adult dependants.
 */
@Component({
  selector: 'app-dependente-maior',
  template: `
    <p class="ui-notice is-warning">
      <i class="fal fa-info-circle" aria-hidden="true"></i>
      <span
        >Quem tem 18 anos ou mais faz a própria solicitação. Escolha outra pessoa para
        continuar.</span
      >
    </p>
  `,
})
export class DependenteMaiorComponent {}
