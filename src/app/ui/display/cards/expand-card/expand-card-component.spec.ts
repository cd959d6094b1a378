/*
 * Covers two cards that open: the first test drives `expand-card` through a small page, the second
 * checks when `expand-plus-card` shows its placeholder.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { ExpandCardComponent } from './expand-card-component';

const cabeca = (elemento: HTMLElement) => elemento.querySelector<HTMLElement>('[aria-expanded]')!;

it('opens and closes at a tap, and as the page says', () => {
  const avisos: boolean[] = [];

  @Component({
    imports: [ExpandCardComponent],
    template: `<expand-card
      title="Carência"
      [expanded]="aberto()"
      (toggleClick)="avisos.push($event)"
    />`,
  })
  class Pagina {
    readonly aberto = signal(false);
    /**
     * The same array as outside the class, so the test can read what the template pushed.
     */
    readonly avisos = avisos;
  }
  const fixture = TestBed.createComponent(Pagina);
  fixture.detectChanges();
  // Renders before reading, because the attribute follows the state only after change detection.
  const estado = () => {
    fixture.detectChanges();
    return cabeca(fixture.nativeElement).ariaExpanded;
  };

  expect(estado()).toBe('false');
  cabeca(fixture.nativeElement).click();
  expect(estado()).toBe('true');
  cabeca(fixture.nativeElement).click();
  expect(estado()).toBe('false');
  expect(avisos).toEqual([true, false]);
  // The page's value was false throughout the taps; only this change to true resets the card's own
  // state.
  fixture.componentInstance.aberto.set(true);
  expect(estado()).toBe('true');
});

// Only an empty string counts as a title still to come. Undefined does not wait, nor does a title
// with markup.
it.each([
  ['', true],
  [undefined, false],
  ['<b>Carência</b>', false],
])('waits for the title %j: %s', (title, espera) => {
  const fixture = TestBed.createComponent(ExpandPlusCardComponent);
  fixture.componentRef.setInput('title', title);
  fixture.detectChanges();
  expect(fixture.nativeElement.querySelector('.espera') !== null).toBe(espera);
});
