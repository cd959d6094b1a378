import { JsonPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { FolhaService } from '#ui/overlays/folha/folha-service';
import { RelatorioHistoricoUtilizacaoFiltroStoreService } from '../relatorio-historico-utilizacao-filtro-store-service';
import { FiltroHistoricoUtilizacaoComponent } from './filtro-historico-utilizacao-component';

@Component({
  selector: 'filtro-historico-utilizacao-examples',
  imports: [JsonPipe],
  host: { class: 'ui-stack' },
  template: `
    <button type="button" class="ui-button is-outline" (click)="abrir()">
      Filtrar por mês e por situação
    </button>
    <p class="ui-small">{{ filtro() | json }}</p>
  `,
})
export default class FiltroHistoricoUtilizacaoExamples {
  private readonly folhaService = inject(FolhaService);

  protected readonly filtro = toSignal(
    inject(RelatorioHistoricoUtilizacaoFiltroStoreService).select('saude'),
  );

  protected abrir(): Promise<unknown> {
    return this.folhaService.abrir(() => Promise.resolve(FiltroHistoricoUtilizacaoComponent), {
      produto: 'saude',
      habilitarFiltroPorMes: true,
      situacoes: ['Autorizado', 'Em análise', 'Negado'].map((label) => ({ label })),
    });
  }
}
