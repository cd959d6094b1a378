import { Directive, computed, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { acompanhar } from './acompanhar';
import { ControleBase } from './controle-base';
import { anunciarControle } from './em-foco';

/**
 * Base of the controls that have a label and messages. `moldura-campo` draws both around what the
 * control puts into it; that element takes `idCampo()` as its id, `idMensagem` as its
 * `aria-describedby` and `invalido()` as its `aria-invalid`.
 */
@Directive({
  host: {
    class: 'ui-field',
    '[class.is-error]': 'invalido()',
    '[class.is-disabled]': 'desativado()',
    // The id is the inner field's. On both, the label would lead to the wrong one.
    '[attr.id]': 'null',
    // Without this, browsers show the title a second time, as a hint.
    '[attr.title]': 'null',
    // By this the page finds the field, however its control was bound.
    '[attr.formcontrolname]': 'nomeDoControle()',
  },
})
export abstract class CampoBase<T> extends ControleBase<T> {
  readonly label = input<string | null>();
  readonly id = input<string | null>();
  /** A rule, or the rules, whose messages show before anything is sent. */
  readonly infoError = input<string | readonly string[] | null>(null);

  /** What is wrong, or null for nothing, where the page finds that out itself. */
  readonly erro = input<string | null>();

  private readonly nome = idUnico('campo');
  /** The page's own id, unless a page beneath this one has it already: labels would lead there. */
  readonly idCampo = computed(() => {
    const id = this.id();
    return id && !document.getElementById(id) ? id : this.nome;
  });
  readonly idRotulo = `${this.nome}-rotulo`;
  readonly idMensagem = `${this.nome}-mensagem`;

  protected readonly nomeDoControle = computed(() => {
    const controle = this.controle();
    const irmaos = Object.entries(controle?.parent?.controls ?? {});
    return irmaos.find(([, irmao]) => irmao === controle)?.[0] ?? null;
  });
  readonly invalido = computed(() => {
    if (this.erro() !== undefined) return this.erro() !== null;
    const controle = acompanhar(this.controle());
    return !!controle?.invalid && controle.touched;
  });

  constructor() {
    super();
    anunciarControle(this.controle);
  }

  setFocus(): void {
    document.getElementById(this.idCampo())?.focus();
  }
}
