/*
 * Formats a value and its target for display, in a plain function that the component calls again
 * whenever an input changes. An empty result makes the component draw nothing.
 */
import { Component, computed, input } from '@angular/core';

import { segundosParaHora } from '../../../tracking/shared/formatos';

const JOULES_POR_MET_HORA = 4184;

/**
 * Writes the value, and the target with its unit. Gives an empty list if the unit is unknown or one of the
 * numbers is missing.
 */
export function escreverPontuacao(atual: number, alvo: number, unidade: string): string[] {
  if (!Number.isFinite(atual) || !Number.isFinite(alvo)) return [];
  // The unit goes on the target only, since the two are shown as one pair.
  const par = (escrever: (valor: number) => string, sufixo = '') => [
    escrever(atual),
    escrever(alvo) + sufixo,
  ];
  const dividido = (por: number, maximumFractionDigits: number) => (valor: number) =>
    (valor / por).toLocaleString('pt-BR', { maximumFractionDigits });

  switch (unidade) {
    case 'count':
      return par(String);
    case 'distance':
      // The target picks the unit for both numbers, so they stay comparable: 800 of 5000 gives 0,8
      // and 5 km, not 800 m. From 1,000,000 up, the kilometres lose their decimals.
      return alvo < 1000
        ? par(dividido(1, 2), ' m')
        : par(dividido(1000, alvo < 1_000_000 ? 2 : 0), ' km');
    case 'duration':
      return par(segundosParaHora, ' h');
    case 'normenergy':
      return par(dividido(JOULES_POR_MET_HORA, 2), ' MET h');
    default:
      return [];
  }
}

@Component({
  selector: 'pontuacao-display',
  template: `@if (textos().length) {
    <b>{{ textos()[0] }}</b> / {{ textos()[1] }}
  }`,
  host: { class: 'ui-number ui-small' },
})
export class PontuacaoDisplayComponent {
  readonly atual = input(0);
  readonly alvo = input(0);
  readonly unidade = input('count');

  protected readonly textos = computed(() =>
    escreverPontuacao(this.atual(), this.alvo(), this.unidade()),
  );
}
