/*
 * Draws one guide as a card, or a single loading placeholder while `skeleton` is set. The parent
 * hands over plain values and the template leaves out the rows whose value is empty, except the
 * number, which falls back to "--". A tap on the card leaves through `clickProximo`, while the
 * link about the password is handled here with a modal.
 */
import { Component, booleanAttribute, inject, input, output } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { DataPipe } from '#core/text/data-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { ReaisPipe, type Valor } from '../shared/reais-pipe';

/** A guide in the list of those that the doctor is paid for. */
@Component({
  selector: 'guia-card',
  imports: [CarregandoComponent, DataPipe, ReaisPipe],
  template: `
    @if (skeleton()) {
      <app-carregando forma="cartoes" [quantidade]="1" />
    } @else {
      <div class="ui-card">
        <span class="ui-small ui-muted ui-number"
          >GUIA: {{ guia() || '--' }}
          @if (validade() | data; as dia) {
            · {{ dia }}
          }
        </span>
        <h3>{{ titulo() }}</h3>
        <p class="ui-small">
          @if (prestador()) {
            <span>PRESTADOR • {{ prestador() }}</span>
          }
          @if (paciente()) {
            <span>PACIENTE • {{ paciente() }}</span>
          }
          @if (valorGuia()) {
            <span>VALOR • {{ valorGuia() | reais }}</span>
          }
          @if (senha()) {
            <span class="ui-number">SENHA: {{ senha() }}</span>
          }
        </p>
        @if (senha() && avisoSenha()) {
          <button type="button" class="ui-link" (click)="explicarSenha()">
            <i class="fal fa-info-circle" aria-hidden="true"></i> Sobre a senha
          </button>
        }
        <button type="button" class="ui-link ui-stretched" (click)="clickProximo.emit()">
          Procedimentos <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  styles: `
    button {
      align-self: start;
    }
    /* Above the one that takes the whole card. */
    button:not(.ui-stretched) {
      position: relative;
      z-index: 1;
    }
    p span {
      display: block;
    }
  `,
  host: { class: 'ui-section' },
})
export class GuiaCardComponent {
  private readonly modalService = inject(ModalService);

  /**
   * `booleanAttribute` lets the bare attribute `<guia-card skeleton />` count as true. The other
   * inputs are optional because the placeholder reads none of them.
   */
  readonly skeleton = input(false, { transform: booleanAttribute });
  readonly guia = input<string>();
  /**
   * The date is drawn from what the `data` pipe returns, so an empty result also removes the dot
   * before it.
   */
  readonly validade = input<string>();
  readonly titulo = input<string>();
  readonly prestador = input<string>();
  readonly paciente = input<string>();
  readonly valorGuia = input<Valor>();
  readonly senha = input<string>();
  /** An explanation of the password. */
  readonly avisoSenha = input<string>();

  /**
   * Carries no value, so the parent must know which guide it bound to this card.
   */
  readonly clickProximo = output();

  protected explicarSenha(): void {
    // The link exists only when both `senha` and `avisoSenha` have text, so the modal has a
    // description to show.
    void this.modalService.presentModal({ description: this.avisoSenha() });
  }
}
