/*
 * Confirms to the member that the health assessment was sent and offers one way on, back to the
 * start of the app. The page shows fixed text and neither loads nor checks anything, so it relies
 * on being opened after a successful send.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'app-avaliacao-saude-finalizacao',
  imports: [EnviadoComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" jornada="Avaliação de Saúde" />
    <ion-content>
      <app-enviado
        titulo="Avaliação enviada"
        texto="Obrigado por responder. Se as suas respostas indicarem acompanhamento, a nossa equipe de saúde entra em contato."
      />
    </ion-content>
    <ion-footer class="ui-actions">
      <button type="button" class="ui-button" (click)="concluir()">Voltar ao início</button>
    </ion-footer>
  `,
})
export class AvaliacaoSaudeFinalizacaoPage {
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Opens the start as a root page instead of stepping back. Nothing follows the navigation, so
   * its promise is not awaited.
   */
  protected concluir(): void {
    void this.navegacaoService.abrirComoRaiz('/');
  }
}
