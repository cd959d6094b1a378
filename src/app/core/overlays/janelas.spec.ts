import { Component, provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { cuidarDasJanelas } from './janelas';
import { ModalController } from './modal-controller';

@Component({ template: '' })
class Conteudo {}

it('shows the page to screen readers again when two windows close at the same time', async () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideEnvironmentInitializer(cuidarDasJanelas),
    ],
  });
  const pagina = document.body.appendChild(document.createElement('ion-router-outlet'));
  const modais = TestBed.inject(ModalController);
  const janelas = [
    await modais.create({ component: Conteudo }),
    await modais.create({ component: Conteudo }),
  ];
  for (const janela of janelas) await janela.present();
  expect(pagina.ariaHidden).toBe('true');

  await Promise.all(janelas.map((janela) => janela.dismiss()));

  expect(pagina.ariaHidden).toBeNull();
  pagina.remove();
});
