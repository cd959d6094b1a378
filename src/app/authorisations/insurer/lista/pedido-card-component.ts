/*
 * Draws one order as a card and reports taps to its parent; it sends no decision itself. Whether
 * the order still waits for approval is derived from the order and picks one of two layouts, and
 * only the waiting one has the decision buttons. The parent is expected to pass the decision under
 * way back in through `emCurso`, and from that value each button works out whether it is busy or
 * disabled.
 */
import { Component, computed, input, output } from '@angular/core';

import { DataPipe } from '#core/text/data-pipe';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import {
  type AutorizacaoDezeviZaude,
  aguardaLiberacao,
} from '../../../lines/health/autorizacao-dezevi-zaude';
import type { DecisaoDoMembro } from '../liberacao-service';
import { TipoAtendimentoPipe } from '../tipo-atendimento-pipe';

/** An order in the list. If it waits for the member's approval, it has the buttons to approve and to refuse. */
@Component({
  selector: 'app-pedido-card',
  imports: [DataPipe, StatusBadgeComponent, TipoAtendimentoPipe],
  template: `
    @let pedido = autorizacao();
    @let tipo = pedido.tipoAtendimento | tipoAtendimento;
    @let prestador = pedido.localAtendimento?.nomePrestador;
    <div class="ui-section-head">
      <button type="button" class="ui-stretched ui-row-title" (click)="abrir.emit()">
        {{ pendente() ? 'Autorização de atendimento' : tipo }}
        <span class="ui-hidden">{{ pedido.numero }}</span>
      </button>
      <status-badge [config]="badge()" />
    </div>
    @if (pedido.numero) {
      <span class="ui-row-note ui-number">Pedido: {{ pedido.numero }}</span>
    }
    @if (pendente()) {
      @if (prestador) {
        <span class="ui-row-note">Prestador: {{ prestador }}</span>
      }
      <span class="ui-row-note">Atendimento: {{ tipo }}</span>
    } @else {
      @if (prestador) {
        <span class="ui-row-note">{{ prestador }}</span>
      }
      @if (pedido.ultimaAtualizacao | data; as atualizacao) {
        <span class="ui-row-note ui-number">Atualizado em {{ atualizacao }}</span>
      }
    }
    @if (pendente()) {
      <div class="ui-actions is-row">
        <button
          type="button"
          class="ui-button is-outline is-small"
          [attr.aria-busy]="enviando('naoAutorizarPedido')"
          [disabled]="emCurso() && !enviando('naoAutorizarPedido')"
          (click)="decidir.emit('naoAutorizarPedido')"
        >
          Não autorizar
        </button>
        <button
          type="button"
          class="ui-button is-small"
          [attr.aria-busy]="enviando('autorizarPedido')"
          [disabled]="emCurso() && !enviando('autorizarPedido')"
          (click)="decidir.emit('autorizarPedido')"
        >
          Autorizar
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      gap: 2px;
      padding: var(--space-4);
      border-radius: var(--radius-inner);
    }
    .ui-section-head {
      align-items: flex-start;
      gap: var(--space-1) var(--space-3);
    }
    .ui-actions {
      position: relative;
      margin-top: var(--space-3);
    }
    .ui-button {
      padding-inline: var(--space-3);
    }
  `,
  host: { class: 'ui-card' },
})
export class PedidoCardComponent {
  readonly autorizacao = input.required<AutorizacaoDezeviZaude>();
  readonly badge = input<StatusBadgeConfig | null>();
  /** The decision that is being sent, about this order or another. Until it has ended, no other can be made. */
  readonly emCurso = input<DecisaoDoMembro>();

  /**
   * Carries no value: the parent already knows which order it gave to this card.
   */
  readonly abrir = output();
  /**
   * Carries only the action, so the parent has to join it with the order's number before it can
   * send or pass back a full decision.
   */
  readonly decidir = output<DecisaoDoMembro['action']>();

  /**
   * Follows the `autorizacao` input: when the parent passes in an order that no longer waits, the
   * card changes its layout and drops the buttons without any further call.
   */
  protected readonly pendente = computed(() => aguardaLiberacao(this.autorizacao()));

  /**
   * Tells whether this very button's decision is being sent, so both the order and the action must
   * match. If 'autorizarPedido' is under way for order 7, card 7 shows its approve button as busy
   * and disables the refuse button, while card 8 matches neither and disables both.
   */
  protected enviando(acao: DecisaoDoMembro['action']): boolean {
    const emCurso = this.emCurso();
    // The number is compared first: with no decision under way the left side is undefined, and for
    // an order with a number `&&` stops before `action` is read.
    return emCurso?.nrAutorizacao === this.autorizacao().numero && emCurso.action === acao;
  }
}
