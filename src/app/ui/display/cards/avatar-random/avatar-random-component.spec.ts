import { TestBed } from '@angular/core/testing';

import { AvatarRandomComponent, numeroDoNome } from './avatar-random-component';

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

it('gives a name its colour, also when its number overflows', () => {
  expect(['abc', 'Ana', 'Maria Aparecida dos Santos'].map(numeroDoNome)).toEqual([2, 0, 2]);
});
