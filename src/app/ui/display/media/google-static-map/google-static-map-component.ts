import { Component, computed, inject, input, linkedSignal, resource } from '@angular/core';

import { GoogleMapsService, type Ponto } from '#core/device/google-maps-service';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { type PontoDoTrajeto, marcador, trajeto, trajetoCodificado } from './camadas-do-mapa';

/** Shows a picture of a map with a marker or a track. */
@Component({
  selector: 'google-static-map',
  imports: [FalhaComponent],
  template: `
    @if (falhou()) {
      <app-falha compacta texto="Não foi possível carregar o mapa" (tentar)="tentar()" />
    } @else if (src()) {
      <img class="google-map" alt="carregando mapa" [src]="src()" (error)="falhou.set(true)" />
    }
  `,
  styleUrl: './google-static-map-component.scss',
  // Reserve the picture's height while it is loading.
  host: { '[style.aspect-ratio]': "mapWidth() + ' / ' + mapHeight()" },
})
export class GoogleStaticMapComponent {
  private readonly googleMapsService = inject(GoogleMapsService);

  readonly mapWidth = input(480);
  readonly mapHeight = input(316);
  /** The colour of tracks, as six hexadecimal digits without "#". */
  readonly baseColor = input('00995d');
  /**
   * A marker (`point`) or a track (`points`, or `pointsString` in the map service's short form). If several are
   * set, only the first one is drawn.
   */
  readonly point = input<Ponto | null>();
  readonly points = input<readonly PontoDoTrajeto[] | null>();
  readonly pointsString = input<string | null>();
  readonly label = input('');
  /** URL of a picture that replaces the usual pin. */
  readonly markerIcon = input<string | null>();

  private readonly mapa = resource({
    loader: async () => {
      await this.googleMapsService.lerChave();
      return this.googleMapsService.getBaseStaticMapUrl();
    },
  });
  protected readonly src = computed(() => {
    const mapa = this.mapa.value();
    return mapa && `${mapa}&size=${this.mapWidth()}x${this.mapHeight()}${this.camada()}`;
  });
  protected readonly falhou = linkedSignal({ source: this.src, computation: () => false });

  protected tentar(): void {
    this.falhou.set(false);
    this.mapa.reload();
  }

  private camada(): string {
    const [ponto, pontos, codigo] = [this.point(), this.points(), this.pointsString()];
    try {
      if (ponto) return marcador(ponto, this.label(), this.markerIcon() ?? undefined);
      if (pontos) return trajeto(pontos, this.baseColor());
      return codigo ? trajetoCodificado(codigo, this.baseColor()) : '';
    } catch (erro) {
      console.error('O trajeto não pôde ser desenhado:', erro);
      return '';
    }
  }
}
