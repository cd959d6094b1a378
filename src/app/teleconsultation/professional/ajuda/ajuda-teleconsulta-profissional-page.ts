/*
 * Explains the teleconsultation to doctors in a page with a header, the help text from the CMS and
 * a button to leave. The page loads nothing itself: it gives the help component the area, the
 * feature number and the key `textoAjuda`, and that component fetches the text.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoDeAjudaComponent } from '../../history/texto-de-ajuda-component';
import { FUNCIONALIDADE } from '../teleconsulta-profissional-service';

@Component({
  selector: 'ajuda-teleconsulta-profissional-page',
  imports: [GenericHeaderComponent, IonContent, IonFooter, TextoDeAjudaComponent],
  template: `
    <generic-header
      type="transparent"
      title="Teleconsulta - O que é?"
      hasBack
      [defaultHref]="inicio"
    />
    <ion-content
      ><app-texto-de-ajuda chave="textoAjuda" [area]="area" [funcionalidade]="funcionalidade"
    /></ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="navegacaoService.voltar(inicio)">
        OK, entendi
      </button></ion-footer
    >
  `,
})
export class AjudaTeleconsultaProfissionalPage {
  protected readonly navegacaoService = inject(NavegacaoService);

  /**
   * Both the header and the button at the bottom get this route, so the two ways out agree on the
   * history.
   */
  protected readonly inicio = '/professional/teleconsulta/historico';
  /**
   * The template can't see imported constants, so this one and the next are exposed as fields.
   */
  protected readonly area = AreaInternaApp.PROFISSIONAL;
  protected readonly funcionalidade = FUNCIONALIDADE;
}
