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
 * Shows the person whom the page is about, and lets the member choose another one. If nobody is chosen yet, it
 * asks the member to choose. Hidden for members who have nobody else to choose, unless their plan isn't active.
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
    // On the host, so that it also hears taps on the button inside the card.
    '(click)': 'trocar()',
  },
})
export class SaudeSingularBeneficiarioSelecionadoCardComponent {
  private readonly store = inject(SelecaoBeneficiarioStoreService);

  /** Shows only the name, without plan and card number. */
  readonly ocultarDetalhesVestraCartao = input<boolean>();

  protected readonly state = toSignal(this.store.getState());
  protected readonly situacao = computed(() =>
    situacaoParada(this.state()?.beneficiarioSelecionado, this.state()?.planoSelecionado),
  );

  /**
   * Until the family has loaded, show the card if it was shown the last time. Otherwise the content below would
   * move while the member taps it.
   */
  protected readonly mostrado = comoAntes('TROCA_DE_BENEFICIARIO', false, () => {
    const permitirTroca = this.state()?.permitirTroca;
    return permitirTroca === undefined ? undefined : permitirTroca || !!this.situacao();
  });

  protected trocar(): void {
    if (this.state()?.permitirTroca) void this.store.abrirSelecao();
  }
}
