/*
 * Removes the last button twice and checks where the focus lands: from 'Bia' it goes to 'Ana', and
 * from 'Ana' to the heading above, not to 'Documentos' below.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { PassaOFocoDirective } from './passa-o-foco-directive';

@Component({
  imports: [PassaOFocoDirective],
  template: `
    <h2>Equipe médica</h2>
    @for (nome of nomes(); track nome) {
      <button type="button" passaOFoco (click)="remover(nome)">{{ nome }}</button>
    }
    <h2>Documentos</h2>
  `,
})
class Pagina {
  readonly nomes = signal(['Ana', 'Bia']);
  remover(nome: string): void {
    this.nomes.update((nomes) => nomes.filter((outro) => outro !== nome));
  }
}

it('hands the focus of a removed button to the entry above, and at last to the heading', async () => {
  const fixture = TestBed.createComponent(Pagina);
  // An element outside the document can't take the focus, and the directive searches the body for
  // the places above.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  for (const destino of ['Ana', 'Equipe médica']) {
    const ultimo = [...fixture.nativeElement.querySelectorAll('button')].at(-1);
    // `click()` alone doesn't move the focus to the button.
    ultimo.focus();
    ultimo.click();
    await fixture.whenStable();
    // The directive passes the focus on in an animation frame after the button is destroyed, which
    // may come later than `whenStable`.
    await vi.waitFor(() => expect(document.activeElement?.textContent).toBe(destino));
  }
});
