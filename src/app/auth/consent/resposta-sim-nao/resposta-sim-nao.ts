import { Directive, computed, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { ControleBase } from '#ui/controls/campo/controle-base';

/** Base of the controls for a question with yes or no. The value is true, false, or null before the answer. */
@Directive()
export abstract class RespostaSimNao extends ControleBase<boolean> {
  readonly titulo = input<string | null>();
  readonly descricao = input<string | null>();

  readonly nome = idUnico('resposta');
  readonly invalido = computed(() => {
    const controle = acompanhar(this.controle());
    return !!controle?.invalid && controle.dirty;
  });

  responder(valor: boolean): void {
    this.mudar(valor);
  }
}
