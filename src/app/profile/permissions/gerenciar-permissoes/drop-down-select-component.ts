import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';

/** A small select inside a row. It opens the phone's own list. */
@Component({
  selector: 'drop-down-select',
  template: `
    <select
      #lista
      [attr.aria-label]="nome()"
      [disabled]="disabled()"
      (change)="escolher(lista.value)"
    >
      @if (control().value === null) {
        <option value="" selected disabled>Selecione</option>
      }
      @for (opcao of options(); track $index) {
        <option [value]="$index" [selected]="opcao.value === control().value">
          {{ opcao.label }}
        </option>
      }
    </select>
    <i class="fal fa-chevron-down" aria-hidden="true"></i>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
    }
    select {
      min-height: var(--touch);
      padding: 0 var(--space-10) 0 var(--space-3);
      border: 1.5px solid var(--border-control);
      border-radius: var(--radius-control);
      background: var(--surface-raised);
      color: var(--text);
      /* Safari zooms in on smaller letters. */
      font: var(--type-label);
      appearance: none;
      &:disabled {
        border-color: var(--border);
        background: none;
        color: var(--text-muted);
        opacity: 1;
      }
    }
    i {
      position: absolute;
      right: var(--space-3);
      color: var(--text-muted);
      pointer-events: none;
    }
  `,
})
export class DropDownSelectComponent<T> {
  readonly options = input.required<readonly { label: string; value: T }[]>();
  readonly control = input.required<FormControl<T | null>>();
  readonly nome = input.required<string>();
  readonly disabled = input(false);

  protected escolher(posicao: string): void {
    this.control().setValue(this.options()[Number(posicao)].value);
  }
}
