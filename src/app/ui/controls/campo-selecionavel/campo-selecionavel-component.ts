import { Component, booleanAttribute, input } from '@angular/core';

/** A button that looks like a select. The page decides what its `(click)` opens. */
@Component({
  selector: 'campo-selecionavel',
  template: `
    <button type="button" class="ui-field-box" aria-haspopup="dialog" [disabled]="disabled()">
      <span class="ui-field-value" [class.is-empty]="!value()">
        {{ value() || mensagemPadrao() }}
      </span>
      <i class="far fa-angle-down" aria-hidden="true"></i>
    </button>
  `,
  host: { class: 'ui-field', '[class.is-disabled]': 'disabled()' },
})
export class CampoSelecionavelComponent {
  readonly value = input<string | null>();
  /** Shown while there is no value. */
  readonly mensagemPadrao = input('Selecione');
  readonly disabled = input(false, { transform: booleanAttribute });
}
