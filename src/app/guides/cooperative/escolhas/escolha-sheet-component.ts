import { Component, type WritableSignal, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { ItemDoGuia } from '../guia-medico-models';
import { type BuscaDeItens, ListaDeItensComponent } from './lista-de-itens-component';

/** Picks from a searchable list. Every tap takes effect at once, however the sheet is closed. */
@Component({
  selector: 'escolha-sheet',
  imports: [FolhaComponent, IonButton, ListaDeItensComponent],
  template: `
    <app-folha inteira [titulo]="titulo()" (fechar)="fechar()">
      @if (soUrgencia()) {
        <p class="ui-notice is-info">
          <span
            >Os atendimentos de <b>Urgência/Emergência</b> não atendem a todas as
            especialidades</span
          >
        </p>
      }
      <lista-de-itens
        [buscar]="buscar()"
        [convite]="convite()"
        [escolhidos]="escolhidos()()"
        (escolher)="escolher($event)"
      />
      @if (modo() === 'varios') {
        <ion-button expand="block" [disabled]="!escolhidos()().length" (click)="fechar()"
          >Salvar</ion-button
        >
      }
    </app-folha>
  `,
})
export class EscolhaSheetComponent {
  private readonly janela = inject(IonModalToken);

  readonly titulo = input.required<string>();
  readonly buscar = input.required<BuscaDeItens>();
  /** The choices so far, in the signal of the page that opens the sheet. The sheet changes it. */
  readonly escolhidos = input.required<WritableSignal<readonly ItemDoGuia[]>>();
  /** Except with "um", a second tap on an item undoes its choice. */
  readonly modo = input<'um' | 'um-ou-nenhum' | 'varios'>('um');
  readonly convite = input<string>();
  readonly soUrgencia = input(false);

  protected escolher(item: ItemDoGuia): void {
    const escolhidos = this.escolhidos();
    const outros = escolhidos().filter(({ codigo }) => codigo !== item.codigo);
    if (this.modo() !== 'um' && outros.length < escolhidos().length) {
      escolhidos.set(outros);
    } else if (this.modo() === 'varios') {
      escolhidos.set([...outros, item]);
    } else {
      escolhidos.set([item]);
      this.fechar();
    }
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
