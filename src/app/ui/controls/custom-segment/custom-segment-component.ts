import { Component, booleanAttribute, computed, effect, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { ControleBase } from '#ui/controls/campo/controle-base';

export interface OpcaoDeSegmento<T = unknown> {
  value: T;
  label: string;
  /** Whether this option is chosen. The component updates it in the page's own list. */
  selected?: boolean;
  /** Marks the option with a dot. */
  news?: boolean;
  hasBadge?: boolean;
  badge?: string | number;
}

/** Wait after new options before one is chosen, in ms. Pages rely on this delay. */
const ESPERA = 100;

/**
 * Lets the member choose one of a few options, all of which are visible: as buttons, or as the tabs of a page
 * (`type="dezeviz"`). When options arrive it chooses one by itself, whatever the form holds.
 * `ignore-default-segment` prevents that.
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
    // Keep the member's choice: a page may pass the same options in a new array at each change detection.
    const jaEscolheu = this.escolheu && !selecionada && this.marcar(opcoes, this.valor());
    this.escolheu = true;
    if (this['ignore-default-segment']()) this.marcar(opcoes, this.valor());
    else if (!jaEscolheu) this.onSegmentClick((selecionada ?? opcoes[0]).value);
  }

  /** Marks the option with this value. Returns false if there is none. */
  private marcar(opcoes: readonly OpcaoDeSegmento[], valor: unknown): boolean {
    for (const opcao of opcoes) opcao.selected = String(opcao.value) === String(valor);
    return opcoes.some(({ selected }) => selected);
  }
}
