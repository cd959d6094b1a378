/*
 * Checks, against a mocked HTTP back end, that getSaldoProposta returns reserve amounts as numbers
 * and a null list as an empty one.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { PrevidenciaService } from './previdencia-service';

// The code "015" must stay a text: only fields named as amounts are converted.
it.each([
  [
    'texts',
    [{ codigoFundo: '015', valorSaldo: '14.000,00' }],
    [{ codigoFundo: '015', valorSaldo: 14_000 }],
  ],
  ['no list', null, []],
])('reads the reserves of a balance that come as %s', async (_, saldosReserva, lidos) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const consulta = { proposta: '7', regimeTributacao: 'regressivo' } as const;
  // firstValueFrom subscribes at once, so the request is already pending for expectOne. Awaiting
  // here, before the flush, would never finish.
  const saldo = firstValueFrom(TestBed.inject(PrevidenciaService).getSaldoProposta(consulta));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('consultar-saldo/'))
    .flush({ data: { saldosReserva } });
  expect((await saldo).data?.saldosReserva).toEqual(lidos);
});
