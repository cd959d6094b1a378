/*
 * Shows the lines of an address and, once the starting point is known, how far away it is. origem
 * loads that point once for each component, from the stored search or else from the phone.
 * distancia combines it with the address and is computed again when either changes.
 */
import { Component, computed, inject, input, resource } from '@angular/core';

import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { GoogleMapsService } from '#core/device/google-maps-service';
import { pontoDe } from '../../ponto-de';
import { calcularDistancia, linhasDoLocal } from '../formatos';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { LocalAtendimento } from '../registros';

/** A street address and its distance, from the place of the search or, without a search, from the member. */
@Component({
  selector: 'gms-local-atendimento',
  template: `
    <p class="dado">
      <i class="fal fa-map-marker-alt" aria-hidden="true"></i>
      <span>
        @for (linha of linhas(); track $index) {
          {{ linha }}<br />
        }
        @if (distancia(); as texto) {
          <span class="ui-row-note">{{ texto }}</span>
        }
      </span>
    </p>
  `,
  styleUrl: '../../dado.scss',
})
export class GmsLocalAtendimentoComponent {
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly googleMapsService = inject(GoogleMapsService);

  readonly local = input.required<LocalAtendimento>();

  private readonly origem = resource({
    // The phone's position is asked for only if the stored search has no coordinate.
    loader: async () =>
      pontoDe(
        GuiaMedicoDezevizStorage.getParametroBuscaProfissionais()?.coordenada ??
          (await this.geoLocalizacaoService.obterCoordenadaAtualComGPS(false)),
      ),
  });
  protected readonly linhas = computed(() => linhasDoLocal(this.local()));
  protected readonly distancia = computed(() => {
    const destino = pontoDe(this.local().coordenada);
    // hasValue is false while loading, after a failure and for an undefined point. The distance is
    // then left out and the address still shows. Reading value() after a failure would throw.
    if (!destino || !this.origem.hasValue()) return undefined;
    const { km } = this.googleMapsService.calculateDistances(this.origem.value(), destino);
    return calcularDistancia(km);
  });
}
