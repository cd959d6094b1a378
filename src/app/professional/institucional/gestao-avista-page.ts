/*
 * Lets the doctor choose a period and lists the management reports of that period. The periods
 * load at once; the reports wait for a choice, since periodo starts out undefined. Each new choice
 * makes relatorios ask ConteudoDaCooperativaService again.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta, consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { textoDeHtml } from '#core/text/texto-de-html';
import { SelectInputComponent } from '#ui/controls/select-input/select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ConteudoDaCooperativaService } from './conteudo-da-cooperativa-service';

@Component({
  selector: 'app-gestao-avista',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    SelectInputComponent,
    VazioComponent,
  ],
  templateUrl: './gestao-avista-page.html',
})
export class GestaoAvistaPage {
  private readonly conteudoDaCooperativaService = inject(ConteudoDaCooperativaService);

  protected readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();

  /**
   * Held as a field because a template can reach members of its class but not imported functions.
   */
  protected readonly texto = textoDeHtml;
  protected readonly periodo = signal<string | undefined>(undefined);
  /**
   * The answer goes through exigirLista, while the reports below are taken as they come.
   */
  protected readonly periodos = consulta(
    () => this.conteudoDaCooperativaService.getPeriods(),
    exigirLista,
  );
  /**
   * getReports needs a string, so the callback is meant for a chosen period and not for the
   * initial undefined.
   */
  protected readonly relatorios = consultaPor(this.periodo, (periodo) =>
    this.conteudoDaCooperativaService.getReports(periodo),
  );

  constructor() {
    inject(EventLoggerService).logPageView('gestao-avista');
  }
}
