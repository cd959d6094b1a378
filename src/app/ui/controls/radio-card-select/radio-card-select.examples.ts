/*
 * Shows the chips field, the radio cards and the drop list with sample data, and the same cards
 * once more in a sheet. Removing a chip updates the `areas` signal, which feeds the field again.
 * The button opens the sheet, waits for the card it returns and puts the title of that card into
 * its own label.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CustomCardSelectComponent } from '#ui/controls/custom-card-select/custom-card-select-component';
import { CustomSelectMultipleChipsComponent } from '#ui/controls/custom-select-multiple-chips/custom-select-multiple-chips-component';
import { DropListComponent } from '#ui/controls/drop-list/drop-list-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { type RadioCard, RadioCardSelectComponent } from './radio-card-select-component';

/**
 * The first chips field gets no items, to show how it looks when empty. The drop list gets its
 * keys as b, a, so sorting them puts "Janeiro" first.
 */
@Component({
  selector: 'radio-card-select-examples',
  imports: [
    CustomSelectMultipleChipsComponent,
    DropListComponent,
    IonButton,
    RadioCardSelectComponent,
  ],
  host: { class: 'ui-stack' },
  template: `
    <custom-select-multiple-chips label="Procedimentos" />
    <custom-select-multiple-chips
      label="Áreas médicas"
      [itens]="areas()"
      [actionButtons]="[{ id: 0, color: 'primary', icon: 'fal fa-info-circle' }]"
      (closeChipItem)="remover($event.index)"
    />
    <app-radio-card-select aria-label="Forma de pagamento" [items]="cartoes" />
    <ion-button color="light" (click)="abrir()">Em uma folha: {{ escolhido() }}</ion-button>
    <drop-list [list]="{ b: { display: 'Fevereiro' }, a: { display: 'Janeiro' } }" />
  `,
})
export default class RadioCardSelectExamples {
  private readonly folhaService = inject(FolhaService);

  protected readonly areas = signal([
    { label: 'Cardiologia', value: 1 },
    { label: 'Cirurgia do aparelho digestivo', value: 2, icone: 'fal fa-stethoscope' },
  ]);
  /**
   * Used by the cards on the page and by those in the sheet. The second card has no `badgeText`,
   * so it appears without a badge.
   */
  protected readonly cartoes: RadioCard[] = [
    {
      value: 1,
      titulo: 'Conta bancária',
      descricao: 'O valor cai em até dois dias úteis.',
      badgeText: 'Recomendado',
    },
    { value: 2, titulo: 'Ordem de pagamento', descricao: 'Retire em uma agência do banco.' },
  ];
  protected readonly escolhido = signal('nada');

  protected remover(indice: number): void {
    // Makes a new array, because a signal compares by reference and wouldn't notice a change in
    // place. With two chips, index 0 leaves just the second one.
    this.areas.update((areas) => areas.filter((_, i) => i !== indice));
  }

  protected async abrir(): Promise<void> {
    const cartao = await this.folhaService.abrir<CustomCardSelectComponent, RadioCard>(
      () => Promise.resolve(CustomCardSelectComponent),
      {
        open: true,
        title: 'Como quer receber?',
        descricao: 'Você pode mudar <b>depois</b>, em Contas bancárias.',
        items: this.cartoes,
      },
    );
    // Without a card the label keeps its last text, at first "nada".
    if (cartao) this.escolhido.set(cartao.titulo);
  }
}
