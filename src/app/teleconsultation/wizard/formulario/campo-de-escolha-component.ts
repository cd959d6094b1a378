/*
 * Draws a select field from a list that may still be loading or may have failed. The resource
 * decides what is shown: nothing while idle, the waiting view until it has a value, then the
 * select or the notice for an empty list. The search box appears from nine options on.
 */
import { Component, type Resource, input, model } from '@angular/core';

import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';

/** A select field whose options have to be loaded first. If there are no options, it isn't shown. */
@Component({
  selector: 'app-campo-de-escolha',
  imports: [CustomSelectInputComponent, EsperaComponent],
  template: `
    @let opcoes = lista();
    @if (opcoes.hasValue() && opcoes.value(); as itens) {
      @if (itens.length) {
        <custom-select-input
          bindLabel="descricao"
          [label]="label()"
          [title]="label()"
          [items]="itens"
          [value]="escolha()"
          [searchConfig]="{ enable: itens.length > 8 }"
          (select)="escolher($event)"
        />
      } @else if (semOpcoes()) {
        <p class="ui-notice is-warning" role="status">{{ semOpcoes() }}</p>
      }
    } @else if (opcoes.status() !== 'idle') {
      <app-espera compacta forma="campos" [quantidade]="1" [recurso]="opcoes" />
    }
  `,
})
export class CampoDeEscolhaComponent<T extends { descricao?: string }> {
  readonly label = input.required<string>();
  readonly lista = input.required<Resource<T[] | undefined> & { reload(): boolean }>();
  /**
   * A model, so a parent can both preset the choice and receive the new one.
   */
  readonly escolha = model<T>();
  /** Shown in place of an empty list. */
  readonly semOpcoes = input('');

  /**
   * The event's value has no type, so the cast takes it for one of the bound items.
   */
  protected escolher(valor: unknown): void {
    this.escolha.set(valor as T);
  }
}
