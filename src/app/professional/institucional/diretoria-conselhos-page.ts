/*
 * Lists the governing bodies, each as a card that holds its members with their roles. The data
 * comes from one request made through ConteudoDaCooperativaService, and the template chooses its
 * view from the state of that request.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta } from '#core/http/consulta';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ConteudoDaCooperativaService } from './conteudo-da-cooperativa-service';

@Component({
  selector: 'professional-diretoria-conselhos',
  imports: [
    EsperaComponent,
    ExpandCardComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  template: `
    <generic-header
      hasBack
      type="title"
      defaultHref="/orbel/professional"
      [title]="titulo() || 'Diretoria e conselhos'"
    />
    <ion-content>
      @if (orgaos.hasValue()) {
        <div class="ui-list">
          @for (orgao of orgaos.value(); track $index) {
            <expand-card leftTitle [title]="orgao.titulo">
              <div class="ui-section">
                @for (membro of orgao.profissionais; track $index) {
                  <p>
                    <span class="ui-small ui-muted">{{ membro.cargo }}</span>
                    <br />
                    <strong>{{ membro.nome }}</strong>
                  </p>
                }
              </div></expand-card
            >
          } @empty {
            <app-vazio titulo="Composição ainda não publicada" />
          }
        </div>
      } @else {
        <app-espera [recurso]="orgaos" />
      }
    </ion-content>
  `,
})
export class DiretoriaConselhosPage {
  private readonly conteudoDaCooperativaService = inject(ConteudoDaCooperativaService);

  /**
   * When it is missing or empty, the template falls back to a fixed title.
   */
  readonly titulo = input<string>();

  protected readonly orgaos = consulta(() => this.conteudoDaCooperativaService.obterDiretoria());

  constructor() {
    inject(EventLoggerService).logPageView('diretoria-conselhos');
  }
}
