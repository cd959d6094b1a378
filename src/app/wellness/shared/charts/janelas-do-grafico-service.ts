import { Service, inject } from '@angular/core';

import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { ExpandirGraficoModalConfig } from './expandir-grafico-modal-config';
import type { PeriodoEscolhido } from './periodo-helper';

/** Opens the sheets that belong to the wellness charts. */
@Service()
export class JanelasDoGraficoService {
  private readonly folhaService = inject(FolhaService);

  /** Gives `undefined` if the member closes the sheet without choosing. */
  escolherPeriodo(): Promise<PeriodoEscolhido | undefined> {
    return this.folhaService.abrir(
      () =>
        import('./selecionar-periodo-modal-component').then(
          (m) => m.SelecionarPeriodoModalComponent,
        ),
      {},
    );
  }

  /** Ends when the enlarged chart closes. */
  expandir(config: ExpandirGraficoModalConfig): Promise<void> {
    return this.folhaService.abrir(
      () =>
        import('./expandir-grafico-modal-component').then((m) => m.ExpandirGraficoModalComponent),
      { config },
    );
  }
}
