/*
 * Shows one product and, if it has a code, unfolds the people who hold it. The code picks the
 * service that knows them; the first unfolding starts the load, and later ones reuse its result. A
 * tap on a person, or on a product without a code, leaves through `emitOpenCarteira`.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';

import { recurso } from '#core/http/consulta';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ProdutosProductCardComponent } from '#ui/display/cards/produtos-product-card/produtos-product-card-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import {
  type LinhaComPessoas,
  type PessoaDaLinha,
  pessoasDaLinha,
} from '../../lines/pessoas-da-linha';
import type { ProdutoCard } from '../produto-card';

export type CarteiraEscolhida = Record<'codigo' | 'carteirinha' | 'cpf', string | null>;

/**
 * A product that unfolds into its holders and dependants. A tap on a product without a code chooses it at once.
 */
@Component({
  selector: 'app-produto-expand-card',
  imports: [ProdutosProductCardComponent, TitleCasePipe],
  template: `
    <ng-content select="[title-start]" />
    <produtos-product-card
      [cardContent]="cardContent()"
      [exibirChevronRight]="exibirChevronRight()"
      (selectItem)="onToggleCard()"
    />
    @if (aberto()) {
      <div class="ui-list">
        @for (pessoa of beneficiarios.value(); track $index) {
          <button type="button" class="ui-row" (click)="openCarteira(pessoa)">
            {{ pessoa.nome | titlecase }}
          </button>
        }
      </div>
    }
  `,
  host: { class: 'ui-section' },
})
export class ProdutoExpandCardComponent {
  /**
   * Keyed by the product's code. Another code finds no service, so there is nobody to load.
   */
  private readonly linhas: Partial<Record<string, LinhaComPessoas>> = {
    '1': inject(SaudeSeguradoraService),
    '2': inject(OdontoService),
  };

  readonly cardContent = input.required<Pick<ProdutoCard, 'codigo' | 'title' | 'icon'>>();
  readonly exibirChevronRight = input(true);
  readonly expanded = input(false);

  readonly toggleClick = output<boolean>();
  readonly emitOpenCarteira = output<CarteiraEscolhida>();

  /**
   * Starts from `expanded` and follows it when the parent changes it, yet a tap can still set it
   * in between.
   */
  protected readonly aberto = linkedSignal(this.expanded);
  /**
   * Turns true at the first opening and stays so: false, true, false in `aberto` gives false,
   * true, true here.
   */
  private readonly jaAbriu = linkedSignal<boolean, boolean>({
    source: this.aberto,
    computation: (aberto, antes) => aberto || !!antes?.value,
  });
  /**
   * Depends on `jaAbriu` and not on `aberto`. Otherwise closing would drop the params and each
   * unfolding would load the people again.
   */
  protected readonly beneficiarios = recurso({
    params: computed(() =>
      this.jaAbriu() ? this.linhas[this.cardContent().codigo ?? ''] : undefined,
    ),
    stream: ({ params: linha }) => pessoasDaLinha(linha),
  });

  protected onToggleCard(): void {
    // Has to come before the update: it tells the state the tap leads to, and afterwards the
    // negation would give the old one.
    this.toggleClick.emit(!this.aberto());
    if (this.cardContent().codigo) this.aberto.update((aberto) => !aberto);
    else this.emitOpenCarteira.emit({ codigo: null, carteirinha: null, cpf: null });
  }

  protected openCarteira({ numeroCarteira, numero, cpf }: PessoaDaLinha): void {
    const { codigo } = this.cardContent();
    // The card number proper goes first: '22' wins over '2'. With neither, null is emitted.
    const carteirinha = numeroCarteira ?? numero ?? null;
    this.emitOpenCarteira.emit({ codigo, carteirinha, cpf: cpf ?? null });
  }
}
