import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { CustomFeedbackComponent } from '#ui/overlays/custom-feedback/custom-feedback-component';

@Component({
  selector: 'conexao-off-modal',
  imports: [CustomFeedbackComponent],
  template: `
    <custom-feedback
      icon="fal fa-wifi-slash"
      title="Você está sem conexão"
      description="Verifique a internet do seu telefone e tente novamente."
    />
    <button type="button" class="ui-button" (click)="janela.dismiss()">Entendi</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: center;
      height: 100%;
      padding: var(--gutter);
    }
  `,
})
export class ConexaoOffModalComponent {
  protected readonly janela = inject(IonModalToken);

  /** Accepted, without effect: `ModalService` sets this on every modal. */
  readonly props = input<object>();
}
