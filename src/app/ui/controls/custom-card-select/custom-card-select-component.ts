/*
 * Shows a list of cards in a sheet and hands the chosen one back in two ways: through the `change`
 * output and as the data of the modal's dismissal. A tap only stores the card in `selecionado`;
 * nothing leaves the component until `submit`. `close` dismisses without a card.
 */
import { Component, computed, inject, input, linkedSignal, model, output } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { SafePipe } from '#core/text/safe-pipe';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import {
  type RadioCard,
  RadioCardSelectComponent,
} from '#ui/controls/radio-card-select/radio-card-select-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** A sheet of cards, one of which is chosen. It closes with that card. `FolhaService` opens it. */
@Component({
  selector: 'app-custom-card-select',
  imports: [DezevizButtonComponent, FolhaComponent, RadioCardSelectComponent, SafePipe],
  template: `
    @if (open()) {
      <app-folha [titulo]="title()" (fechar)="close()">
        @if (descricao()) {
          <div [innerHTML]="descricao() | safe: 'html'"></div>
        }
        <app-radio-card-select
          [attr.aria-label]="title()"
          [items]="items()"
          [value]="valor()"
          (change)="selectItem($event)"
        />
        <dezeviz-button title="Continuar" size="large" (retorno)="submit()" />
      </app-folha>
    }
  `,
})
export class CustomCardSelectComponent<T = unknown> {
  private readonly janela = inject(IonModalToken);

  readonly items = input<readonly RadioCard<T>[]>([]);
  readonly title = input('');
  /** Text below the title, as HTML. */
  readonly descricao = input<string | null>();
  readonly value = input<RadioCard<T> | null>();
  readonly open = model(false);

  readonly change = output<RadioCard<T>>();

  /**
   * Starts with `value`, or with the first card if there is none, so "Continuar" works without a
   * tap. A tap overrides it until `value` changes, or until `items` changes while `value` is
   * absent. An empty list without a `value` gives undefined.
   */
  private readonly selecionado = linkedSignal(() => this.value() ?? this.items().at(0));
  /** `value` may also be the `value` of a card instead of the card itself. */
  protected readonly valor = computed(() => this.selecionado()?.value || this.selecionado());

  selectItem(card: RadioCard<T>): void {
    this.selecionado.set(card);
  }

  submit(): void {
    const card = this.selecionado();
    // Without a card nothing is emitted, but the modal is still dismissed, with undefined as its
    // data.
    if (card) this.change.emit(card);
    void this.janela.dismiss(card);
  }

  close(): void {
    this.open.set(false);
    void this.janela.dismiss();
  }
}
