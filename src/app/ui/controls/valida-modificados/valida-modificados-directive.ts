import { Directive, input } from '@angular/core';

/** A field that knows whether the member has changed it. */
export interface ItemModificavel {
  estaModificado(): boolean;
}

/**
 * Tells in `foramModificados` whether the fields inside were changed: all of them, or with "noMinimoUm" at
 * least one. The fields register themselves.
 *
 *     <form validaModificados #campos="validaModificados">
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
