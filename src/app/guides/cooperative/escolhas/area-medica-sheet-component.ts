/*
 * Lets the member tick medical areas in a sheet and hands the marks back through its dismissal.
 * The list writes each tick into marcadas through the two-way binding, and only "Concluir" passes
 * that array on.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { AreasMedicasComponent } from './areas-medicas-component';

/** Returns the marked areas if the member taps "Concluir". Closed in any other way, it changes nothing. */
@Component({
  selector: 'area-medica-sheet',
  imports: [AreasMedicasComponent, FolhaComponent, IonButton],
  template: `
    <app-folha titulo="Área médica" (fechar)="janela.dismiss()">
      <areas-medicas [nacional]="nacional()" [(marcadas)]="marcadas" />
      <div class="ui-actions is-row">
        <ion-button fill="outline" (click)="marcadas.set([])">Limpar</ion-button>
        <ion-button (click)="janela.dismiss(marcadas())">Concluir</ion-button>
      </div>
    </app-folha>
  `,
})
export class AreaMedicaSheetComponent {
  protected readonly janela = inject(IonModalToken);

  readonly nacional = input(false);
  /**
   * After "Limpar" this is an empty array, which is still a result. Closing by the header passes
   * no value.
   */
  readonly marcadas = model.required<number[]>();
}
