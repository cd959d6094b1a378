/*
 * Checks that an answer with notifications and no data makes the lookup of a request fail with the
 * back end's message, instead of giving null.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { SegundaViaService } from './segunda-via-service';

it('takes a refusal for no answer, not for a card that nobody has asked for yet', async () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const service = TestBed.inject(SegundaViaService);
  // `firstValueFrom` subscribes at once. HttpClient sends nothing before that, and `expectOne`
  // would find no request.
  const pedido = firstValueFrom(service.obterSolicitacaoDoBeneficiario({ numeroCarteira: '1' }));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('segunda-via'))
    .flush({ data: null, hasNotifications: true, mensagem: 'Fora do ar' });
  await expect(pedido).rejects.toThrow('Fora do ar');
});
