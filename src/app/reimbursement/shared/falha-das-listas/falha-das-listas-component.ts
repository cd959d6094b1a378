/*
 * Shows one compact notice however many lists failed, with the error of the first, and takes no
 * room when none did. A tap reloads the failed lists and leaves the loaded ones alone.
 */
import { Component, computed, input } from '@angular/core';

import type { Recarregavel } from '#core/http/consulta';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

/** Offers to ask again for those lists of a form that could not be loaded. */
@Component({
  selector: 'app-falha-das-listas',
  imports: [FalhaComponent],
  template: `
    @if (falharam().at(0); as lista) {
      <app-falha
        compacta
        texto="Não foi possível carregar todas as opções"
        [erro]="lista.error()"
        (tentar)="recarregar()"
      />
    }
  `,
  host: { '[style.display]': "falharam().length ? 'block' : 'none'" },
})
export class FalhaDasListasComponent {
  readonly listas = input.required<readonly Recarregavel[]>();

  protected readonly falharam = computed(() =>
    this.listas().filter((lista) => lista.status() === 'error'),
  );

  protected recarregar(): void {
    // The list is read once, before reloading changes which ones count as failed.
    for (const lista of this.falharam()) lista.reload();
  }
}
