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

async function abrir() {
  const fixture = TestBed.createComponent(Pagina);
  fixture.nativeElement.className = 'ion-page';
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const botoes = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('button')];
  return { fixture, botoes };
}

beforeAll(passarOFoco);

it('hands the focus of a removed button to the entry above, and at last to the heading', async () => {
  const { fixture, botoes } = await abrir();

  // The button has moved in the list, but is still there.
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

it.each([
  ['keydown', 'BUTTON', 'BUTTON'],
  ['keydown', 'INPUT', 'INPUT'],
  ['pointerdown', 'BUTTON', 'BUTTON'],
  // Focus in a field would open the phone's keyboard, so it goes to the heading.
  ['pointerdown', 'INPUT', 'H1'],
])(
  'after a %s, whoever left a page at its %s comes back to its %s',
  async (evento, ultimo, destino) => {
    document.body.insertAdjacentHTML(
      'beforeend',
      '<div class="ion-page"><h1>Busca</h1><input /><button>Buscar</button></div>',
    );
    const pagina = document.body.lastElementChild!;
    const campo = pagina.querySelector<HTMLElement>(ultimo)!;
    campo.dispatchEvent(new Event(evento, { bubbles: true }));
    campo.focus();
    campo.blur();
    pagina.dispatchEvent(new Event('ionViewDidEnter'));
    await vi.waitFor(() => expect(document.activeElement?.tagName).toBe(destino));
    pagina.remove();
  },
);

it('passes on to the next entry when a window closes in which its own was removed', async () => {
  const { fixture, botoes } = await abrir();
  botoes()[1].focus();
  const janela = document.body.appendChild(document.createElement('ion-alert'));
  janela.tabIndex = 0;
  janela.dispatchEvent(new Event('ionModalWillPresent', { bubbles: true }));
  janela.focus();
  fixture.componentInstance.remover('Bia');
  await fixture.whenStable();
  janela.dispatchEvent(new Event('ionModalDidDismiss', { bubbles: true }));
  janela.remove();
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('RemoverCaio'));
  fixture.nativeElement.remove();
});
