import { Directive, computed, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { ControleBase } from '#ui/controls/campo/controle-base';

/** Base of what a member answers with yes or no: true, false, or null as long as nothing is answered. */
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
