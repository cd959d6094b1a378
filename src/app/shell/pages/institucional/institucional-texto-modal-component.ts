/*
 * Shows a long text in a sheet inside an Ionic modal. The opener hands the HTML over through
 * `textoCompleto`, and the sheet's `fechar` event goes to the method of the same name, which
 * dismisses the modal through the injected token.
 */
import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { environment } from '#core/config/environment';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** The whole text of the institutional page. */
@Component({
  selector: 'app-institucional-texto-modal',
  imports: [FolhaComponent, TextoRicoComponent],
  template: `
    <app-folha [titulo]="titulo" (fechar)="fechar()">
      <app-texto-rico tabindex="0" [html]="textoCompleto()" />
    </app-folha>
  `,
  styles: `
    app-texto-rico {
      min-height: 0;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
  `,
})
export class InstitucionalTextoModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly textoCompleto = input('');

  protected readonly titulo = environment.nomeTenant;

  protected fechar(): void {
    // Nothing waits for the promise of `dismiss`, and no result goes back to the opener.
    void this.janela.dismiss();
  }
}
