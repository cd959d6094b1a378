/*
 * Draws a radio group for one question and passes each click on to the answer object that it was
 * given. It keeps no state: the checked, active and invalid looks are read from that object's
 * signals, and `responder` writes the new value there. The radios take their shared name from the
 * answer's `nome`, so several questions on one page don't uncheck each other.
 */
import { Component, input } from '@angular/core';

import type { RespostaSimNao } from './resposta-sim-nao';

/**
 * The buttons "yes" and "no" of an answer. Screen readers take the question from the element whose id is the
 * answer's `nome`.
 */
@Component({
  selector: 'botoes-sim-nao',
  template: `
    @for (opcao of opcoes; track opcao.valor) {
      <label
        [class.--active]="resposta().valor() === opcao.valor"
        [class.--invalid]="resposta().invalido()"
      >
        <input
          type="radio"
          class="ui-hidden"
          [name]="resposta().nome + '-opcoes'"
          [checked]="resposta().valor() === opcao.valor"
          (click)="resposta().responder(opcao.valor)"
        />
        {{ opcao.texto }}
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--space-2);
    }

    label {
      position: relative;
      display: grid;
      place-items: center;
      min-width: 56px;
      min-height: var(--touch);
      padding-inline: var(--space-3);
      border-radius: var(--radius-round);
      background: var(--surface-raised);
      box-shadow: inset 0 0 0 1.5px var(--border-control);
      font: var(--type-label);
      cursor: pointer;
    }

    .--invalid {
      box-shadow: inset 0 0 0 2px var(--danger);
    }

    .--active {
      background: var(--brand);
      box-shadow: none;
      color: var(--on-brand);
    }

    label:has(:focus-visible) {
      box-shadow: var(--focus-ring);
    }
  `,
  host: {
    role: 'radiogroup',
    '[attr.aria-labelledby]': 'resposta().nome',
    '[attr.aria-invalid]': 'resposta().invalido()',
  },
})
export class BotoesSimNaoComponent {
  /**
   * Takes the answer itself instead of a plain value, so that the template can both read its
   * signals and call `responder`. The `Pick` names the four members used here.
   */
  readonly resposta =
    input.required<Pick<RespostaSimNao, 'nome' | 'valor' | 'invalido' | 'responder'>>();

  /**
   * The values are compared with `===`, so an answer that is still null checks neither button,
   * whereas false checks "Não".
   */
  protected readonly opcoes = [
    { valor: false, texto: 'Não' },
    { valor: true, texto: 'Sim' },
  ];
}
