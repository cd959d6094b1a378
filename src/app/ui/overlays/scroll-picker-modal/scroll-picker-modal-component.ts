import { Component, computed, input } from '@angular/core';

import type { RodasConfig } from '#core/models/rodas-config';
import type { ScrollPickerConfig, ScrollPickerResultado } from '#core/models/scroll-picker-config';
import { juntar } from '#core/text/juntar';
import { RodasModalComponent } from '#ui/overlays/rodas-modal/rodas-modal-component';

/** One to three wheels with entries of the page's own. Closes with what each of them shows. */
@Component({
  selector: 'scroll-picker-modal',
  imports: [RodasModalComponent],
  template: '<rodas-modal [props]="rodas()" />',
  styles: ':host { display: contents }',
})
export class ScrollPickerModalComponent {
  readonly props = input.required<ScrollPickerConfig>();

  protected readonly rodas = computed((): RodasConfig => {
    const { title, sizeFirstColumn, nomes, ...props } = this.props();
    const colunas = [
      { itens: props.firstColumn, inicial: props.initialValueFirstColumn },
      { itens: props.secondColumn, inicial: props.initialValueSecondColumn },
      { itens: props.thirdColumn, inicial: props.initialValueThirdColumn },
    ];
    const mostradas = colunas.filter(({ itens }) => itens);
    return {
      title,
      valores: mostradas.map(({ inicial }) => inicial || null),
      rodas: () =>
        mostradas.map(({ itens = [] }, i) => ({
          itens,
          nome: nomes?.[i] ?? juntar(' ', title, mostradas.length > 1 && i + 1),
          tamanho: itens === props.firstColumn ? sizeFirstColumn : 1,
        })),
      resultado: (valores): ScrollPickerResultado => {
        const [primeiro, segundo, terceiro] = colunas.map(
          (coluna) => valores[mostradas.indexOf(coluna)] ?? null,
        );
        return {
          valueFirstColumn: primeiro,
          valueSecondColumn: segundo,
          valueThirdColumn: terceiro,
        };
      },
    };
  });
}
