import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { comoAntes } from '#core/session/como-antes';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CardChangeComponent } from '#ui/display/cards/card-change/card-change-component';
import { situacaoParada } from '#ui/display/cards/paciente/paciente';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';

/**
 * On whom the page acts, and the way to change it, for members with somebody to choose, or with a plan that
 * doesn't hold. On a page without a choice yet, it asks for one.
 */
@Component({
  selector: 'saude-singular-beneficiario-selecionado-card',
  imports: [CardChangeComponent, NumeroCartaoPipe, StatusBadgeComponent, TitleCasePipe],
  template: `
    @let selecao = state();
    <card-change [props]="{ labelBotaoTroca: selecao?.permitirTroca ? 'Trocar' : '' }">
      <strong>{{ selecao?.beneficiarioSelecionado?.nome | titlecase }}</strong>
      @if (!ocultarDetalhesVestraCartao()) {
        <small>{{ selecao?.planoSelecionado?.nome | titlecase }}</small>
        <small class="ui-number">
          {{ selecao?.beneficiarioSelecionado?.numeroCarteira | numerocartao: 'singular' }}
        </small>
      }
      <status-badge [config]="situacao()" />
    </card-change>
  `,
  styles: `
    strong,
    small {
      min-height: 1lh;
    }
  `,
  host: {
    '[style.display]': "mostrado() ? 'block' : 'none'",
    // Catches the taps on the card's button too.
    '(click)': 'trocar()',
  },
})
export class SaudeSingularBeneficiarioSelecionadoCardComponent {
  private readonly store = inject(SelecaoBeneficiarioStoreService);

  /** Shows only the name. */
  readonly ocultarDetalhesVestraCartao = input<boolean>();

  protected readonly state = toSignal(this.store.getState());
  protected readonly situacao = computed(() =>
    situacaoParada(this.state()?.beneficiarioSelecionado, this.state()?.planoSelecionado),
  );

  /** The card has its place before the family is known, so that nothing below moves under the finger. */
  protected readonly mostrado = comoAntes('TROCA_DE_BENEFICIARIO', false, () => {
    const permitirTroca = this.state()?.permitirTroca;
    return permitirTroca === undefined ? undefined : permitirTroca || !!this.situacao();
  });

  protected trocar(): void {
    if (this.state()?.permitirTroca) void this.store.abrirSelecao();
  }
}
