import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import { ModalService } from '#core/overlays/modal-service';
import { alternar } from '#core/state/alternar';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { type Dia, hoje } from '#core/text/dia';
import { CampoSelecionavelComponent } from '#ui/controls/campo-selecionavel/campo-selecionavel-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import { type FiltroTeleconsulta, falhaNoPeriodo } from './filtro-teleconsulta';

const FORMATO = 'YYYY-MM-DD';

/** Closes with the new filter of a list of consultations. */
@Component({
  selector: 'app-filtro-teleconsulta-sheet',
  imports: [AvisoDeFalhaComponent, CampoSelecionavelComponent, DataMomentPipe, FolhaComponent],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss()">
      <div class="rolavel ui-stack">
        <h3>Filtrar por período</h3>
        <div class="ui-section">
          <campo-selecionavel
            mensagemPadrao="Início do período"
            [value]="dataInicio() | dataMoment"
            (click)="escolherInicio()"
          />
          <campo-selecionavel
            mensagemPadrao="Final do período"
            [value]="dataFim() | dataMoment"
            [disabled]="!dataInicio()"
            (click)="escolherFim()"
          />
        </div>
        @if (situacoes().length) {
          <h3>Filtrar por situação</h3>
          <div class="ui-chips">
            @for (situacao of situacoes(); track situacao.nome) {
              @let marcada = marcadas().includes(situacao);
              <button
                type="button"
                class="ui-chip"
                [class.is-selected]="marcada"
                [attr.aria-pressed]="marcada"
                (click)="alternar(situacao)"
              >
                <i aria-hidden="true" [class]="marcada ? 'fal fa-check' : situacao.icon"></i
                >{{ situacao.nome }}
              </button>
            }
          </div>
        }
      </div>
      @if (falha()) {
        <aviso-de-falha>{{ falha() }}</aviso-de-falha>
      }
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="onLimparFiltros()">
          Limpar
        </button>
        <button type="button" class="ui-button" (click)="onAplicarFiltros()">Aplicar</button>
      </div>
    </app-folha>
  `,
})
export class FiltroTeleconsultaSheetComponent {
  protected readonly janela = inject(IonModalToken);
  private readonly modalService = inject(ModalService);

  readonly filtro = input.required<FiltroTeleconsulta>();
  /** The states to choose from. */
  readonly situacoes = input.required<BadgeSituacaoTeleconsulta[]>();

  protected readonly dataInicio = linkedSignal(() => this.filtro().periodo?.dataInicio);
  protected readonly dataFim = linkedSignal(() => this.filtro().periodo?.dataFim);
  protected readonly marcadas = linkedSignal(() => this.filtro().situacoes ?? []);
  protected readonly falha = linkedSignal({
    source: () => [this.dataInicio(), this.dataFim()],
    computation: (): string | undefined => undefined,
  });

  protected async escolherInicio(): Promise<void> {
    const inicio = await this.escolherDia({
      title: 'Selecionar data inicial',
      initialValue: this.dataInicio(),
      maxValue: hoje(),
    });
    if (!inicio) return;
    this.dataInicio.set(inicio);
    if (falhaNoPeriodo(inicio, this.dataFim())) this.dataFim.set(undefined);
  }

  protected async escolherFim(): Promise<void> {
    const minValue = this.dataInicio();
    if (!minValue) return;
    const fim = await this.escolherDia({
      title: 'Selecionar data final',
      initialValue: this.dataFim(),
      minValue,
    });
    if (fim) this.dataFim.set(fim);
  }

  protected alternar(situacao: BadgeSituacaoTeleconsulta): void {
    this.marcadas.update((marcadas) => alternar(marcadas, situacao));
  }

  protected onLimparFiltros(): void {
    this.dataInicio.set(undefined);
    this.dataFim.set(undefined);
    this.marcadas.set([]);
  }

  protected onAplicarFiltros(): void {
    const [dataInicio, dataFim] = [this.dataInicio(), this.dataFim()];
    this.falha.set(falhaNoPeriodo(dataInicio, dataFim));
    if (this.falha()) return;
    const periodo = dataInicio && dataFim && { dataInicio, dataFim };
    void this.janela.dismiss({ periodo, situacoes: this.marcadas() } satisfies FiltroTeleconsulta);
  }

  private async escolherDia(config: CalendarioPickerConfig): Promise<Dia | undefined> {
    const modal = await this.modalService.showModalCalendarioPicker({
      ...config,
      initialValueFormat: FORMATO,
      minValueFormat: FORMATO,
      maxValueFormat: FORMATO,
      selectedValueFormat: FORMATO,
    });
    return (await modal.onWillDismiss<Dia>()).data;
  }
}
