/*
 * Shows a slider whose texts, range and steps come from `config` laid over a set of defaults. The
 * template reads only the merged settings. Moving the slider passes the number on through `mudar`
 * and then marks the component as modified, which drives the border and `estaModificado`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, computed, inject, input, signal } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import { ValidaModificadosDirective } from '#ui/controls/valida-modificados/valida-modificados-directive';

/**
 * With these values the slider runs from 0 to 1 in 8 steps of 0.125.
 */
const PADRAO = {
  texto: '',
  labelMinimo: 'Nem um pouco',
  labelMaximo: 'Muito',
  valorMinimo: 0,
  valorMaximo: 1,
  snaps: true,
  quantidadeSteps: 8,
  exibirBordaModificado: true,
};

/**
 * `step` has no default on purpose of the calculation in `passo`: when it is absent, the step
 * follows from the range and `quantidadeSteps`.
 */
export type PerguntaRangeConfig = Partial<typeof PADRAO & { step: number }>;

/**
 * A question with a slider. If a `validaModificados` directive surrounds it, that learns whether the member has
 * moved the slider.
 */
@Component({
  selector: 'zad-iziro-pergunta-range-input',
  imports: [NgTemplateOutlet],
  template: `
    @let ajustes = configuracao();
    @if (ajustes.texto) {
      <p class="ui-row-title">{{ ajustes.texto }}</p>
    }
    <input
      #campo
      type="range"
      [attr.aria-label]="ajustes.texto || ajustes.labelMinimo + ' a ' + ajustes.labelMaximo"
      [min]="ajustes.valorMinimo"
      [max]="ajustes.valorMaximo"
      [step]="passo()"
      [value]="valor()"
      (input)="mudar(campo.valueAsNumber); modificado.set(true)"
    />
    @if (labelsTemplate(); as modelo) {
      <ng-container *ngTemplateOutlet="modelo; context: { $implicit: ajustes }" />
    } @else {
      <div class="rotulos">
        <span>{{ ajustes.labelMinimo }}</span>
        <span>{{ ajustes.labelMaximo }}</span>
      </div>
    }
    <ng-content />
  `,
  styleUrl: './cartao-de-resposta.scss',
  host: {
    class: 'deslizante',
    '[class.modificado]': 'configuracao().exibirBordaModificado && modificado()',
  },
})
export class PerguntaRangeInputComponent extends ControleBase<number> {
  readonly config = input<PerguntaRangeConfig>();
  /**
   * Replaces the two labels under the slider. The template gets the merged settings as its
   * implicit context, defaults included.
   */
  readonly labelsTemplate = input<TemplateRef<{ $implicit: PerguntaRangeConfig }>>();

  /**
   * Stays true once set, even if the member moves the slider back to where it was.
   */
  protected readonly modificado = signal(false);
  /**
   * Leave a key out to get its default: a key that is present but undefined overrides the default
   * with undefined.
   */
  protected readonly configuracao = computed(() => ({ ...PADRAO, ...this.config() }));
  protected readonly passo = computed(() => {
    const { snaps, step, valorMinimo, valorMaximo, quantidadeSteps } = this.configuracao();
    // An explicit `step` wins over `quantidadeSteps`. A range from 0 to 10 with 5 steps gives 2;
    // without `snaps`, "any" lets the slider stop anywhere.
    return snaps ? (step ?? (valorMaximo - valorMinimo) / quantidadeSteps) : 'any';
  });

  constructor() {
    super();
    // Must run in the constructor, because `inject` needs an injection context. Without a
    // surrounding directive the result is null and nothing is registered.
    inject(ValidaModificadosDirective, { optional: true })?.adicionarItem(this);
  }

  estaModificado(): boolean {
    return this.modificado();
  }
}
