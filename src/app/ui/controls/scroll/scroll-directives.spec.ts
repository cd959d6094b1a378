/*
 * Drives the fading and the sliding directive with a fake content, whose scroll element is a plain
 * `div` outside the page. `rolar` sets a position, fires the scroll event and waits for the
 * styles.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { ScrollHideDirective } from './scroll-hide-directive';
import { ScrollOpacityDirective } from './scroll-opacity-directive';

@Component({
  imports: [ScrollHideDirective, ScrollOpacityDirective],
  template: `
    <p [scrollOpacity]="{ offset: 120 }" [scrollContent]="content" #foto="scrollOpacity">
      {{ foto.curentOpacity }}
    </p>
    <p [scrollOpacity]="{ offset: 200, range: 100 }" [scrollContent]="content"></p>
    <p [scrollHide]="{ cssProperty: 'margin-top', maxValue: 56 }" [scrollContent]="content"></p>
  `,
})
class Pagina {
  readonly rolagem = document.createElement('div');
  readonly content = { getScrollElement: () => Promise.resolve(this.rolagem) };
}

let fixture: ComponentFixture<Pagina>;
const elementos = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('p')];

async function rolar(...posicoes: number[]): Promise<void> {
  const { rolagem } = fixture.componentInstance;
  for (const posicao of posicoes) {
    // A detached `div` can't scroll, so an own property replaces `scrollTop`. It is configurable
    // because each step defines it again.
    Object.defineProperty(rolagem, 'scrollTop', { value: posicao, configurable: true });
    rolagem.dispatchEvent(new Event('scroll'));
  }
  await fixture.whenStable();
}

beforeEach(async () => {
  fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
});

// The second paragraph fades from 100 to 200 px: at 150 its opacity is 1 - (150 - 200 + 100) / 100
// = 0.5, and at 60 the result of 1.4 is cut to 1. The negative position counts as 0.
it.each([
  [-20, '1', '1'],
  [60, '0.5', '1'],
  [150, '0', '0.5'],
  [500, '0', '0'],
])('fades at %i px', async (posicao, todo, parte) => {
  await rolar(posicao);
  const [foto, outra] = elementos();
  expect([foto.style.opacity, foto.textContent.trim(), outra.style.opacity]).toEqual([
    todo,
    todo,
    parte,
  ]);
});

it('hides while one scrolls down, and comes back on the way up', async () => {
  const barra = elementos()[2];
  await rolar(10);
  // The first event has no earlier position above 0 to compare with, so nothing moves yet.
  expect(barra.style.marginTop).toBe('');
  await rolar(30);
  expect([barra.style.marginTop, barra.className]).toEqual(['-56px', 'collapsed']);
  await rolar(20);
  expect([barra.style.marginTop, barra.className]).toEqual(['0px', '']);
});
