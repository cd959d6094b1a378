import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { SumirSeFalharDirective } from './sumir-se-falhar-directive';

@Component({
  imports: [SumirSeFalharDirective],
  template: '<img sumirSeFalhar alt="" [src]="foto()" />',
})
class Pagina {
  readonly foto = signal('/falta.svg');
}

it('hides a picture that fails, and not the next one', async () => {
  const fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
  const img: HTMLImageElement = fixture.nativeElement.querySelector('img');
  img.dispatchEvent(new Event('error'));
  await fixture.whenStable();
  expect(img.hidden).toBe(true);

  fixture.componentInstance.foto.set('/outra.svg');
  await fixture.whenStable();
  expect([img.hidden, img.getAttribute('src')]).toEqual([false, '/outra.svg']);
});
