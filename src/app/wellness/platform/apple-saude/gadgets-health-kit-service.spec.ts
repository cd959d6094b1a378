/*
 * Follows one connection through `GadgetsHealthKitService`, from a failed attempt to repeated
 * synchronisations. The back end is reduced to the variable `data`, which holds the last date
 * sent, and the imports are mocks whose calls are counted. The steps build on each other, so their
 * order matters.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { dayjs } from '#core/text/dayjs';
import { GadgetsService } from '../data-sources/gadgets-service';
import type { ServicoGadget } from '../data-sources/gadgets-store';
import { DadosDeSaudeService } from './dados-de-saude-service';
import { GadgetsHealthKitService } from './gadgets-health-kit-service';
import { ImportacaoService } from './importacao-service';

it('sends the health data once after connecting, then every four hours, and what was not taken again', async () => {
  let data = '';
  // `pop` takes from the end: the empty text answers the first post, null the second and all later
  // ones.
  const semPalavra = [null, ''];
  const importarRegistros = vi.fn(async () => true);
  const gadgets = {
    servicoEstaConectado: ({ conexao }: ServicoGadget) => !!conexao,
    getDataUltimaAtualizacaoAppleHealthkit: () => of({ data }),
    // The back end accepts the date without sending it back: the data is null or an empty text.
    postDataUltimaAtualizacaoAppleHealthkit: (nova: string) => {
      data = nova;
      return of({ data: semPalavra.pop() ?? null });
    },
  };
  const importacao = { importarRegistros, importarPassos: vi.fn(), importarPesoEAltura: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: GadgetsService, useValue: gadgets },
      { provide: ImportacaoService, useValue: importacao },
    ],
  });
  const service = TestBed.inject(GadgetsHealthKitService);
  expect(await service.conectar()).toBe(false);

  TestBed.inject(DadosDeSaudeService).requestAuthorization = async () => true;
  expect([await service.conectar(), await service.conectar()]).toEqual([true, true]);
  // Both calls share one run. Being the first, it skips the four-hour limit, and it then stores
  // the present time, so the next call sends nothing.
  await Promise.all([service.verificarAtualizacao(), service.verificarAtualizacao()]);
  await service.verificarAtualizacao();
  expect(importarRegistros).toHaveBeenCalledTimes(1);

  // Five hours ago is past the limit of four. The incomplete import leaves this date in place, so
  // the following run may go at once.
  const antes = (data = dayjs().subtract(5, 'hour').format('DD/MM/YYYY HH:mm:ss'));
  importarRegistros.mockResolvedValueOnce(false);
  await service.verificarAtualizacao();
  expect(data).toBe(antes);
  await service.verificarAtualizacao();
  expect(data).not.toBe(antes);
  expect(importarRegistros).toHaveBeenCalledTimes(3);
});
