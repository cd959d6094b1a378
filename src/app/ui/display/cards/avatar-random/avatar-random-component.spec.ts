/*
 * Checks which of photo, letter and neutral icon is shown, how a broken photo is replaced, and
 * which number a name gets for its colour.
 */
import { TestBed } from '@angular/core/testing';

import { AvatarRandomComponent, numeroDoNome } from './avatar-random-component';

// Photo addresses and names count only from three characters on. "ab" is therefore no photo, and
// "Al" gets the icon and not a letter.
it.each([
  ['foto.png', 'Ana', 'foto.png'],
  ['ab', 'ana', 'A'],
  ['ab', 'Al', 'assets/icon/user.svg'],
  [null, null, 'assets/icon/user.svg'],
])('shows for the photo %j of %j: %j', (src, nome, mostrado) => {
  const fixture = TestBed.createComponent(AvatarRandomComponent);
  fixture.componentRef.setInput('src', src);
  fixture.componentRef.setInput('nome', nome);
  fixture.detectChanges();
  const elemento: HTMLElement = fixture.nativeElement;
  const foto = elemento.querySelector('img')?.getAttribute('src');
  expect(foto ?? elemento.textContent.trim()).toBe(mostrado);
});

it('shows the letter for a photo that does not load, until there is another one', () => {
  const fixture = TestBed.createComponent(AvatarRandomComponent);
  const elemento: HTMLElement = fixture.nativeElement;
  // Returns the image drawn for an address, or null if the letter is shown.
  const mostrar = (src: string) => {
    fixture.componentRef.setInput('src', src);
    fixture.detectChanges();
    return elemento.querySelector('img');
  };
  fixture.componentRef.setInput('nome', 'Ana');
  // The test sends the error event itself and so needs no network.
  mostrar('perdida.png')?.dispatchEvent(new Event('error'));
  fixture.detectChanges();
  expect(elemento.textContent.trim()).toBe('A');
  expect(mostrar('outra.png')).not.toBeNull();
});

it('gives a name its colour, also when its number overflows', () => {
  // "abc" adds up to 96354, which leaves 2 when divided by 4; "Ana" gives 65972, which leaves 0.
  // The long name exceeds 32 bits and wraps around.
  expect(['abc', 'Ana', 'Maria Aparecida dos Santos'].map(numeroDoNome)).toEqual([2, 0, 2]);
});
