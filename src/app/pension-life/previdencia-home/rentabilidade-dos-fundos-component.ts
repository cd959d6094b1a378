/*
 * Shows a short table of fund yields for the latest months, with one button that opens the whole
 * list in an overlay and another that opens the investment comparator. A single resource feeds it
 * all: its state picks the table or the waiting placeholder, the computed table derives from its
 * value, and the overlay receives the same loaded array instead of asking for it again.
 */
import { Component, computed, inject } from '@angular/core';
import { map } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { RentabilidadeFundosModalComponent } from '#ui/overlays/rentabilidade-fundos-modal/rentabilidade-fundos-modal-component';
import { tabelaDeRentabilidade } from '#ui/overlays/rentabilidade-fundos-modal/tabela-de-rentabilidade';
import type { FundoComRentabilidades } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import { LinksPrevidenciaService } from '../links-previdencia-service';
import { TabelaComponent } from '../shared/tabela-component';

const MESES_A_VISTA = 4;

/** The yields of the funds in the last months. */
@Component({
  selector: 'app-rentabilidade-dos-fundos',
  imports: [EsperaComponent, TabelaComponent],
  template: `
    <h2>Rentabilidade dos Fundos</h2>
    @if (fundos.hasValue()) {
      <div class="ui-section-head">
        <p class="ui-muted">Últimos meses</p>
        <button type="button" class="ui-link" (click)="expandir(fundos.value())">Expandir</button>
      </div>
      <app-tabela
        nome="Rentabilidade dos últimos meses"
        [colunas]="tabela().colunas"
        [linhas]="tabela().linhas"
      />
    } @else {
      <app-espera compacta [quantidade]="2" [recurso]="fundos" />
    }
    <button type="button" class="ui-button is-quiet" (click)="links.abrirComparador()">
      Comparador de Investimentos
    </button>
  `,
  host: { class: 'ui-section' },
})
export class RentabilidadeDosFundosComponent {
  private readonly folhaService = inject(FolhaService);
  private readonly previdenciaService = inject(PrevidenciaService);
  protected readonly links = inject(LinksPrevidenciaService);

  /**
   * A response without listaFundo or fundo becomes an empty array, so the readers of this resource
   * don't have to handle undefined.
   */
  protected readonly fundos = recurso({
    stream: () =>
      soDados(this.previdenciaService.GetValoresComparacaoRentabilidadeFundosPrevidencia()).pipe(
        map(({ listaFundo }) => listaFundo?.fundo ?? []),
      ),
  });
  /**
   * The order of slice and reverse matters: the first four rows are taken, then flipped, so rows A
   * B C D E show as D C B A. Since slice makes a copy, reverse leaves the source rows alone. The
   * 'Mês' heading is added here for the first cell of a row.
   */
  protected readonly tabela = computed(() => {
    const { colunas, linhas } = tabelaDeRentabilidade(listaDe(this.fundos), true);
    return { colunas: ['Mês', ...colunas], linhas: linhas.slice(0, MESES_A_VISTA).reverse() };
  });

  protected expandir(listaFundos: FundoComRentabilidades[]): void {
    void this.folhaService.abrir(() => Promise.resolve(RentabilidadeFundosModalComponent), {
      listaFundos,
    });
  }
}
