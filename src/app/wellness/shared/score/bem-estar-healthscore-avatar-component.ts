/*
 * Draws a photo inside an SVG ring whose arc length and colours both derive from `score`. The
 * circle has a `pathLength` of 100, so the dash offset is simply 100 minus the percentage: a score
 * of 750 gives an offset of 25 and turns the dot at the arc's end by 0.75. The SVG is rotated by
 * -90 degrees so that the arc starts at the top.
 */
import { Component, computed, input } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { BemEstarMidiaImgComponent } from '../media/bem-estar-midia-img-component';
import { faixaDe, percentualDe } from './faixas';

/** A photo in a ring that is as full as the score. */
@Component({
  selector: 'zad-iziro-healthscore-avatar',
  imports: [BemEstarMidiaImgComponent],
  template: `
    <svg viewBox="0 0 100 100" aria-hidden="true">
      <linearGradient [id]="id">
        @for (parada of paradas(); track $index) {
          <stop [attr.offset]="parada[0] + '%'" [attr.stop-color]="parada[1]" />
        }
      </linearGradient>
      <circle cx="50" cy="50" r="47" stroke="var(--border)" />
      @if (percent(); as percent) {
        <circle
          class="arco"
          cx="50"
          cy="50"
          r="47"
          pathLength="100"
          [attr.stroke]="'url(#' + id + ')'"
          [style.stroke-dashoffset]="100 - percent"
        />
        <circle cx="97" cy="50" r="1.2" class="ponta" [style.rotate.turn]="percent / 100" />
      }
    </svg>
    <zad-iziro-midia-img passaUrlMidia [midia]="urlImage()" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
      width: 112px;
      height: 112px;
      padding: 14px;
    }

    svg {
      position: absolute;
      inset: 0;
      fill: none;
      stroke-width: 6;
      rotate: -90deg;
    }

    .arco {
      stroke-dasharray: 100;
      stroke-linecap: round;
    }

    .ponta {
      fill: var(--surface-raised);
      transform-origin: center;
    }
  `,
})
export class BemEstarHealthscoreAvatarComponent {
  readonly score = input<number | null | undefined>(0);
  readonly urlImage = input<string | null>();

  /**
   * Must differ for each avatar on the page, since the arc finds its gradient by this id.
   */
  protected readonly id = idUnico('anel');
  /**
   * At 0 the template draws neither arc nor dot, which leaves just the grey ring.
   */
  protected readonly percent = computed(() => percentualDe(this.score()));
  /**
   * Integer keys come out in ascending order, as gradient stops need them: a score of 700 gives 20
   * and then 40.
   */
  protected readonly paradas = computed(() => Object.entries(faixaDe(this.score()).cores));
}
