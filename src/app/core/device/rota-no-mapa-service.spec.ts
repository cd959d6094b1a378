import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';

import { AplicativosExternosService } from './aplicativos-externos-service';
import { RotaNoMapaService } from './rota-no-mapa-service';

it("shows the way in the phone's browser when it has no map app", async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValueOnce(true);
  const abrir = vi.fn();
  const podeAbrir = () => Promise.resolve(false);
  TestBed.configureTestingModule({
    providers: [{ provide: AplicativosExternosService, useValue: { abrir, podeAbrir } }],
  });
  await TestBed.inject(RotaNoMapaService).navegar([-23.5, -46.6]);
  expect(abrir).toHaveBeenCalledWith(
    'https://www.google.com/maps/dir/?api=1&destination=-23.5%2C-46.6',
  );
});

it('offers the apps of the phone once when somebody taps twice', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
  const [create, podeAbrir] = [
    vi.fn(() => new Promise(() => undefined)),
    () => Promise.resolve(true),
  ];
  TestBed.configureTestingModule({
    providers: [
      { provide: ActionSheetController, useValue: { create } },
      { provide: AplicativosExternosService, useValue: { podeAbrir } },
    ],
  });
  const rota = TestBed.inject(RotaNoMapaService);
  void rota.navegar('Rua A');
  void rota.navegar('Rua A');
  await vi.waitFor(() => expect(create).toHaveBeenCalled());
  expect(create).toHaveBeenCalledOnce();
  vi.restoreAllMocks();
});
