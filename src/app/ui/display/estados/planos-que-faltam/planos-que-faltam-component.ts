import { Component, input } from '@angular/core';

import { type Recarregavel } from '#core/http/consulta';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

/**
 * Stands beside a list of contracts that the member pays for. Says that some could not be loaded and may be
 * missing.
 */
@Component({
  selector: 'app-planos-que-faltam',
  imports: [FalhaComponent],
  template: `
    <app-falha
      compacta
      leitura
      texto="Não foi possível verificar todos os planos que você paga"
      [tentando]="recurso().isLoading()"
      (tentar)="recurso().reload()"
    />
  `,
  host: { style: 'display: block' },
})
export class PlanosQueFaltamComponent {
  readonly recurso = input.required<Recarregavel>();
}
