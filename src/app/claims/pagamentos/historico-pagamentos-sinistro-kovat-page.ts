/*
 * Loads the payments of one claim and offers the template what it needs to show them: a money
 * format, a month heading and tests for paid and settled. The process number drives the request,
 * while the protocol is only passed on to the page that cancels payments. Coming back to this page
 * loads the payments again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consultaPor, valorDe } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { lerData } from '#core/text/dayjs';
import { formatarDinheiro } from '#core/text/dinheiro';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { VidaKovatService } from '../vida-kovat-service';
import { StatusPagamento } from './status-pagamento';

/** The payments that a claim has brought, and those that are still to come. */
@Component({
  selector: 'historico-pagamentos-sinistro-kovat',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  templateUrl: './historico-pagamentos-sinistro-kovat-page.html',
  host: { line: 'vida' },
})
export class HistoricoPagamentosSinistroKovatPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaKovatService = inject(VidaKovatService);

  readonly processo = input<string>();
  readonly protocolo = input<string>();

  protected readonly dinheiro = formatarDinheiro;
  /**
   * Takes just the `status` of a payment, so the template can pass the whole payment.
   */
  protected readonly pago = ({ status }: { status: Codigo }) =>
    mesmoCodigo(status, StatusPagamento.Pago);
  protected readonly pagamentos = consultaPor(
    this.processo,
    (processo) => this.vidaKovatService.getPagamentosSinistro(processo),
    exigirDados,
  );
  /**
   * May have no value yet, hence the optional read in `liquidado`, which is then false.
   */
  protected readonly dados = computed(() => valorDe(this.pagamentos));
  protected readonly liquidado = computed(() => this.dados()?.status === 'LIQUIDADO');

  constructor() {
    // Cancelling happens on another page, so the payments shown here may be out of date when the
    // member returns.
    aoVoltar(() => this.pagamentos.reload());
  }

  /**
   * Portuguese month names start with a small letter, so "março/2024" becomes "Março/2024". The
   * dashes appear when the format gives an empty text.
   */
  protected mes(dia?: string): string {
    return StringUtils.comMaiuscula(lerData(dia).format('MMMM/YYYY') || '--');
  }

  /**
   * Sends the protocol, not the process number that loaded this list.
   */
  protected onCancelarPagamentos(): void {
    void this.navegacaoService.avancar('/produtos/vida-kovat/cancelar-pagamentos-sinistro', {
      queryParams: { protocolo: this.protocolo() },
    });
  }
}
