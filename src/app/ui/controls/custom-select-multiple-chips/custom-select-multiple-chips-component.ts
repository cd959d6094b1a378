import { Component, type ElementRef, input, output, viewChild } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { nomeDoIcone } from '#ui/display/headers/nome-da-acao';

export interface ChipEscolhido<T = unknown> {
  label: string;
  value: T;
  icone?: string | null;
}

export interface BotaoDeAcao {
  id: number | string;
  /** A colour name of the theme: "primary". */
  color?: string;
  icon: string;
}

/** A field that shows the choices made so far as chips. The page holds the list, and opens its own chooser. */
@Component({
  selector: 'custom-select-multiple-chips',
  templateUrl: './custom-select-multiple-chips-component.html',
  styleUrl: './custom-select-multiple-chips-component.scss',
  host: { class: 'ui-field' },
})
export class CustomSelectMultipleChipsComponent<T = unknown> {
  readonly label = input.required<string>();
  readonly itens = input<readonly ChipEscolhido<T>[] | null>([]);
  readonly actionButtons = input<readonly BotaoDeAcao[] | null>([]);

  readonly openModal = output();
  readonly closeChipItem = output<{ index: number; itemId: T }>();
  readonly actionButtonClick = output<BotaoDeAcao['id']>();

  protected readonly idRotulo = idUnico('chips');
  protected readonly nomeDoIcone = nomeDoIcone;
  private readonly abrir = viewChild.required<ElementRef<HTMLElement>>('abrir');

  protected remover(index: number, { value }: ChipEscolhido<T>): void {
    // Move the focus: the chip that has it is about to disappear.
    this.abrir().nativeElement.focus();
    this.closeChipItem.emit({ index, itemId: value });
  }
}
