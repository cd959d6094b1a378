import { Component, inject, input, model, viewChild } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { Platform } from '@ionic/angular/platform';

import { aoSair } from '#core/navigation/ao-voltar';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import {
  sheetModalEnterAnimation,
  sheetModalLeaveAnimation,
} from '#core/overlays/sheet-modal-animations';

/**
 * A sheet that rises from the bottom, with whatever a page puts inside. It dims the page and closes on
 * a tap beside it, on Escape and with the phone's back button, so bind it both ways:
 *
 *     <container-sheet [(show)]="aberto"> <h2>Escolha uma opção</h2> … </container-sheet>
 */
@Component({
  selector: 'container-sheet',
  imports: [IonModal],
  template: `
    <ion-modal
      #janela
      class="sheet-modal"
      [class.is-tall]="alta()"
      [isOpen]="show()"
      [enterAnimation]="entrar"
      [leaveAnimation]="sair"
      (willPresent)="aoAbrir(janela)"
      (willDismiss)="show.set(false)"
    >
      <ng-template>
        <div class="ui-sheet"><ng-content /></div>
      </ng-template>
    </ion-modal>
  `,
})
export class ContainerSheetComponent {
  private readonly platform = inject(Platform);

  readonly show = model(false);
  /** Keeps one height while its content comes. */
  readonly alta = input(false);
  /** Every sheet lies over headers and bars: there is nothing to choose. */
  readonly overlay = input(false);

  private readonly janela = viewChild.required(IonModal);

  protected readonly entrar = sheetModalEnterAnimation;
  protected readonly sair = sheetModalLeaveAnimation;

  constructor() {
    // A page that another one covers is no longer drawn: its sheet would not hear that it has been closed.
    aoSair(() => this.show() && void this.janela().dismiss());
  }

  protected aoAbrir(janela: IonModal): void {
    fecharComVoltar(this.platform, janela);
  }
}
