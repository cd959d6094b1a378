import { Directive, input } from '@angular/core';

/** A field that knows whether the member has changed it. */
export interface ItemModificavel {
  estaModificado(): boolean;
}

/**
 * Tells whether the fields inside were changed, all of them or at least one:
 * `<form validaModificados #campos="validaModificados">`. The fields register themselves.
 */
@Directive({ selector: '[validaModificados]', exportAs: 'validaModificados' })
export class ValidaModificadosDirective {
  readonly tipoValidacao = input<'todos' | 'noMinimoUm'>('todos');
  readonly items: ItemModificavel[] = [];

  get foramModificados(): boolean {
    return this.tipoValidacao() === 'noMinimoUm'
      ? this.validaSeUmOuMaisForamModificados()
      : this.validaSeTodosForamModificados();
  }

  adicionarItem(item: ItemModificavel): void {
    this.items.push(item);
  }

  validaSeTodosForamModificados(): boolean {
    return this.items.every((item) => item.estaModificado());
  }

  validaSeUmOuMaisForamModificados(): boolean {
    return this.items.some((item) => item.estaModificado());
  }
}
