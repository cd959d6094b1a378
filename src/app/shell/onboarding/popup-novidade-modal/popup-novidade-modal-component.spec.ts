import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { PopupNovidadeModalComponent } from './popup-novidade-modal-component';

it.each([
  ['an action', 'ion-button', true],
  ['the cross', '.fechar', true],
  ['the cross', '.fechar', false],
])('closes with %s, and tells whether it may come again', async (_, botao, ignorarPopup) => {
  const feitos: unknown[] = [];
  const dismiss = (dados: object) => feitos.push(dados);
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
  const fixture = TestBed.createComponent(PopupNovidadeModalComponent);
  fixture.componentRef.setInput('props', {
    title: '<b>Cart&atilde;o</b> novo',
    description: 'Novo<img src="x" onerror="alert(1)">',
    actions: [{ label: 'Ver', callback: () => feitos.push('callback') }],
  });
  await fixture.whenStable();
  const tela: HTMLElement = fixture.nativeElement;
  expect(tela.querySelector('h2')!.textContent).toBe('Cartão novo');
  expect(tela.querySelector('.description div')!.innerHTML).toBe('Novo<img src="x">');

  const detail = { checked: ignorarPopup };
  tela.querySelector('ion-checkbox')!.dispatchEvent(new CustomEvent('ionChange', { detail }));
  tela.querySelector<HTMLElement>(botao)!.click();
  expect(feitos).toEqual([
    ...(botao === 'ion-button' ? ['callback'] : []),
    expect.objectContaining({ ignorarPopup }),
  ]);
});
