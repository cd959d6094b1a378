import { TestBed } from '@angular/core/testing';
import { Subject, of } from 'rxjs';

import { sessaoDeTeste } from '#test/sessao-de-teste';
import { SaudeSeguradoraService } from '../../../../lines/health/saude-seguradora-service';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { planosDoMembro } from './opcoes-da-busca';

it("offers the plans without their states after 15 s, and still waits for the states' answer", async () => {
  vi.useFakeTimers();
  const familias = new Subject();
  const data = [{ planoNome: 'NACIONAL', planoCodigo: '1', numeroCarteirinha: '7' }];
  TestBed.configureTestingModule({
    providers: [
      sessaoDeTeste().provider,
      {
        provide: GuiaMedicoDezevizV2Service,
        useValue: { obterPlanoCarteirinha: () => of({ data }) },
      },
      { provide: SaudeSeguradoraService, useValue: { GetCarteirasFamilia: () => familias } },
    ],
  });
  const planos = TestBed.runInInjectionContext(planosDoMembro);
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(planos.value()?.lista).toMatchObject([{ planoNome: 'Nacional', status: undefined }]);
  expect(familias.observed, 'the answer is stored for the next time').toBe(true);
  vi.useRealTimers();
});
