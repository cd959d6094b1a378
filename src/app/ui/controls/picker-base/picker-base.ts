import { Directive, ElementRef, inject } from '@angular/core';

import { umaVez } from '#core/state/uma-vez';
import { ControleBase } from '#ui/controls/campo/controle-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';

/**
 * Base of the directives that make an element a form field whose value is chosen in a modal. On a
 * `custom-input` with `selectable` the value is shown in that field, and `showClearItemButton` lets members
 * empty it. Any other element becomes a button, and its template shows the value:
 *
 *     <button dateScrollPicker #data="dateScrollPicker">{{ data.valor() }}</button>
 */
@Directive({
  host: {
    // The title is for the modal only: on the element browsers would show it as a tooltip.
    '[attr.title]': 'null',
    '[attr.aria-haspopup]': 'campo ? null : "dialog"',
    '[attr.disabled]': 'botao && desativado() ? "" : null',
    '[attr.role]': 'semPapel ? "button" : null',
    '[attr.tabindex]': 'semPapel ? (desativado() ? -1 : 0) : null',
    '[attr.aria-disabled]': 'semPapel && desativado() ? true : null',
    '(click)': 'tocarNoElemento($event)',
    '(keydown.enter)': 'teclarNoElemento($event)',
    '(keydown.space)': 'teclarNoElemento($event)',
  },
})
export abstract class PickerBase extends ControleBase<string> {
  protected readonly campo = inject(CustomInputComponent, { self: true, optional: true });
  protected readonly botao =
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.matches('button, ion-button');
  protected readonly semPapel = !this.campo && !this.botao;

  constructor() {
    super();
    this.campo?.openModal.subscribe(() => void this.abrir());
    this.campo?.clearItem.subscribe(() => this.escolher(null));
  }

  /** Opens the modal. Resolves with the chosen value, or with undefined if the member closes it. */
  protected abstract escolherNoModal(): Promise<string | undefined>;

  readonly abrir = umaVez(async () => {
    if (this.desativado()) return;
    const escolha = await this.escolherNoModal();
    if (escolha !== undefined) this.escolher(escolha);
  });

  override writeValue(valor: string | null): void {
    super.writeValue(valor);
    this.campo?.writeValue(valor);
  }

  override registerOnChange(aoMudar: (valor: string | null) => void): void {
    super.registerOnChange(aoMudar);
    this.campo?.registerOnChange(aoMudar);
  }

  override setDisabledState(desativado: boolean): void {
    super.setDisabledState(desativado);
    this.campo?.setDisabledState(desativado);
  }

  protected escolher(valor: string | null): void {
    this.mudar(valor);
    this.campo?.writeValue(valor);
  }

  protected teclarNoElemento(evento: Event): void {
    if (this.semPapel) this.tocarNoElemento(evento);
  }

  protected tocarNoElemento(evento: Event): void {
    if (this.campo) return;
    evento.preventDefault();
    evento.stopPropagation();
    void this.abrir();
  }
}
