/*
 * Passes an order's protocol and the ombudsman's link to the contact component, which does the
 * rest. The page itself keeps no state beyond these two values and only records that it was seen.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { ContatoOuvidoriaComponent } from '#ui/display/contato-ouvidoria/contato-ouvidoria-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';

/** Leads to the ombudsman with an order's protocol. */
@Component({
  selector: 'app-ouvidoria-autorizacoes',
  imports: [ContatoOuvidoriaComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="transparent"
      jornada="Autorizações Saúde"
      hasBack
      defaultHref="/produtos/saude-seguradora-autorizacoes"
    />
    <ion-content
      ><app-contato-ouvidoria
        rotulo="Protocolo da autorização"
        [protocolo]="protocolo()"
        [link]="link"
    /></ion-content>
  `,
})
export class OuvidoriaAutorizacoesPage extends ScreenViewPage {
  /**
   * Optional: without it the contact component receives undefined.
   */
  readonly protocolo = input<string>();

  /**
   * Asked for once, while the page is being created, and handed to the template just as the
   * service returns it.
   */
  protected readonly link = inject(SaudeSeguradoraAutorizacaoService).getLinkOuvidora();

  constructor() {
    super();
    this.registrerScreenView('ouvidoria_autorizacao_saude_SV');
  }
}
