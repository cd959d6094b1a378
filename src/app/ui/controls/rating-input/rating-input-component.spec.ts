/*
 * Taps the stars of a rating bound to a form control and checks the filled icons, the control and
 * the page's `(click)` handler. The handler must get the bare number, once for each choice.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { RatingInputComponent } from './rating-input-component';

@Component({
  imports: [RatingInputComponent, ReactiveFormsModule],
  template: `<rating-input
    [ratingOptions]="[1, 2, 3, 4, 5]"
    [formControl]="nota"
    (click)="tocadas.push($event)"
  />`,
})
class Pagina {
  readonly nota = new FormControl(3);
  readonly tocadas: unknown[] = [];
}

it('fills the stars up to the chosen one, and tells the page each choice once', async () => {
  const fixture = TestBed.createComponent(Pagina);
  const { nota, tocadas } = fixture.componentInstance;
  // Queries the page anew at each call, so it returns the labels as they are now rendered.
  const estrelas = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('label')];
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelectorAll('.fas').length).toBe(3);

  estrelas()[4].click();
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelectorAll('.fas').length).toBe(5);
  // Index 4 is the fifth star. A native click that got through would add an event object to the
  // list.
  expect([nota.value, tocadas]).toEqual([5, [5]]);

  nota.disable();
  await fixture.whenStable();
  estrelas()[0].click();
  expect([nota.value, tocadas]).toEqual([5, [5]]);
});
