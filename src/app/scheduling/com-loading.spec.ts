/*
 * Checks that comLoading hands over the answer whatever happens to the loading sign.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';

import { comLoading } from './com-loading';

// One create rejects and the other never settles, so a comLoading that waited for the sign would
// fail or hang instead of giving 'enviado'.
it.each([
  ['does not come', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['is still on its way', () => new Promise(() => undefined)],
])('sends also when the code of the sign %s', async (_, create) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [{ provide: LoadingController, useValue: { create } }],
  });
  await expect(comLoading(TestBed.inject(Injector), async () => 'enviado')).resolves.toBe(
    'enviado',
  );
});
