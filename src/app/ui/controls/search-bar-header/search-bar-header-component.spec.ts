import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { SearchBarHeaderComponent } from './search-bar-header-component';

@Component({
  imports: [SearchBarHeaderComponent],
  template: `<search-bar-header
    title="Protocolos"
    (showSearchInput)="eventos.push('shown')"
    (focus)="eventos.push('focus')"
    (keyup)="eventos.push('keyup ' + $any($event.target).value)"
    (search)="eventos.push('search ' + $event)"
    (clear)="eventos.push('clear')"
    (hiddenSearchInput)="eventos.push('hidden')"
  />`,
})
class Pagina {
  readonly eventos: string[] = [];
}

it('shows its field, reports each thing once, and empties what it hides', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  const fixture = TestBed.createComponent(Pagina);
  document.body.append(fixture.nativeElement);
  const { eventos } = fixture.componentInstance;
  const lupa = () => fixture.nativeElement.querySelector('.toolbar-wrapper button');
  const campo = () => fixture.nativeElement.querySelector('input');
  fixture.detectChanges();

  lupa().click();
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(900);
  expect(document.activeElement).toBe(campo());

  campo().value = '2026';
  campo().dispatchEvent(new Event('input', { bubbles: true }));
  campo().dispatchEvent(new KeyboardEvent('keyup', { bubbles: true }));
  await vi.advanceTimersByTimeAsync(1000);

  lupa().click();
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(1000);
  expect(campo()).toBeNull();
  expect(eventos).toEqual(['shown', 'focus', 'keyup 2026', 'search 2026', 'clear', 'hidden']);
  vi.useRealTimers();
});
