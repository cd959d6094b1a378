import { Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';

import { HtmlDeForaDirective } from '#core/text/html-de-fora-directive';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomModalComponent } from '#ui/overlays/custom-modal/custom-modal-component';

/** Like `custom-modal`, but over the whole screen. It looks the same for all tenants. */
@Component({
  selector: 'custom-column-modal',
  imports: [CustomInputComponent, IonButton, LigacaoPipe, ReactiveFormsModule, HtmlDeForaDirective],
  templateUrl: '../custom-modal/custom-modal-component.html',
  styleUrls: [
    '../custom-modal/custom-modal-component.scss',
    './custom-column-modal-component.scss',
  ],
  host: { class: 'custom-modal-content', '[class.centralizado]': 'centralizado()' },
})
export class CustomColumnModalComponent extends CustomModalComponent {
  protected override readonly modalDezeviz = false;
}
