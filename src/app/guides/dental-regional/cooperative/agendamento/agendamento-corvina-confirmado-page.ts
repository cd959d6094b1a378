/*
 * Tells the member that the appointment is booked and leads back to the start. It copies the
 * details out of the store as it is created and then empties the store, so the order of those two
 * steps matters. After that the page lives on its own copy.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { formatarDia } from '#core/text/dia';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { DetalhesAgendamentoCorvinaStoreService } from '../detalhes-agendamento-corvina-store-service';

@Component({
  selector: 'app-agendamento-corvina-confirmado',
  imports: [EnviadoComponent, GenericHeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <generic-header
      type="transparent"
      jornada="Agendamento"
      hasBack
      [backButtonAction]="{ fn: navegarParaHome }"
    />
    <ion-content>
      <app-enviado titulo="Parabéns!">
        <p>
          A sua consulta com <b>{{ detalhes.prestador?.nomeFantasia }}</b> foi agendada para o dia
          <b>{{ dia }}</b> às <b>{{ detalhes.escolha?.horario }}</b>
        </p>
      </app-enviado>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="navegarParaHome()">Ir para o início</ion-button>
    </ion-footer>
  `,
  host: { line: 'plano' },
})
export class AgendamentoCorvinaConfirmadoPage {
  private readonly navegacao = inject(NavegacaoService);
  private readonly store = inject(DetalhesAgendamentoCorvinaStoreService);

  /**
   * Field initializers run before the constructor body, so this is read before the store is
   * cleared. Reading the store later, for instance from the template, would find no appointment.
   */
  protected readonly detalhes = this.store.getSnapshot().detalhes;
  protected readonly dia = formatarDia(this.detalhes.escolha?.data);
  /**
   * An arrow function, because the header receives it as a plain value and calls it without this
   * page as its object. The back button and the footer button thus do the same: go home, not back
   * into the booking.
   */
  protected readonly navegarParaHome = () => this.navegacao.abrirComoRaiz('/orbel/home');

  constructor() {
    // Empty the store: then the confirmation page no longer opens, and the same appointment can't be booked
    // twice.
    this.store.clearDetalhes();
  }
}
