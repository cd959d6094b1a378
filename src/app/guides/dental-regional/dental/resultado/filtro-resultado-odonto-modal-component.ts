import { Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { BuscaPrestadoresStore } from '../busca-prestadores-store';
import { ListaDoGuiaOdontoComponent } from '../lista-do-guia/lista-do-guia-odonto-component';

/** Narrows the stored search to one qualification. */
@Component({
  selector: 'filtro-resultado-odonto-modal',
  imports: [CustomInputComponent, FolhaComponent, IonButton, ListaDoGuiaOdontoComponent],
  template: `
    <app-folha titulo="Filtrar" (fechar)="janela.dismiss()">
      <custom-input label="Ordenar por" value="Mais próximo" isReadOnly />
      <lista-do-guia-odonto label="Qualificação" lista="getQualificacoes" [campo]="qualificacao" />
      <ion-button expand="block" (click)="aplicar()">Aplicar</ion-button>
    </app-folha>
  `,
})
export class FiltroResultadoOdontoModalComponent {
  private readonly buscaStore = inject(BuscaPrestadoresStore);
  protected readonly janela = inject(IonModalToken);

  private readonly filtro = this.buscaStore.getSnapshot().filtro;
  protected readonly qualificacao = new FormControl(this.filtro?.codigoQualificacao || null);

  protected aplicar(): void {
    const codigoQualificacao = this.qualificacao.value ?? '';
    this.buscaStore.setState({ filtro: this.filtro && { ...this.filtro, codigoQualificacao } });
    void this.janela.dismiss();
  }
}
