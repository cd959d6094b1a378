import { Component, provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';

import { fecharComVoltar } from './fechar-com-voltar';
import { cuidarDasJanelas, fecharJanelas } from './janelas';
import { ModalController } from './modal-controller';

@Component({ template: '' })
class Conteudo {}

it('shows the page to screen readers again when two windows close at the same time', async () => {
  const pagina = document.body.appendChild(document.createElement('ion-router-outlet'));
  const janelas = await abrirDuas();
  expect(pagina.ariaHidden).toBe('true');

  await Promise.all(janelas.map((janela) => janela.dismiss()));

  expect(pagina.ariaHidden).toBeNull();
  pagina.remove();
});

it.each([
  ['closes', (janela: HTMLIonModalElement) => janela.dismiss()],
  ['goes with what has opened it', async (janela: HTMLIonModalElement) => janela.remove()],
])('leaves only the upper of two windows to be read and used, until it %s', async (_, sair) => {
  const [deBaixo, deCima] = await abrirDuas();
  const paradas = () => [deBaixo, deCima].map((janela) => janela.hasAttribute('inert'));
  expect(paradas()).toEqual([true, false]);
  await sair(deCima);
  expect(paradas()[0]).toBe(false);
  await deBaixo.dismiss();
});

async function abrirDuas(): Promise<HTMLIonModalElement[]> {
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideEnvironmentInitializer(cuidarDasJanelas),
    ],
  });
  const modais = TestBed.inject(ModalController);
  const janelas = [
    await modais.create({ component: Conteudo }),
    await modais.create({ component: Conteudo }),
  ];
  for (const janela of janelas) await janela.present();
  return janelas;
}

@Component({ template: '<input class="ng-dirty" />' })
class Preenchido {}

it.each([
  ['closes', 'what can be left', Conteudo, true, true],
  ['waits for', 'what has to be answered', Conteudo, false, false],
  ['waits for', 'what holds something typed', Preenchido, true, false],
])('%s %s before another page opens', async (_, __, component, podeFechar, fecha) => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ animated: false })] });
  const janela = await TestBed.inject(ModalController).create({ component });
  fecharComVoltar(TestBed.inject(Platform), janela, podeFechar);
  await janela.present();
  const fechada = vi.fn();
  void janela.onDidDismiss().then(fechada);

  const aoEsperar = vi.fn();
  const livre = fecharJanelas(aoEsperar);
  await new Promise((pronto) => setTimeout(pronto, 50));
  expect(fechada).toHaveBeenCalledTimes(fecha ? 1 : 0);
  expect(aoEsperar).toHaveBeenCalledTimes(fecha ? 0 : 1);

  await janela.dismiss();
  await livre;
});
