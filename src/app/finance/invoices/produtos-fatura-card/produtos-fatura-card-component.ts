import { Component, computed, input, output } from '@angular/core';

import { environment } from '#core/config/environment';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import type { FaturaPlano } from '../../../lines/payments/faturas';
import { CartaoDeFaturaComponent } from '../cartao-de-fatura/cartao-de-fatura-component';
import { mesEAno } from '../situacao-da-fatura';

/** An invoice of a cooperative's plan, with the buttons that its state allows. */
@Component({
  selector: 'produtos-fatura-card',
  imports: [CartaoDeFaturaComponent, DataMomentPipe],
  template: `
    @let fatura = model();
    <app-cartao-de-fatura
      [titulo]="periodo()"
      [valor]="fatura.valor"
      [situacao]="selo()"
      [cor]="selo().textColor"
      [linhas]="[
        ['Data de emissão', fatura.dataEmissao | dataMoment],
        ['Data de vencimento', fatura.dataVencimento | dataMoment],
      ]"
    >
      @if (podePagar()) {
        @if (fatura.linhaDigitavel || fatura.qrCode) {
          <button
            type="button"
            class="ui-button is-quiet is-small"
            [attr.aria-label]="'Copiar código, ' + periodo()"
            (click)="clickOpcoes.emit('copiar')"
          >
            Copiar código
          </button>
        }
        @if (fatura.arquivoPdf || fatura.linkFatura) {
          @let rotulo = fatura.atrasado ? '2ª via de fatura' : 'Ver fatura';
          <button
            type="button"
            class="ui-button is-quiet is-small"
            [attr.aria-label]="rotulo + ', ' + periodo()"
            (click)="clickOpcoes.emit('fatura')"
          >
            {{ rotulo }}
          </button>
        }
      } @else if (pendente() && fatura.atrasado) {
        <p class="ui-notice is-danger">
          Procure a sua Central de Atendimento para emitir um novo boleto.
        </p>
      }
    </app-cartao-de-fatura>
  `,
  styleUrl: '../cartao-de-fatura/botoes.scss',
})
export class ProdutosFaturaCardComponent {
  readonly model = input.required<FaturaPlano>();
  /** Taken from the tab that shows the invoice: the invoice's own state may be missing. */
  readonly pendente = input.required<boolean>();
  /** Whether second copies of overdue invoices are offered. */
  readonly emissaoSegundaVia = input(false);
  readonly clickOpcoes = output<'copiar' | 'fatura'>();

  protected readonly periodo = computed(() => {
    const periodo = String(this.model().periodo ?? '');
    return /^\d{6}$/.test(periodo) ? mesEAno(periodo.slice(4), periodo.slice(0, 4)) : periodo;
  });

  protected readonly selo = computed(() => {
    const { nome, icone, corFundo, corLetra } = this.model().statusFaturas ?? {};
    return { text: nome, icon: icone, backgroundColor: corFundo, textColor: corLetra };
  });

  protected readonly podePagar = computed(() => {
    if (!this.pendente()) return false;
    return this.model().atrasado ? this.emissaoSegundaVia() : environment.tenant !== 'vestraludra';
  });
}
