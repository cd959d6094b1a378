/*
 * Turns a provider's position and name, and optionally the member's position, into markers for the
 * shared map. The map is centred on the provider, whether or not the member's position is known.
 * As the markers are computed from the inputs, the member's marker appears once `membro` gets a
 * value.
 */
import { Component, computed, input } from '@angular/core';

import { environment } from '#core/config/environment';
import type { Ponto } from '#core/device/google-maps-service';
import { MapaComponent, type Marcador } from '#ui/display/mapa/mapa-component';

/** Where a provider is and, when that is known, where the member is. */
@Component({
  selector: 'mapa-do-prestador',
  imports: [MapaComponent],
  template: '<app-mapa [centro]="ponto()" [marcadores]="marcadores()" />',
  styles: `
    :host {
      display: grid;
      min-height: 250px;
      border-radius: var(--radius-card);
      overflow: hidden;
      isolation: isolate;
    }
  `,
})
export class MapaDoPrestadorComponent {
  readonly ponto = input.required<Ponto>();
  readonly nome = input.required<string>();
  readonly membro = input<Ponto>();

  protected readonly marcadores = computed(() => {
    // Part of the file name: the `dezeviz` theme uses `localizacao-prestador.svg`, the others
    // `localizacao-prestador-green.svg`.
    const cor = environment.theme === 'dezeviz' ? '' : '-green';
    const membro = this.membro();
    const marcadores: Marcador[] = [
      {
        posicao: this.ponto(),
        titulo: this.nome(),
        icone: `assets/img/guia-medico-dezeviz/localizacao-prestador${cor}.svg`,
      },
    ];
    if (membro) {
      const icone = `assets/img/guia-medico-dezeviz/minha-localizacao${cor}.svg`;
      marcadores.push({ posicao: membro, titulo: 'Você está aqui', icone });
    }
    return marcadores;
  });
}
