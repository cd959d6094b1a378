/*
 * Tests how `atual` follows calls and scroll events, through a page that binds it both ways.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { SlidesComponent } from './slides-component';

@Component({
  imports: [SlidesComponent],
  template: `
    <app-slides [(atual)]="atual">
      <p>A</p>
      <p>B</p>
      <p>C</p>
    </app-slides>
  `,
})
class Pagina {
  readonly slides = viewChild.required(SlidesComponent);
  readonly atual = signal(0);
}

it('is at a slide as soon as it goes there, and follows a finger', async () => {
  const fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
  const { slides, atual } = fixture.componentInstance;
  const trilho = (fixture.nativeElement as HTMLElement).querySelector('app-slides')!;
  // `rolar` ignores events while the width is 0, as it is without layout. With 100, `scrollLeft`
  // 200 means slide 2.
  Object.defineProperty(trilho, 'clientWidth', { value: 100 });
  const rolar = (scrollLeft: number) => {
    trilho.scrollLeft = scrollLeft;
    trilho.dispatchEvent(new Event('scroll'));
    return atual();
  };

  slides().slideTo(2);
  // Positions 10 and 120 round to slides 0 and 1 and are ignored on the way to 2. Reaching 200
  // ends that.
  expect([rolar(10), rolar(120), rolar(200)]).toEqual([2, 2, 2]);
  // Now the position decides: 1.6 rounds to 2, and 1.4 to 1.
  expect([rolar(160), rolar(140)]).toEqual([2, 1]);
  slides().slidePrev();
  // Already at 0: there is no slide -1, so this call changes nothing.
  slides().slidePrev();
  expect(atual()).toBe(0);
});
