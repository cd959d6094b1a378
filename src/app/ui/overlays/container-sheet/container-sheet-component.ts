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
  /** Gives the sheet a fixed height, so that it doesn't jump when its content has loaded. */
  readonly alta = input(false);
  /** Accepted, without effect: every sheet lies above headers and tab bars. */
  readonly overlay = input(false);

  private readonly janela = viewChild.required(IonModal);

  protected readonly entrar = sheetModalEnterAnimation;
  protected readonly sair = sheetModalLeaveAnimation;

  constructor() {
    // Close the sheet when another page opens above this one. Angular no longer updates a hidden page: setting
    // `show` to false would not close the sheet.
    aoSair(() => this.show() && void this.janela().dismiss());
  }

  protected aoAbrir(janela: IonModal): void {
    fecharComVoltar(this.platform, janela);
  }
}
