import { Component, input, signal } from '@angular/core';

import type { Ponto } from '#core/device/google-maps-service';
import { MapaComponent, type Marcador } from '#ui/display/mapa/mapa-component';

export interface PontoDeResultado<T> extends Marcador {
  /** Without an item the marker only shows a place, such as the member's own position. */
  item?: T;
}

/** Shows results on a map that fills the page. The page puts the card of `escolhido` between the tags. */
@Component({
  selector: 'mapa-de-resultados',
  imports: [MapaComponent],
  template: `
    <app-mapa
      enquadrar
      [centro]="pontos().at(0)?.posicao ?? centro()"
      [marcadores]="pontos()"
      (escolher)="escolher($event)"
    />
    <div class="janela" aria-live="polite">
      @if (escolhido()) {
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Fechar"
          (click)="escolhido.set(undefined)"
        >
          <i class="fal fa-times" aria-hidden="true"></i>
        </button>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: 1 0 22rem;
      margin-inline: calc(var(--gutter) * -1);
      margin-bottom: calc(var(--space-10) * -1);
    }

    .janela {
      position: absolute;
      inset: auto var(--space-3) var(--space-3);
      display: grid;
      gap: var(--space-2);
      pointer-events: none;

      > button {
        justify-self: end;
        background: var(--surface-raised);
        box-shadow: var(--shadow-overlay);
        pointer-events: auto;
      }
    }
  `,
})
export class MapaDeResultadosComponent<T> {
  readonly pontos = input.required<readonly PontoDeResultado<T>[]>();
  /** The middle of the map while there are no results. */
  readonly centro = input.required<Ponto>();
  readonly escolhido = signal<T | undefined>(undefined);

  protected escolher({ item }: PontoDeResultado<T>): void {
    this.escolhido.set(item);
  }
}
