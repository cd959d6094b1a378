/*
 * Tests the two uses of the component by clicking its rendered buttons: the footer of an
 * onboarding, and the dots below a carousel.
 */
import { TestBed } from '@angular/core/testing';

import { NotificationCounterComponent } from './notification-counter-component';

// Each row holds the test's name, the number of slides, the current index and the expected
// outcome.
it.each([
  ['advances from the first of two slides', 2, 0, ['slide']],
  ['ends from the only slide', 1, 0, ['fim']],
  ['ends without slides', 0, 0, ['fim']],
  ['ends from the last slide', 2, 1, ['fim']],
])('%s', (_, total, atual, esperado) => {
  // Both outcomes write to this one list, so the comparison also proves that the other one didn't
  // happen.
  const feito: string[] = [];
  const fixture = TestBed.createComponent(NotificationCounterComponent);
  fixture.componentInstance.concluir.subscribe(() => feito.push('fim'));
  // `onNextSlide` reads only the length of `slideList`, so empty objects will do as slides.
  for (const [nome, valor] of Object.entries({
    type: 'onboarding-dinamico',
    slideList: Array(total).fill({}),
    slideAtualIndex: atual,
    slideLastIndex: Math.max(0, total - 1),
    ionSlides: { slideNext: () => feito.push('slide') },
  })) {
    fixture.componentRef.setInput(nome, valor);
  }
  fixture.detectChanges();
  fixture.nativeElement.querySelector('button').click();
  expect(feito).toEqual(esperado);
});

it('marks the dot that was tapped, and tells its slide', () => {
  const tocados: number[] = [];
  const fixture = TestBed.createComponent(NotificationCounterComponent);
  fixture.componentInstance.dotClicked.subscribe((i) => tocados.push(i));
  fixture.componentRef.setInput('total', 3);
  fixture.detectChanges();
  const pontos: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  pontos[2].click();
  // Nothing passes a new `currentIndex` back here. The mark moves because `onDotClick` sets
  // `atual` itself, and it shows only after this rendering.
  fixture.detectChanges();
  expect(tocados).toEqual([2]);
  expect(pontos.map(({ ariaCurrent }) => ariaCurrent)).toEqual([null, null, 'true']);
});
