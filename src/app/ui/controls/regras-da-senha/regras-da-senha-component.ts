/*
 * Lists the rules it is given and marks the ones still missing; it checks no password itself. The
 * state is also written out as hidden text, since the icon is hidden from screen readers.
 */
import { Component, input } from '@angular/core';

export interface RegraDaSenha {
  /**
   * Also the key that tracks the list items, so two rules shouldn't share a text.
   */
  texto: string;
  /**
   * True while the rule is not met.
   */
  falta: boolean;
}

/** The rules for a new password, with a check mark at those that are met. */
@Component({
  selector: 'regras-da-senha',
  template: `
    @if (titulo()) {
      <div class="ui-field-help">{{ titulo() }}</div>
    }
    <ul role="list">
      @for (regra of regras(); track regra.texto) {
        <li class="ui-field-help" [class.--erro]="regra.falta">
          <i class="fas fa-check-circle" aria-hidden="true"></i>
          {{ regra.texto }}
          <span class="ui-hidden">{{ regra.falta ? 'falta' : 'cumprida' }}</span>
        </li>
      }
    </ul>
  `,
  styleUrl: './regras-da-senha-component.scss',
})
export class RegrasDaSenhaComponent {
  readonly titulo = input<string | null>();
  readonly regras = input.required<readonly RegraDaSenha[]>();
}
