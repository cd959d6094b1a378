import { Directive, computed, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { acompanhar } from './acompanhar';
import { ControleBase } from './controle-base';
import { anunciarControle } from './em-foco';

/**
 * Base of the fields with a label and messages. `<moldura-campo>` draws both around the native element. That
 * element takes `idCampo()` as its id, `idMensagem` as its `aria-describedby` and `invalido()` as its
 * `aria-invalid`.
 */
@Directive({
  host: {
    class: 'ui-field',
    '[class.is-error]': 'invalido()',
    '[class.is-disabled]': 'desativado()',
    // Keep the id off the host: it belongs to the native element inside, which the label points to.
    '[attr.id]': 'null',
    // Remove the attribute: browsers would show the title a second time, as a tooltip.
    '[attr.title]': 'null',
    // Always set, also with `[formControl]`: the page finds the field by this attribute.
    '[attr.formcontrolname]': 'nomeDoControle()',
  },
})
export abstract class CampoBase<T> extends ControleBase<T> {
  readonly label = input<string | null>();
  readonly id = input<string | null>();
  /**
   * Validators (by the key of their error) whose messages show while the member types: a key shows one hint, a
   * list shows all rules with a tick at those that are met.
   */
  readonly infoError = input<string | readonly string[] | null>(null);

  /**
   * The error that the page itself has found, or null for none. If set, the control's own errors are not shown.
   */
  readonly erro = input<string | null>();

  private readonly nome = idUnico('campo');
  /**
   * The `id` that the page gives. If a page that is still open below has the same id, a new one: the label
   * would point to the field of that page.
   */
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
