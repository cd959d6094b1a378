import { Component } from '@angular/core';

/** Stands where the fields were, for whoever comes back from the page with the rules. */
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
