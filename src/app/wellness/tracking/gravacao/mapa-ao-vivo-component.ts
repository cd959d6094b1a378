import {
  Component,
  ElementRef,
  afterNextRender,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';

import { GoogleMapsService } from '#core/device/google-maps-service';
import type { LatLng } from '../../shared/gateway/modelos';

/** Follows the member and draws the way so far. */
@Component({
  selector: 'zad-iziro-mapa-ao-vivo',
  template: `
    <div #area [class.ampliado]="ampliado()" [hidden]="semMapa()"></div>
    @if (semMapa()) {
      <p class="ui-small ui-muted">
        O mapa está indisponível, mas seu trajeto continua sendo gravado.
      </p>
    } @else {
      <button type="button" class="ui-link" (click)="ampliado.set(!ampliado())">
        {{ ampliado() ? 'Recolher mapa' : 'Ampliar mapa' }}
      </button>
    }
  `,
  styles: `
    div {
      height: 25vh;
      overflow: hidden;
      border-radius: var(--radius-card);
    }
    .ampliado {
      height: 55vh;
    }
  `,
})
export class MapaAoVivoComponent {
  private readonly googleMapsService = inject(GoogleMapsService);

  readonly pontos = input.required<LatLng[]>();

  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  private readonly desenhar = signal<((pontos: LatLng[]) => void) | undefined>(undefined);
  protected readonly ampliado = signal(false);
  protected readonly semMapa = signal(false);

  constructor() {
    afterNextRender(() => void this.criar().catch(() => this.semMapa.set(true)));
    effect(() => {
      if (this.googleMapsService.recusado()) this.semMapa.set(true);
    });
    effect(() => this.desenhar()?.(this.pontos().map(({ lat, lng }) => ({ lat, lng }))));
  }

  private async criar(): Promise<void> {
    const { Map, Circle, Polyline } = await this.googleMapsService.carregar();
    // The map has loaded: `semMapa` may still be true because an earlier key was refused.
    this.semMapa.set(false);
    const area = this.area().nativeElement;
    const cor = getComputedStyle(area).getPropertyValue('--brand').trim();
    const mapa = new Map(area, {
      ...this.googleMapsService.mapOptions,
      center: this.pontos()[0],
      zoom: 17,
      tilt: 30,
      zoomControl: false,
    });
    const caminho = new Polyline({ map: mapa, geodesic: true, strokeWeight: 5, strokeColor: cor });
    const marcas = [
      new Circle({
        map: mapa,
        radius: 21,
        strokeWeight: 1,
        strokeColor: cor,
        fillColor: cor,
        fillOpacity: 0.2,
      }),
      new Circle({
        map: mapa,
        radius: 7,
        strokeWeight: 2,
        strokeColor: 'white',
        fillColor: cor,
        fillOpacity: 1,
      }),
    ];
    this.desenhar.set((pontos) => {
      const atual = pontos[pontos.length - 1];
      caminho.setOptions({ path: pontos });
      mapa.panTo(atual);
      for (const marca of marcas) marca.setOptions({ center: atual });
    });
  }
}
