import { Component, booleanAttribute, computed, effect, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { ControleBase } from '#ui/controls/campo/controle-base';

export interface OpcaoDeSegmento<T = unknown> {
  value: T;
  label: string;
  /** Kept up to date in the page's own list. */
  selected?: boolean;
  /** Marks the option with a dot. */
  news?: boolean;
  hasBadge?: boolean;
  badge?: string | number;
}

/** Pages count on the choice being reported so long after the options arrive, in ms. */
const ESPERA = 100;

/**
 * Offers a few choices, all in view: buttons, or the tabs of a page (`type="dezeviz"`). Without
 * `ignore-default-segment` it chooses by itself when it gets its options, whatever the form holds.
 */
@Component({
  selector: 'custom-segment',
  templateUrl: './custom-segment-component.html',
  styleUrl: './custom-segment-component.scss',
  host: { role: 'radiogroup', '[class.is-tabs]': 'type() === "dezeviz"' },
})
export class CustomSegmentComponent extends ControleBase<unknown> {
  readonly options = input<readonly OpcaoDeSegmento[] | null>();
  readonly type = input<'default' | 'dezeviz'>('default');
  readonly 'ignore-default-segment' = input(false, { transform: booleanAttribute });
  readonly cssClass = input<string | null>();
  readonly height = input<number | string>(40);

  protected readonly nome = idUnico('segmento');
  protected readonly escolhido = computed(() => String(this.valor()));

  private escolheu = false;

  constructor() {
    super();
    effect((aoMudar) => {
      const opcoes = this.options() ?? [];
      const espera = setTimeout(() => this.escolherAoChegar(opcoes), ESPERA);
      aoMudar(() => clearTimeout(espera));
    });
  }

  onSegmentClick(valor: unknown): void {
    this.marcar(this.options() ?? [], valor);
    this.mudar(valor);
  }

  private escolherAoChegar(opcoes: readonly OpcaoDeSegmento[]): void {
    if (!opcoes.length) return;
    const selecionada = opcoes.find(({ selected }) => selected);
    // A page may hand over the same options anew each time it is drawn: the choice stays.
    const jaEscolheu = this.escolheu && !selecionada && this.marcar(opcoes, this.valor());
    this.escolheu = true;
    if (this['ignore-default-segment']()) this.marcar(opcoes, this.valor());
    else if (!jaEscolheu) this.onSegmentClick((selecionada ?? opcoes[0]).value);
  }

  /** Whether the value is among the options. */
  private marcar(opcoes: readonly OpcaoDeSegmento[], valor: unknown): boolean {
    for (const opcao of opcoes) opcao.selected = String(opcao.value) === String(valor);
    return opcoes.some(({ selected }) => selected);
  }
}
