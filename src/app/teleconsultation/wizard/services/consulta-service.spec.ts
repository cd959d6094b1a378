/*
 * Checks which answers to a new request count as accepted when they come with a notice, by sending
 * each through the real `ConsultaService`.
 */
import { HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';

import { escritaAceita } from '#core/http/desfecho';
import { ConsultaService } from './consulta-service';

// The last case has the right fields, but null and false prove nothing: their values count, not
// their presence.
it.each([
  ['the consultation', { agendamentoId: '48213' }, true],
  ['the offer to move another', { reagendamentoAutomatico: 'S' }, true],
  ['what was asked for', { paciente: { nome: 'Ana Lima' }, tipo: 0 }, false],
  ['an empty record', { agendamentoId: null, direcionarAtendimentoExterno: false }, false],
])('takes a notice beside %s for what it is', async (_, data, aceita) => {
  const body = { data, hasNotifications: true, mensagem: 'Tenha um documento em mãos.' };
  // The interceptor answers without calling the next handler, so no request leaves the test.
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([() => of(new HttpResponse({ body }))]))],
  });
  const resposta = await firstValueFrom(TestBed.inject(ConsultaService).solicitarConsulta({}));
  expect(escritaAceita(resposta)).toBe(aceita);
});
