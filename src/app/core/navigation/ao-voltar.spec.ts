import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { aoVoltar } from './ao-voltar';

it('runs each time the page around it is shown again, but not the first time', () => {
  const atualizar = vi.fn();

  @Component({ selector: 'app-cartao', template: '' })
  class CartaoComponent {
    constructor() {
      aoVoltar(atualizar);
    }
  }

  @Component({ imports: [CartaoComponent], template: '<app-cartao />' })
  class Pagina {}

  const pagina = TestBed.createComponent(Pagina);
  const ocorrer = (nome: string, onde: Element = pagina.nativeElement) =>
    onde.dispatchEvent(new CustomEvent(nome, { bubbles: false }));

  ocorrer('ionViewWillEnter');
  ocorrer('ionViewWillLeave', document.body.appendChild(document.createElement('div')));
  ocorrer('ionViewWillEnter');
  expect(atualizar).not.toHaveBeenCalled();

  ocorrer('ionViewWillLeave');
  ocorrer('ionViewWillEnter');
  expect(atualizar).toHaveBeenCalledOnce();

  pagina.destroy();
  ocorrer('ionViewWillLeave');
  ocorrer('ionViewWillEnter');
  expect(atualizar).toHaveBeenCalledOnce();
});
