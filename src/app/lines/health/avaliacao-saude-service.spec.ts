import { HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';

import { CacheService } from '#core/http/cache-service';
import { AvaliacaoSaudeService } from './avaliacao-saude-service';

it('asks a member who has begun the assessment each time, until it is finished', async () => {
  let pedidos = 0;
  let chatbot_complete = false;
  const responder = () => {
    pedidos++;
    return of(new HttpResponse({ body: { data: { chatbot_complete, data: 'https://a.b' } } }));
  };
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([responder]))],
  });
  const service = TestBed.inject(AvaliacaoSaudeService);
  const cache = TestBed.inject(CacheService);
  const olhar = async (vezes: number) => {
    for (let vez = 0; vez < vezes; vez++) {
      // Wait for the cache's pending reads and writes: storage handles them in order.
      await cache.items();
      await cache.items();
      await firstValueFrom(service.getLinkAvaliacao121Labs());
    }
    return pedidos;
  };

  expect(await olhar(2)).toBe(1);
  service.comecar();
  expect(await olhar(2)).toBe(3);
  chatbot_complete = true;
  expect(await olhar(2)).toBe(4);
});
