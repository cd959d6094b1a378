/*
 * Draws the text of one row in a list of cards, from a single option that covers health and dental
 * alike. The option's `linha` decides how the number is grouped, and the plan's name and the badge
 * appear only when the option has them.
 */
import { Component, computed, input } from '@angular/core';

import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import type { OpcaoDeCartao } from './opcoes-de-cartao';

/** Names the person, the plan and the state of a card that the member can choose. */
@Component({
  selector: 'app-opcao-de-cartao',
  imports: [NumeroCartaoPipe, StatusBadgeComponent, TitleCasePipe],
  template: `
    <span class="ui-row-note">{{ cartao().tipo | titlecase }}</span>
    <span class="ui-row-title">{{ cartao().pessoa.nome | titlecase }}</span>
    @if (cartao().nomePlano; as plano) {
      <span class="ui-row-note">{{ plano | titlecase }}</span>
    }
    <span class="ui-row-note ui-number"
      >CARTÃO - {{ cartao().codigo | numerocartao: cartao().linha }}</span
    >
    @if (badge(); as config) {
      <status-badge [config]="config" />
    }
  `,
  host: { class: 'ui-row-text' },
})
export class OpcaoDeCartaoComponent {
  readonly cartao = input.required<OpcaoDeCartao>();

  /**
   * Null when the card has no state, or an empty one, so that the template leaves the badge out
   * instead of asking `badgeDaSituacao` for a state that isn't there.
   */
  protected readonly badge = computed(() => {
    const { nomeSituacao } = this.cartao();
    return nomeSituacao ? badgeDaSituacao(nomeSituacao) : null;
  });
}
