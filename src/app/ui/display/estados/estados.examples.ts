/*
 * Shows the loading, failure and empty states below each other, in their different shapes. The
 * last example is live: an `EsperaComponent` that passes from the loading sign to the failure.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { throwError, timer } from 'rxjs';
import { switchMap } from 'rxjs/operators';

import { recurso } from '#core/http/consulta';
import { AvisoDeFalhaComponent } from './aviso-de-falha/aviso-de-falha-component';
import { CarregandoComponent } from './carregando/carregando-component';
import { EsperaComponent } from './espera/espera-component';
import { FalhaComponent } from './falha/falha-component';
import { VazioComponent } from './vazio/vazio-component';

/**
 * The upper examples need no data, only fixed inputs and text between the tags. The loading signs
 * set `quantidade` to 3, 1 and 2 instead of the default 4, which takes less room.
 */
@Component({
  selector: 'estados-examples',
  imports: [
    AvisoDeFalhaComponent,
    CarregandoComponent,
    EsperaComponent,
    FalhaComponent,
    IonButton,
    VazioComponent,
  ],
  host: { class: 'ui-stack' },
  template: `
    <h2>Carregando</h2>
    <app-carregando [quantidade]="3" />
    <app-carregando forma="cartoes" [quantidade]="1" />
    <app-carregando forma="campos" [quantidade]="2" />

    <h2>Falha</h2>
    <app-falha />
    <app-falha compacta />
    <aviso-de-falha>Não foi possível enviar. Tente novamente.</aviso-de-falha>

    <h2>Vazio</h2>
    <app-vazio
      titulo="Sem reembolsos disponíveis"
      texto="Após realizar uma ou mais solicitações, você poderá acompanhá-las por aqui."
    >
      <ion-button>Solicitar reembolso</ion-button>
    </app-vazio>
    <app-vazio compacta titulo="Nenhum favorito" />

    <h2>Um recurso que falha depois de um segundo</h2>
    <app-espera [recurso]="recurso" />
  `,
})
export default class EstadosExamples {
  /**
   * Never gives a value: the loading sign stands for 1000 ms, then the error arrives and the
   * failure takes its place.
   */
  protected readonly recurso = recurso({
    stream: () => timer(1000).pipe(switchMap(() => throwError(() => new Error()))),
  });
}
