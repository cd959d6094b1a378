import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoDeAjudaComponent } from '../../history/texto-de-ajuda-component';
import { PaginaDoPedido } from '../pagina-do-pedido';

@Component({
  selector: 'ajuda-teleconsulta-page',
  imports: [GenericHeaderComponent, IonContent, IonFooter, TextoDeAjudaComponent],
  template: `
    <generic-header type="transparent" title="Consulta - O que é?" hasBack [defaultHref]="inicio" />
    <ion-content
      ><app-texto-de-ajuda
        chave="oQueEhTeleconsulta"
        [area]="area"
        [funcionalidade]="funcionalidade"
    /></ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="retornar()">OK, entendi</button></ion-footer
    >
  `,
})
export class AjudaTeleconsultaPage extends PaginaDoPedido {
  protected readonly area = AreaInternaApp.PLANO_SAUDE;
  protected readonly funcionalidade = TipoFuncionalidade.Teleconsulta;
}
