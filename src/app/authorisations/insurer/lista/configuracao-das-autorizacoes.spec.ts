/*
 * Drives the configuration service with a fake clock and a hand-fed Subject, so that the test
 * decides whether the time limit or the answer comes first.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { CmsService } from '#core/cms/cms-service';
import { ConfiguracaoDasAutorizacoes } from './configuracao-das-autorizacoes';

it('lets an order open after 15 s, and the next one with the answer that has come late', async () => {
  vi.useFakeTimers();
  const resposta = new Subject();
  TestBed.configureTestingModule({
    providers: [
      { provide: AreaSecaoService, useValue: {} },
      { provide: CmsService, useValue: { getConfiguracaoSecao: () => resposta } },
    ],
  });
  const oferece = TestBed.inject(ConfiguracaoDasAutorizacoes).ofereceLiberacao();
  const primeiro = oferece();
  // Nothing has been emitted yet, so only the passing of the time can settle `primeiro`.
  vi.advanceTimersByTime(15_000);
  expect(await primeiro).toBe(false);
  // The configuration is JSON text inside `data`, so it goes through the real parsing.
  resposta.next({ data: { configuracao: '{"ativarBiometriaAutorizacaoSaude":true}' } });
  expect(await oferece()).toBe(true);
  vi.useRealTimers();
});
