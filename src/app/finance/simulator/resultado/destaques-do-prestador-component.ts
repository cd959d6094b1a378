import { Component, computed, inject, input } from '@angular/core';

import { formatarDistancia } from '#core/text/distancia';
import { PrestadorCopartService } from '../prestador-copart-service';
import type { PrestadorCopart } from '../simulacao';

/** A provider's distance, and whether it is the cheapest or the nearest. */
@Component({
  selector: 'app-destaques-do-prestador',
  template: `
    <span>
      @if (distancia()) {
        {{ distancia() }} -
      }
      <button type="button" class="ui-inline-link" (click)="destinos.verNoMapa(prestador())">
        ver no mapa
      </button>
    </span>
    @if (prestador().indMenorValor === 'S') {
      <span class="ui-badge is-success"
        ><i class="fal fa-coins" aria-hidden="true"></i> Menor coparticipação</span
      >
    }
    @if (prestador().indMaisProximo === 'S') {
      <span class="ui-badge"
        ><i class="fal fa-map-marker-alt" aria-hidden="true"></i> Mais próximo</span
      >
    }
  `,
  styles: ':host { align-items: center } button { min-height: var(--space-10) }',
  host: { class: 'ui-chips ui-small' },
})
export class DestaquesDoPrestadorComponent {
  protected readonly destinos = inject(PrestadorCopartService);

  readonly prestador = input.required<PrestadorCopart>();

  protected readonly distancia = computed(() => formatarDistancia(this.prestador().distancia));
}
