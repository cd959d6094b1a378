/*
 * Lists the services of one event of the statement and, once a service is chosen, loads its
 * guides. Two requests hang on each other through signals: `codigoEvento` from the route feeds the
 * services, and the selected `servico` feeds the guides. Setting `servico` is therefore what
 * starts the second request.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { ExtratoProducaoMedicaService } from '../extrato-producao-medica-service';
import { ReaisPipe } from '../shared/reais-pipe';
import { GuiasDoServicoComponent } from './guias-do-servico-component';
import type { ServicoProduzido } from './producao';

@Component({
  selector: 'app-extrato-producao-medica-categoria',
  imports: [
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    GuiasDoServicoComponent,
    IonContent,
    ReaisPipe,
    VazioComponent,
  ],
  templateUrl: './extrato-producao-medica-categoria-page.html',
  styles: `
    .ponto {
      flex: none;
      width: 6px;
      height: 32px;
      border-radius: var(--radius-round);
      background-color: var(--line);
    }
  `,
})
export class ExtratoProducaoMedicaCategoriaPage {
  private readonly extratoProducaoMedicaService = inject(ExtratoProducaoMedicaService);

  readonly codigoEvento = input.required<string>();
  /**
   * This and `pillColor` match the query parameters that `ProducaoMedicaCategoriaCardComponent`
   * sends along, so their names must stay the same in both places. They are optional, as the
   * services load from the code alone.
   */
  readonly name = input<string>();
  readonly pillColor = input<string>();

  protected readonly aberto = signal(false);
  /**
   * Undefined until a service is chosen, which leaves the guides without anything to ask for. It
   * is separate from `aberto`, so closing need not clear the selection.
   */
  protected readonly servico = signal<ServicoProduzido | undefined>(undefined);
  protected readonly servicos = consultaPor(this.codigoEvento, (codigo) =>
    this.extratoProducaoMedicaService.getServicos(codigo),
  );
  /**
   * Both codes come from the chosen service itself, so they belong together even if the route's
   * code is another.
   */
  protected readonly guias = consultaPor(
    this.servico,
    ({ codigoEvento, idServico }) =>
      this.extratoProducaoMedicaService.getGuias(codigoEvento, idServico),
    exigirLista,
  );

  constructor() {
    inject(EventLoggerService).logPageView('extrato-producao-medica-categoria');
  }
}
