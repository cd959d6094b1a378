import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { ContainerSheetComponent } from './container-sheet-component';

it('opens and closes with its page, and tells it when it is closed otherwise', async () => {
  @Component({
    imports: [ContainerSheetComponent],
    template: '<container-sheet [(show)]="aberta"><input /></container-sheet>',
  })
  class Pagina {
    readonly aberta = signal(false);
  }
  TestBed.configureTestingModule({
    providers: [provideIonicAngular({ useSetInputAPI: true, animated: false })],
  });
  const fixture = TestBed.createComponent(Pagina);
  document.body.append(fixture.nativeElement as HTMLElement);
  const { aberta } = fixture.componentInstance;
  const campo = () => document.querySelector<HTMLInputElement>('ion-modal input');
  const aparecer = async () => {
    aberta.set(true);
    await vi.waitFor(() => {
      TestBed.tick();
      expect(document.querySelector('ion-modal:not(.overlay-hidden) input')).not.toBeNull();
    });
  };

  await aparecer();
  campo()!.value = 'Boa Vista';
  await document.querySelector('ion-modal')!.dismiss(undefined, 'backdrop');
  expect(aberta()).toBe(false);
  TestBed.tick();

  await aparecer();
  expect(campo()!.value).toBe('Boa Vista');

  // Another page opens above this one, which is then hidden, and no longer updated by Angular.
  const fechou = document.querySelector('ion-modal')!.onDidDismiss();
  (fixture.nativeElement as HTMLElement).dispatchEvent(new Event('ionViewWillLeave'));
  await fechou;
  expect(aberta()).toBe(false);
  fixture.destroy();
});
