/*
 * Shows the guides of one service, found by the event and service codes given as inputs. While
 * there is no value, the waiting component receives the whole resource and stands in for the list.
 * An empty list does count as a value, so it reaches the list component, which has its own message
 * for it.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ExtratoProducaoMedicaService } from '../extrato-producao-medica-service';
import { GuiasDoServicoComponent } from './guias-do-servico-component';

@Component({
  selector: 'professional-extrato-producao-medica-evento',
  imports: [EsperaComponent, GenericHeaderComponent, GuiasDoServicoComponent, IonContent],
  template: `
    <generic-header
      hasBack
      type="title"
      title="Detalhamento"
      defaultHref="/professional/extrato-producao-medica"
    />
    <ion-content>
      @if (title()) {
        <h2>{{ title() }}</h2>
      }
      @if (guias.hasValue()) {
        <app-guias-do-servico [guias]="guias.value()" />
      } @else {
        <app-espera [recurso]="guias" />
      }
    </ion-content>
  `,
})
export class ExtratoProducaoMedicaEventoPage {
  private readonly extratoProducaoMedicaService = inject(ExtratoProducaoMedicaService);

  readonly codigoEvento = input.required<string>();
  readonly idServico = input.required<string>();
  /**
   * Only for display: without it the heading is left out and the guides load just the same.
   */
  readonly title = input<string>();

  /**
   * Reading both inputs in the source makes a change in either one load again. `as const` keeps
   * the pair a tuple, which the spread into the two parameters of `getGuias` needs; the order must
   * be event first, then service.
   */
  protected readonly guias = consultaPor(
    () => [this.codigoEvento(), this.idServico()] as const,
    (servico) => this.extratoProducaoMedicaService.getGuias(...servico),
    exigirLista,
  );

  constructor() {
    inject(EventLoggerService).logPageView('extrato-producao-medica-evento');
  }
}
