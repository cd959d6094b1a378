import { Component, inject } from '@angular/core';

import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { SharedTeleconsultaService } from './shared-teleconsulta-service';

/** For a page that needs a request but was opened without one, for example after a reload. */
@Component({
  selector: 'app-sem-pedido',
  imports: [VazioComponent],
  template: `
    <app-vazio
      titulo="Nenhuma solicitação em andamento"
      texto="Comece uma nova, ou abra uma das suas consultas."
    >
      <button type="button" class="ui-button" (click)="shared.voltarAoHistorico()">
        Minhas consultas
      </button>
    </app-vazio>
  `,
})
export class SemPedidoComponent {
  protected readonly shared = inject(SharedTeleconsultaService);
}
