/*
 * Wraps the term's text in a sheet and closes the modal around it when the sheet asks for it.
 */
import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { TermoSeguradora } from '#core/models/termo-consentimento';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { TermoConsentimentoComponent } from '../termo-consentimento/termo-consentimento-component';

/** Shows the text of the insurer's consent term, over the page that asks for the answers. */
@Component({
  selector: 'termo-consentimento-lgpd-modal',
  imports: [FolhaComponent, TermoConsentimentoComponent],
  template: `
    <app-folha titulo="Termo de Consentimento" (fechar)="fechar()">
      <termo-consentimento class="sem-titulo" [segmentos]="termoConsentimento().segmentos" />
    </app-folha>
  `,
})
export class TermoConsentimentoLgpdModalComponent {
  /**
   * The modal in which this component is shown; it exists only there, so the component can't be
   * created outside one.
   */
  private readonly janela = inject(IonModalToken);

  /**
   * The segments are passed on uncopied, and the inner component marks the open piece on them, so
   * the object given here is changed.
   */
  readonly termoConsentimento = input.required<TermoSeguradora>();

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
