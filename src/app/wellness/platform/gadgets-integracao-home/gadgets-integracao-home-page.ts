/*
 * Lists the data sources through its own ListaDeServicos, separate from the one that the
 * connection page creates, so a reload here touches only this page's list. The header's action
 * triggers that reload, and opening the page is logged once, in the constructor.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { ehIos } from '#core/config/plataforma';
import { EventLoggerService } from '#core/device/event-logger-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { DadosDeSaudeService } from '../apple-saude/dados-de-saude-service';
import { ListaDeServicos } from '../data-sources/lista-de-servicos';
import { ServicoGadgetComponent } from '../data-sources/servico-gadget-component';

/** The trackers, watches and health apps that can be connected. */
@Component({
  selector: 'zad-iziro-gadgets-integracao-home',
  imports: [
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    RouterLink,
    ServicoGadgetComponent,
  ],
  templateUrl: './gadgets-integracao-home-page.html',
  host: { line: 'bemestar' },
})
export class GadgetsIntegracaoHomePage {
  protected readonly lista = new ListaDeServicos();
  /**
   * Both conditions are needed, and they are read once, when the page is created: the result is a
   * plain boolean that doesn't follow later changes.
   */
  protected readonly exibirServicoApple = inject(DadosDeSaudeService).available() && ehIos();
  /**
   * The arrow function keeps `this` bound to the page when the header calls it.
   */
  protected readonly actions = [
    { icon: 'fal fa-redo', nome: 'Atualizar', fn: () => this.lista.atualizar() },
  ];

  constructor() {
    inject(EventLoggerService).logPageView('gadgets-integracao-home');
  }
}
