/*
 * Draws the options as native radio buttons. `valor` alone decides which is checked, by strict
 * equality with the option's `valor`, and a change hands the option's `valor` to `mudar`. An
 * answer that matches no option leaves all of them unchecked.
 */
import { Component, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { ControleBase } from '#ui/controls/campo/controle-base';
import type { ItemPergunta } from './pergunta-questionario';
import { WrapperIconeComponent } from './wrapper-icone-component';

/** One of the item's options; none until the member chooses. */
@Component({
  selector: 'zad-iziro-card-input-radio',
  imports: [WrapperIconeComponent],
  template: `
    @if (item().icone && item().pergunta) {
      <zad-iziro-wrapper-icone [icone]="item().icone">{{
        item().pergunta
      }}</zad-iziro-wrapper-icone>
    }
    <div class="ui-list" role="radiogroup" [attr.aria-label]="item().pergunta">
      @for (opcao of item().opcoes; track opcao) {
        <label class="ui-row">
          <input
            type="radio"
            class="ui-mark"
            [name]="nome"
            [checked]="opcao.valor === valor()"
            (change)="mudar(opcao.valor)"
          />
          <span class="ui-row-text">
            <span class="ui-row-title">{{ opcao.label }}</span>
            @if (opcao.descricao) {
              <span class="ui-row-note">{{ opcao.descricao }}</span>
            }
          </span>
        </label>
      }
    </div>
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class CardInputRadioComponent extends ControleBase<string> {
  /**
   * `icone` is optional here: the heading is drawn only with both an icon and a question. Without
   * the icon, `pergunta` still names the group for screen readers.
   */
  readonly item = input.required<Pick<ItemPergunta, 'pergunta' | 'opcoes'> & { icone?: string }>();

  /**
   * The browser lets one radio be checked per name. Two questions that shared a name would clear
   * each other's choice.
   */
  protected readonly nome = idUnico('respostas');
}
