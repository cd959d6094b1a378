import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';

import { comLoading } from './com-loading';

it('sends also when the code of the sign does not come', async () => {
  const create = () => Promise.reject(new TypeError('Failed to fetch dynamically imported module'));
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [{ provide: LoadingController, useValue: { create } }],
  });
  await expect(comLoading(TestBed.inject(Injector), async () => 'enviado')).resolves.toBe(
    'enviado',
  );
});
