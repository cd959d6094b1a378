/*
 * Shows a button that opens the password advice through `FolhaService`.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { FolhaService } from '#ui/overlays/folha/folha-service';

/** The button below a form for a new password, which opens some advice. */
@Component({
  selector: 'instrucao-senha',
  imports: [IonButton],
  template: `
    <ion-button fill="clear" expand="block" aria-haspopup="dialog" (click)="abrir()">
      <i slot="start" class="fal fa-info-circle" aria-hidden="true"></i>
      Dicas de segurança de senha
    </ion-button>
  `,
  host: { style: 'display: block' },
})
export class InstrucaoSenhaComponent {
  private readonly folhaService = inject(FolhaService);

  protected abrir(): void {
    // A function rather than a started import: the advice is loaded when `carregar` is called, not
    // along with the form that shows this button.
    const carregar = () => import('./dicas-senha-component').then((m) => m.DicasSenhaComponent);
    void this.folhaService.abrir(carregar, {});
  }
}
