/*
 * Lets the member choose a period, situations and people for a list, on a sheet. `abrir` copies
 * the filter it is given into signals, the sheet edits those, and `onApply` sends the result to
 * the parent and closes. What was left without being applied is overwritten by the next `abrir`.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { ScreenViewPage } from '#core/device/screen-view-page';
import type { Beneficiario } from '#core/models/beneficiario';
import { alternar } from '#core/state/alternar';
import type { Codigo } from '#core/text/mesmo-codigo';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { FiltroPorAnoComponent } from '#ui/overlays/filtro-autorizacoes/filtro-por-ano-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import type { SituacaoReembolso } from '../reembolso';
import type { FiltroReembolsoDezeviZaude } from './reembolso-dezevi-zaude-filtro-store-service';

/** Edits the filter of one list. Nothing changes until it is applied. */
@Component({
  selector: 'app-filtro-historico',
  imports: [FiltroPorAnoComponent, FolhaDaPaginaComponent, IonButton, TitleCasePipe],
  templateUrl: './filtro-historico-component.html',
})
export class FiltroHistoricoComponent extends ScreenViewPage {
  readonly situacoes = input.required<readonly SituacaoReembolso[]>();
  /** The people to choose from, where the page has no other choice of people. */
  readonly pessoas = input<readonly Beneficiario[]>([]);
  readonly aplicar = output<FiltroReembolsoDezeviZaude>();

  protected readonly show = signal(false);
  protected readonly periodo = signal<string | null>(null);
  protected readonly marcadas = signal<readonly (Codigo | undefined)[]>([]);
  protected readonly carteiras = signal<readonly string[]>([]);
  protected readonly alternar = alternar;
  /** Whether to show the names of the plans: somebody has more than one card. */
  protected readonly exibirPlanos = computed(
    () => new Set(this.pessoas().map(({ cpf }) => cpf)).size < this.pessoas().length,
  );

  /**
   * Parts missing from the filter start empty: `{}` opens the sheet with nothing marked.
   */
  abrir({ periodo = null, situacoes = [], beneficiarios = [] }: FiltroReembolsoDezeviZaude): void {
    this.registrerScreenView('filtrar_historico_reembolso_saude_SV');
    this.periodo.set(periodo);
    this.marcadas.set(situacoes);
    this.carteiras.set(beneficiarios);
    this.show.set(true);
  }

  /**
   * Empties only the draft: the parent hears nothing until `onApply` runs.
   */
  protected onLimparFiltros(): void {
    this.periodo.set(null);
    this.marcadas.set([]);
    this.carteiras.set([]);
  }

  protected onApply(): void {
    // Starts from what is offered, not from what is marked, so a marked code or card that is no
    // longer offered is dropped. With situations 1, 2 and 3 offered, marks of 3, 9 and 1 are sent
    // as 1 and 3. Without `pessoas`, no card is sent.
    this.aplicar.emit({
      periodo: this.periodo(),
      situacoes: this.situacoes().flatMap(({ valor }) =>
        valor !== undefined && this.marcadas().includes(valor) ? valor : [],
      ),
      beneficiarios: this.pessoas()
        .map(({ numeroCarteira }) => numeroCarteira)
        .filter((carteira) => this.carteiras().includes(carteira)),
    });
    this.show.set(false);
  }
}
