/*
 * Invites the member to the health assessment and leads to its form. Nothing is loaded or passed
 * on here: the form fetches earlier answers by itself, using the CPF in the session.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'app-avaliacao-saude-inicio',
  imports: [GenericHeaderComponent, IonContent, IonFooter, VazioComponent],
  template: `
    <generic-header type="transparent" hasBack title="Avaliação de Saúde" />
    <ion-content>
      <app-vazio
        titulo="Como está a sua saúde?"
        texto="Em um minuto você conta se tem alguma condição que pede mais cuidado, e a nossa equipe pode acompanhar você de perto."
        [imagem]="imagem"
      />
    </ion-content>
    <ion-footer class="ui-actions">
      <button type="button" class="ui-button" (click)="comecar()">Começar avaliação</button>
    </ion-footer>
  `,
})
export class AvaliacaoSaudeInicioPage {
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly imagem = imagemDoTema('produtos/relatorio-ok');

  /**
   * Moves forward without `replaceUrl`, unlike the step from the form to the closing page, so this
   * page stays in the history behind the form and the member can come back to it.
   */
  protected comecar(): void {
    void this.navegacaoService.avancar('/orbel/avaliacao-saude/formulario');
  }
}
