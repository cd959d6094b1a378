/*
 * Keeps a draft of the filter while the sheet is open, and writes it to the store only when it is
 * applied. The draft consists of linked signals that start from the stored filter: the year and
 * the states come from the base class, the days and the beneficiaries are added here. `limpar`
 * empties the draft alone, while `aplicar` checks the days, saves through `guardar` and then
 * closes the sheet.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AvisoService } from '#core/overlays/aviso-service';
import { formatarDia, lerDia } from '#core/text/dia';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { ChipsDeFiltroComponent } from './chips-de-filtro-component';
import { EdicaoDoFiltro } from './edicao-do-filtro';
import { FiltroPorAnoComponent } from './filtro-por-ano-component';
import { IntervaloDeDiasComponent } from './intervalo-de-dias-component';
import { falhaDoIntervalo } from './intervalo-do-filtro';

/**
 * The sheet in which members filter a list of authorisations. The list reads the filter from the store.
 * `FolhaService` opens the sheet.
 */
@Component({
  selector: 'app-filtro-autorizacoes',
  imports: [
    AvisoDeFalhaComponent,
    ChipsDeFiltroComponent,
    FiltroPorAnoComponent,
    EsperaComponent,
    FolhaComponent,
    IntervaloDeDiasComponent,
  ],
  templateUrl: './filtro-autorizacoes-component.html',
})
export class FiltroAutorizacoesComponent extends EdicaoDoFiltro {
  private readonly avisoService = inject(AvisoService);
  protected readonly janela = inject(IonModalToken);

  readonly opcaoPeriodo = input<'ano' | 'inicio-fim'>('ano');
  readonly toastFiltroAplicado = input(false);

  protected readonly inicio = linkedSignal(() => lerDia(this.guardado().dataInicio));
  protected readonly fim = linkedSignal(() => lerDia(this.guardado().dataFim));
  /** The error in the chosen days. Cleared when the member changes one of them. */
  protected readonly falha = linkedSignal<unknown, string | undefined>({
    // Reads both days only to depend on them. When either changes, the computation runs again and
    // overwrites the message that `aplicar` set.
    source: () => [this.inicio(), this.fim()],
    computation: () => undefined,
  });

  /**
   * Private, so the template can't reach it: the stored value goes back unchanged with the next
   * save, unless `limpar` has set it to null.
   */
  private readonly beneficiarios = linkedSignal(() => this.guardado().beneficiarios ?? null);

  protected limpar(): void {
    this.inicio.set(null);
    this.fim.set(null);
    this.ano.set(null);
    this.situacoesMarcadas.set([]);
    this.beneficiarios.set(null);
  }

  protected aplicar(): void {
    this.falha.set(falhaDoIntervalo(this.inicio(), this.fim()));
    // An invalid range leaves the store untouched and the sheet open, for example a first day
    // without a last one.
    if (this.falha()) return;
    // `guardar` adds the year and the marked states, and these three fields override the stored
    // ones. Null has to be passed for an empty field: if it were left out, the old value would
    // survive `limpar`.
    this.guardar({
      dataInicio: formatarDia(this.inicio()) || null,
      dataFim: formatarDia(this.fim()) || null,
      beneficiarios: this.beneficiarios(),
    });
    if (this.toastFiltroAplicado())
      void this.avisoService.confirmar('Filtro aplicado com sucesso!', 3000);
    void this.janela.dismiss();
  }
}
