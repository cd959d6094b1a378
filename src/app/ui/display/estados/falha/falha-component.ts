import { Component, booleanAttribute, effect, inject, input, output } from '@angular/core';

import { FalhasAContar } from '../../../../core/http/falhas-a-contar';

/** Something could not be loaded: what to do next, in place of what is missing. */
@Component({
  selector: 'app-falha',
  templateUrl: './falha-component.html',
  styleUrl: '../estado.scss',
  host: { role: 'alert', '[class.compacta]': 'compacta()' },
})
export class FalhaComponent {
  readonly texto = input('Não foi possível carregar essa informação no momento');
  /** For a part of a page: without the picture. */
  readonly compacta = input(false, { transform: booleanAttribute });
  /** While the next try runs. */
  readonly tentando = input(false, { transform: booleanAttribute });

  readonly tentar = output();

  constructor() {
    const falhasAContar = inject(FalhasAContar);
    effect(() => {
      if (!this.tentando()) falhasAContar.assumir(this.texto());
    });
  }
}
