/*
 * Shows one offer of the broker as a card. What the card says about price, badge and colour is
 * derived from its `card` input by computed signals, so a new input updates them all. A click is
 * logged and then passed to the purchase service together with the whole product.
 */
import { Component, computed, inject, input } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { linhaDoProduto } from '#ui/display/linha-do-produto';
import { CompraService } from '../compra-service';
import { type ProdutoCorretora, ProdutoCorretoraSituacao } from '../produto-corretora';
import { eventoDoClique } from './cards-do-hub';

const { Venda, SaibaMais, Manutencao } = ProdutoCorretoraSituacao;

/**
 * Text and icon of the badge for each situation. The keys are the values of the enum, so a new
 * situation needs an entry here to get a badge of its own.
 */
const SITUACOES = {
  [Venda]: { texto: 'Compre agora', icone: 'fa-shopping-cart' },
  [SaibaMais]: { texto: 'Saiba mais', icone: 'fa-plus-circle' },
  [Manutencao]: { texto: 'Em manutenção', icone: 'fa-cog' },
};

/** A product that the member can buy from the broker. */
@Component({
  selector: 'adquirir-card',
  template: `
    <header>
      <span class="ui-blob"><i class="fal" aria-hidden="true" [class]="card().icon"></i></span>
      <div>
        <h3>
          <button type="button" class="ui-stretched" (click)="obterLink()">
            {{ card().titulo }}
          </button>
        </h3>
        <span class="ui-row-note">{{ card().subtitulo }}</span>
      </div>
    </header>
    <p class="ui-small ui-muted">{{ card().descricao }}</p>
    <footer>
      @if (preco()) {
        <span class="ui-small">
          A partir de <strong class="ui-row-value">{{ preco() }}</strong>
          {{ card().precoRecorrencia }}
        </span>
      }
      <span class="ui-badge" [class.is-neutral]="emManutencao()">
        <i class="far" aria-hidden="true" [class]="situacao().icone"></i>{{ situacao().texto }}
      </span>
    </footer>
  `,
  styles: `
    :host {
      padding: var(--space-4);
    }

    header,
    footer {
      display: flex;
      align-items: center;
      gap: var(--space-2) var(--space-3);
    }

    footer {
      flex-wrap: wrap;
      justify-content: space-between;
    }

    .ui-badge:not(.is-neutral) {
      background: var(--brand-soft);
      color: var(--brand-deep);
    }
  `,
  host: { class: 'ui-card', '[attr.line]': 'linha()' },
})
export class AdquirirCardComponent {
  private readonly compraService = inject(CompraService);
  private readonly eventLoggerService = inject(EventLoggerService);

  readonly card = input.required<ProdutoCorretora>();

  /**
   * The icon decides the line, which the host carries as its `line` attribute.
   */
  protected readonly linha = computed(() => linhaDoProduto(this.card().icon));
  /**
   * Falls back twice: the first `??` is for a product without a situation, the second for a value
   * that the table doesn't know. Both end at "Saiba mais", so the template can read `texto` and
   * `icone` without a check.
   */
  protected readonly situacao = computed(
    () => SITUACOES[this.card().situacao ?? SaibaMais] ?? SITUACOES[SaibaMais],
  );
  /**
   * A price appears for products on sale alone. For another situation this is false, and for a
   * missing or empty price it is falsy too, so the template leaves out the whole "A partir de"
   * part.
   */
  protected readonly preco = computed(() => this.card().situacao === Venda && this.card().preco);
  protected readonly emManutencao = computed(() => this.card().situacao === Manutencao);

  /**
   * Logs before it asks for the link, so the click counts even if the purchase then fails. For
   * "Vida" the event is "click_oferta_vida_SV".
   */
  protected obterLink(): void {
    this.eventLoggerService.log(eventoDoClique('oferta', this.card().titulo));
    void this.compraService.obterLink(this.card());
  }
}
