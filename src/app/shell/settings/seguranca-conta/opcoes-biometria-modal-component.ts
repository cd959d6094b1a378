/*
 * Offers one action, deleting the registered face, and hands the member's choice back through the
 * modal's dismissal. Nothing is deleted here: the opener reads the result and acts on it.
 */
import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** The sheet's result when the member has chosen an option. */
export interface OpcoesBiometria {
  desabilitarBiometriaFacial: boolean;
}

/** What a member can do about a registered face. */
@Component({
  selector: 'opcoes-biometria-modal',
  imports: [FolhaComponent, ListDezevizComponent],
  template: `
    <app-folha titulo="Opções de biometria" (fechar)="fechar()">
      <list-dezeviz
        type="list-feed"
        optionType="chevron"
        order="only"
        icon="fal fa-trash"
        title="Excluir biometria facial"
        text="Sem biometria, algumas funcionalidades ficarão indisponíveis"
        (click)="fechar({ desabilitarBiometriaFacial: true })"
      />
    </app-folha>
  `,
})
export class OpcoesBiometriaModalComponent {
  private readonly janela = inject(IonModalToken);

  /**
   * The sheet's close event calls this without an argument, so the opener gets undefined. Only a
   * tap on the option passes an object, which makes a missing result mean "change nothing".
   */
  protected fechar(opcoes?: OpcoesBiometria): void {
    void this.janela.dismiss(opcoes);
  }
}
