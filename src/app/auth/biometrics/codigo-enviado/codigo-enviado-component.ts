import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { CustomFeedbackComponent } from '#ui/overlays/custom-feedback/custom-feedback-component';

/** Shown when the face can't be checked, and a code has gone to the member's phones instead. */
@Component({
  selector: 'codigo-enviado',
  imports: [CustomFeedbackComponent, DezevizButtonComponent, IonContent, IonFooter],
  template: `
    <ion-content>
      <custom-feedback
        title="Enviamos um código para você"
        icon="fal fa-mobile"
        [description]="descricao()"
      />
    </ion-content>
    <ion-footer>
      <dezeviz-button title="Entendi" (retorno)="continuar.emit()" />
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class CodigoEnviadoComponent {
  /** The phones that the code went to, as HTML. */
  readonly descricao = input<string>();
  readonly continuar = output();
}
