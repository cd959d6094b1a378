import { HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';

import { AgendamentoService } from './agendamento-service';
import type { BuscaValidacoes } from './pedidos';

const perguntarPorAlertas = (body: object | null) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([() => of(new HttpResponse({ body }))]))],
  });
  const service = TestBed.inject(AgendamentoService);
  return firstValueFrom(service.postBuscaValidacoes({} as BuscaValidacoes));
};

it('lets a time be booked of which there is nothing to say, but not one whose alerts were refused', async () => {
  await expect(perguntarPorAlertas(null)).resolves.toMatchObject({ data: {} });
  TestBed.resetTestingModule();
  const recusa = { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' };
  await expect(perguntarPorAlertas(recusa)).rejects.toThrow(recusa.mensagem);
});
