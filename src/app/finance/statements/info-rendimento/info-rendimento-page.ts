/*
 * Lays out a form whose product field depends on `filtro`. A filter that is a key of `PRODUTOS`
 * gives a read-only field with that product's label, and another filter gives a list of the labels
 * to choose from.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/**
 * The keys are the values that `filtro` is compared with, the texts are what the member reads. The
 * list of products follows the order of these entries.
 */
const PRODUTOS: Record<string, string> = {
  odonto: 'Odonto',
  plano: 'Plano de Saúde',
  vida: 'Vida',
  ramos: 'Ramos Elementares',
  saude: 'Saúde',
  previdencia: 'Previdência',
};

/** The layout of a request that the back end doesn't take yet; no page leads here. */
@Component({
  selector: 'app-info-rendimento',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  template: `
    <generic-header type="transparent" hasBack title="Infos de Rendimentos" />
    <ion-content>
      <p>
        O informe de Rendimentos está disponível somente para os Produtos de Modalidade Averbado
      </p>
      <custom-select-input label="Segmento" [items]="opcoes" />
      @if (produtoFixo(); as produto) {
        <custom-input label="Produto" isReadOnly [value]="produto" />
      } @else {
        <custom-select-input label="Produto" [items]="produtos" />
      }
      <custom-select-input label="Tipo de informe" [items]="opcoes" />
      <custom-select-input label="Ano base" [items]="opcoes" />
    </ion-content>
    <ion-footer><button type="button" class="ui-button" disabled>Gerar informe</button></ion-footer>
  `,
})
export class InfoRendimentoPage {
  readonly filtro = input.required<string>();

  protected readonly opcoes = ['111', '2222', '333', '444'];
  protected readonly produtos = Object.values(PRODUTOS);
  /**
   * `Object.hasOwn` keeps out inherited names: for 'toString' a plain lookup would return a
   * function. 'vida' gives 'Vida' and thus the read-only field, while 'xyz' gives false, which
   * sends the template to the list.
   */
  protected readonly produtoFixo = computed(
    () => Object.hasOwn(PRODUTOS, this.filtro()) && PRODUTOS[this.filtro()],
  );
}
