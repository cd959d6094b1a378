import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { passarOFoco } from './passar-o-foco';

@Component({
  template: `
    <h2>Equipe médica</h2>
    @for (nome of nomes(); track nome) {
      <li>
        <button type="button" class="remover" (click)="remover(nome)">Remover</button>
        <a href="#">{{ nome }}</a>
      </li>
    }
    <h2>Documentos</h2>
  `,
})
class Pagina {
  readonly nomes = signal(['Ana', 'Bia', 'Caio']);
  remover(nome: string): void {
    this.nomes.update((nomes) => nomes.filter((outro) => outro !== nome));
  }
}

it('hands the focus of a removed button to the entry above, and at last to the heading', async () => {
  passarOFoco();
  const fixture = TestBed.createComponent(Pagina);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const botoes = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('button')];

  // Moved, not removed.
  botoes()[2].focus();
  fixture.componentInstance.nomes.set(['Caio', 'Ana', 'Bia']);
  await fixture.whenStable();
  await vi.waitFor(() => expect(document.activeElement).toBe(botoes()[0]));

  for (const destino of ['Ana', 'Caio', 'Equipe médica']) {
    const ultimo = botoes().at(-1)!;
    ultimo.focus();
    ultimo.click();
    await fixture.whenStable();
    await vi.waitFor(() => expect(document.activeElement?.textContent).toBe(destino));
  }
  fixture.nativeElement.remove();
});
