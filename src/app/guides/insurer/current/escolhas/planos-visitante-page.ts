/*
 * Offers the guide's plans as a paged list of names and starts a search with the one chosen. The
 * page itself keeps no choice: the frame component holds it and hands it over when the member taps
 * the button. Only then does the plan go into the store, and the search page opens.
 */
import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { PlanoGuia } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { QuadroDeEscolhaComponent } from './quadro-de-escolha-component';

@Component({
  selector: 'gmsv2-planos-visitante',
  imports: [QuadroDeEscolhaComponent],
  template: `
    <quadro-de-escolha
      titulo="Bem-vindo ao nosso guia"
      descricao="Selecione os planos que deseja visualizar"
      [lista]="planos"
      [linhas]="linhas"
      (proximo)="submit($event)"
    />
  `,
})
export class PlanosVisitantePage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(GuiaStore);

  /**
   * `pagina` goes on to the service, so each further page is a request of its own.
   */
  protected readonly planos = listaPaginada({
    stream: ({ pagina }) => this.guiaService.obterPlanos({ pagina }).pipe(map(exigirLista)),
  });
  protected readonly linhas = ({ planoNome }: PlanoGuia) => [planoNome];

  /**
   * Stores the plan only now: the search form empties the store when the member comes back from it, while the
   * card here stays chosen.
   */
  protected submit(plano: PlanoGuia | null): void {
    // Stored before the page changes, so that the search can find it from the start.
    this.store.setState({ plano });
    void this.navegacaoService.avancar('/guia-medico-seguros/busca');
  }
}
