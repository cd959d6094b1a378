import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';

import { RedeService } from './rede-service';
import { NetworkAvaliableService } from './network-avaliable-service';

it('says from the start that there is no network, and when it comes', () => {
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  TestBed.configureTestingModule({
    providers: [{ provide: RedeService, useValue: { mudancas: NEVER } }],
  });
  const service = TestBed.inject(NetworkAvaliableService);
  const ouvidos: boolean[] = [];
  service.getBehavior().subscribe((online) => ouvidos.push(online));
  expect(service.checarSeOnline()).toBe(false);

  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));

  expect(ouvidos).toEqual([false, true]);
  expect(service.checarSeOnline()).toBe(true);
  onLine.mockRestore();
});

it('believes the phone that there is no network only where the web view has none either', () => {
  const mudancas = of({ conectado: false, tipo: 'none' });
  TestBed.configureTestingModule({
    providers: [{ provide: RedeService, useValue: { mudancas } }],
  });
  expect(TestBed.inject(NetworkAvaliableService).checarSeOnline()).toBe(true);
});
