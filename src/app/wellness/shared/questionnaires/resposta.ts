import { Directive } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';

/** Base of the answer fields that don't show their question: it stands elsewhere on the page. */
@Directive()
export abstract class Resposta extends ControleBase<string | number> {
  protected responder(valor: string | number | null | undefined): void {
    if (valor == null || valor === this.valor()) return;
    this.mudar(valor);
    this.tocar();
  }
}
