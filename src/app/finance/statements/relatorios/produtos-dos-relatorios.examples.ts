import { Component, signal } from '@angular/core';

import { ProdutosDosRelatoriosComponent } from './produtos-dos-relatorios-component';

@Component({
  selector: 'produtos-dos-relatorios-examples',
  imports: [ProdutosDosRelatoriosComponent],
  template: `
    <button type="button" class="ui-button is-outline" (click)="aberta.set(true)">
      Produtos com autorizações
    </button>
    <app-produtos-dos-relatorios [(exibirAutorizacoes)]="aberta" />
  `,
})
export default class ProdutosDosRelatoriosExamples {
  protected readonly aberta = signal(false);
}
