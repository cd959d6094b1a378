import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ehSeguradora } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { ContatoOuvidoriaComponent } from '#ui/display/contato-ouvidoria/contato-ouvidoria-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ReembolsoService } from '../../cooperative/reembolso-service';
import { SaudeSeguradoraReembolsoService } from '../../insurer/saude-seguradora-reembolso-service';
import { raizDaSaude } from '../raiz';

/** Lets members write to the ombudsman about a request, with its protocol. */
@Component({
  selector: 'app-ouvidoria-reembolsos',
  imports: [ContatoOuvidoriaComponent, ExpandCardComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header type="transparent" jornada="Reembolso" hasBack [defaultHref]="raiz" />
    <ion-content>
      <app-contato-ouvidoria
        [rotulo]="'Protocolo do ' + (tipoSolicitacao() || 'reembolso')"
        [protocolo]="protocolo()"
        [link]="link"
      />
      @if (seguradora) {
        <h2 class="ui-hidden">Atendimento</h2>
        <expand-card title="Horário de atendimento">
          <p>
            O formulário online recebe solicitações a qualquer hora. As respostas são dadas em dias
            úteis.
          </p>
        </expand-card>
      }
    </ion-content>
  `,
})
export class OuvidoriaReembolsosPage extends ScreenViewPage {
  readonly tipoSolicitacao = input<string>();
  readonly protocolo = input<string>();

  protected readonly seguradora = ehSeguradora();
  protected readonly raiz = raizDaSaude();
  protected readonly link = (this.seguradora
    ? inject(SaudeSeguradoraReembolsoService)
    : inject(ReembolsoService)
  ).getLinkOuvidora();

  constructor() {
    super();
    this.registrerScreenView('ouvidoria_reembolso_saude_SV');
  }
}
