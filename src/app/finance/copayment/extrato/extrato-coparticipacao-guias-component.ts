/*
 * Shows the guides of one person in one month and opens a sheet with the details of the guide that
 * the member taps. The month, the person's name and the CPF arrive together in `model`. The
 * resource `guias` turns them into a request, and the template shows the waiting state, the list
 * or the empty message from it. A tap hands the guide and the same month over to the sheet, so the
 * sheet need not look them up again.
 */
import { Component, computed, inject, input } from '@angular/core';

import { recurso } from '#core/http/consulta';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { juntar } from '#core/text/juntar';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { mesEAno } from '../../invoices/situacao-da-fatura';
import type { GuiaCoparticipacao, MesDoBeneficiario } from '../coparticipacao';
import { RelatorioCopartService } from '../relatorio-copart-service';
import { ExtratoCoparticipacaoGuiaModalComponent } from './extrato-coparticipacao-guia-modal-component';

/** The guides that make up one person's month. */
@Component({
  selector: 'app-extrato-coparticipacao-guias',
  imports: [DataMomentPipe, DinheiroPipe, EsperaComponent, TitleCasePipe, VazioComponent],
  template: `
    <div>
      <h2>{{ model().nomeBeneficiario | titlecase }}</h2>
      <p class="ui-muted">{{ nomeDoMes() }}</p>
    </div>
    @if (!guias.hasValue()) {
      <app-espera [recurso]="guias" />
    } @else if (guias.value().length) {
      <div class="ui-list">
        @for (guia of guias.value(); track $index) {
          <button type="button" class="ui-row" (click)="selecionarGuia(guia)">
            <span class="ui-row-text">
              <span class="ui-row-title">{{
                juntar(' - ', guia.codigoPrestador, guia.nomePrestador)
              }}</span>
              <span class="ui-row-note ui-number">GUIA: {{ guia.codigoGuia || '--' }}</span>
              <span class="ui-row-note ui-number"
                >DATA ATENDIMENTO: {{ (guia.data | dataMoment) || '--' }}</span
              >
              <span class="ui-row-title ui-number">{{ guia.valor | dinheiro }}</span>
            </span>
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        }
      </div>
    } @else {
      <app-vazio
        titulo="Sem guias neste mês"
        texto="Esta pessoa não teve coparticipação no período."
      />
    }
  `,
  host: { class: 'ui-section' },
})
export class ExtratoCoparticipacaoGuiasComponent {
  private readonly folhaService = inject(FolhaService);
  private readonly servico = inject(RelatorioCopartService);

  /**
   * The CPF travels with the month because the service takes it as an argument of its own and
   * sends it apart from the year and the month.
   */
  readonly model = input.required<MesDoBeneficiario & { cpf: string }>();
  readonly comExtratoPorGuia = input(false);

  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly juntar = juntar;
  protected readonly nomeDoMes = computed(() => mesEAno(this.model().mes, this.model().ano));
  protected readonly guias = recurso({
    params: this.model,
    // The whole model is the key of the request: a different month or person in `model` leads to a
    // new read.
    stream: ({ params }) => this.servico.getExtratoCoparticipacaoGuias(params, params.cpf),
  });

  protected selecionarGuia(guia: GuiaCoparticipacao): void {
    // The sheet service takes a function that returns a promise of the component. The class is
    // already imported here, so a resolved promise is enough. Nothing waits for the sheet to
    // close.
    void this.folhaService.abrir(() => Promise.resolve(ExtratoCoparticipacaoGuiaModalComponent), {
      guia,
      mes: this.model(),
      comExtrato: this.comExtratoPorGuia(),
    });
  }
}
