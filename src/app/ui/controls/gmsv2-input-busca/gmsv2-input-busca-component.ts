/*
 * Shows a text field with a magnifier button that focuses it and, while there is text, a button
 * that clears it. Typing and Enter both go through `digitar`, which hands the field's text to the
 * inherited `mudar`, and the template shows what `valor()` holds. The number of results sits in a
 * polite live region, which is blank while there is no text.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import { type Achados, contagemDaBusca } from '#ui/controls/search-input/search-input-component';

/** The search field of the guides, which emits the text at each key. */
@Component({
  selector: 'gmsv2-input-busca',
  template: `
    <button
      type="button"
      class="ui-icon-button lupa"
      aria-label="Buscar"
      tabindex="-1"
      (click)="campo.focus()"
    >
      <i class="fal fa-search" aria-hidden="true"></i>
    </button>
    <input
      #campo
      enterkeyhint="search"
      autocomplete="off"
      [attr.aria-label]="props()?.placeholder ?? 'Busca'"
      [attr.inputmode]="somenteCep() ? 'numeric' : null"
      [placeholder]="props()?.placeholder ?? ''"
      [value]="valor() ?? ''"
      (input)="digitar(campo)"
      (keydown.enter)="digitar(campo)"
    />
    @if (valor()) {
      <button type="button" class="ui-icon-button" aria-label="Limpar" (click)="limpar(campo)">
        <i class="fal fa-times" aria-hidden="true"></i>
      </button>
    }
    <span class="ui-hidden" aria-live="polite">{{ valor() ? contagem() : '' }}</span>
  `,
  styleUrl: '../search-input/search-input-component.scss',
  host: { class: '--active' },
})
export class Gmsv2InputBuscaComponent extends ControleBase<string> {
  readonly props = input<{ placeholder?: string }>();
  readonly somenteCep = input(false, { transform: booleanAttribute });
  /** What the search has found, so that screen readers can announce how many results there are. */
  readonly encontrados = input<Achados>();
  protected readonly contagem = computed(() => contagemDaBusca(this.encontrados()));

  readonly clearInput = output();

  protected digitar(campo: HTMLInputElement): void {
    // With `somenteCep`, whatever is not a digit or a hyphen is dropped: "12345-678 a" becomes
    // "12345-678". The field itself is rewritten first, so the text on screen and the text passed
    // on are the same.
    if (this.somenteCep()) campo.value = campo.value.replace(/[^\d-]/g, '');
    this.mudar(campo.value);
  }

  protected limpar(campo: HTMLInputElement): void {
    this.mudar('');
    // Emitted after `mudar('')`, so the empty value has already been handed on when listeners run.
    this.clearInput.emit();
    campo.focus();
  }
}
