/*
 * Checks when the page hooks run, by sending Ionic's page events by hand and by raising notices
 * through `TelaDesatualizada`. The events don't bubble, so the hooks only see them in the
 * document's capture phase. Their order matters: an enter counts as a return only after a leave.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { aoReabrir, aoVoltar, aoVoltarComNovidade, estaAVista } from './ao-voltar';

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
  // This leave comes from an element that doesn't contain the card, so it is ignored and the next
  // enter is still no return.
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

it('runs on a return to the app for the page in view; one beneath follows when it is shown', () => {
  const chamadas: string[] = [];
  // The hook reads this variable at each call, so the loop at the end can change the answer by
  // assigning to it.
  let falhou = false;

  @Component({ template: '' })
  class Pagina {
    readonly aVista = estaAVista();
    constructor() {
      aoVoltar(() => chamadas.push('lista'));
      aoVoltarComNovidade(
        () => chamadas.push('home'),
        () => falhou,
      );
      aoReabrir(() => chamadas.push('etapa'));
    }
  }

  const { nativeElement, componentInstance } = TestBed.createComponent(Pagina);
  const ocorrer = (nome: string) => (nativeElement as Element).dispatchEvent(new CustomEvent(nome));
  const telaDesatualizada = TestBed.inject(TelaDesatualizada);

  telaDesatualizada.avisar();
  // `splice(0)` also empties the list, so each step sees only its own calls. "etapa" is missing
  // because `aoReabrir` doesn't listen to notices.
  expect(chamadas.splice(0)).toEqual(['lista', 'home']);
  expect(componentInstance.aVista()).toBe(true);

  ocorrer('ionViewWillLeave');
  // While the page is covered, the notice runs nothing. The home still loads on the next enter,
  // although a minute hasn't passed, because the notice is newer than its last load.
  telaDesatualizada.avisar();
  expect(chamadas).toEqual([]);
  expect(componentInstance.aVista()).toBe(false);

  ocorrer('ionViewWillEnter');
  expect(chamadas.splice(0)).toEqual(['lista', 'home', 'etapa']);

  // Within the same minute, the home only loads again after a failure.
  for (falhou of [false, true]) {
    // No notice has come since the last load, so only `falhou` decides whether the home loads
    // again.
    ocorrer('ionViewWillLeave');
    ocorrer('ionViewWillEnter');
    expect(chamadas.splice(0).includes('home')).toBe(falhou);
  }
});
