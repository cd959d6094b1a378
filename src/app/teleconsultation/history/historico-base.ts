/*
 * Keeps the search text and the applied filter of a consultation list, and opens two sheets from
 * the header's actions. A subclass supplies the situations and the help texts, and says whether
 * the filter offers situations. Each sheet's code is imported only when it is opened.
 */
import { Directive, type ResourceRef, inject, signal } from '@angular/core';

import type { HeaderAction } from '#ui/display/headers/header-action';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import type { FiltroTeleconsulta } from './filtro-teleconsulta';

/** What the member's and the doctor's lists share: a search, a filter, and the help on situations. */
@Directive()
export abstract class HistoricoBase {
  private readonly folhaService = inject(FolhaService);

  protected abstract readonly situacoes: ResourceRef<BadgeSituacaoTeleconsulta[] | undefined>;
  protected abstract readonly ajuda: { titulo: string; texto: string };
  /** The filter offers the situations, too. */
  protected abstract readonly opcaoSituacao: boolean;

  protected readonly termoBuscado = signal('');
  protected readonly filtro = signal<FiltroTeleconsulta>({});
  /**
   * The arrow functions matter: the subclass's fields don't exist yet while this array is built,
   * and are read only on a tap.
   */
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-question-circle', nome: 'Situações', fn: () => this.abrirSituacoes() },
    { icon: 'fal fa-sliders-h', nome: 'Filtrar', fn: () => this.abrirFiltro() },
  ];

  private async abrirSituacoes(): Promise<void> {
    await this.folhaService.abrir(
      () => import('./situacoes-sheet-component').then((m) => m.SituacoesSheetComponent),
      {
        ...this.ajuda,
        situacoes: this.situacoes,
      },
    );
  }

  /**
   * Passes the current filter in, so the sheet opens with the choices already applied.
   */
  private async abrirFiltro(): Promise<void> {
    const filtro: FiltroTeleconsulta | undefined = await this.folhaService.abrir(
      () =>
        import('./filtro-teleconsulta-sheet-component').then(
          (m) => m.FiltroTeleconsultaSheetComponent,
        ),
      {
        produto: 'saudeSingular',
        opcaoPeriodo: 'inicio-fim',
        opcaoBeneficiario: false,
        filtro: this.filtro(),
        situacoes: this.opcaoSituacao ? this.situacoes : undefined,
      },
    );
    // Closing the sheet without applying gives no filter and keeps the old one. An applied filter
    // with nothing chosen is still an object, so it does replace the old one.
    if (filtro) this.filtro.set(filtro);
  }
}
