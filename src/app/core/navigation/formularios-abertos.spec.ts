import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { FormulariosAbertos } from './formularios-abertos';

/** Whether the browser would ask before it closes the page. */
function pergunta(): boolean {
  return !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
}

it('asks before what was typed is lost, but not before a call or an e-mail', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  TestBed.runInInjectionContext(() =>
    TestBed.inject(FormulariosAbertos).avisarAoFechar(() => true),
  );
  expect(pergunta()).toBe(true);
  await TestBed.inject(AplicativosExternosService).ligar('0800 555 0101');
  expect(pergunta()).toBe(false);
});
