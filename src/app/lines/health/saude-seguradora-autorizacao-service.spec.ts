import { HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type Observable, firstValueFrom, of } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { escritaAceita } from '#core/http/desfecho';
import type { EnvioDeDocumentos } from './autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from './saude-seguradora-autorizacao-service';
import type { SolicitacaoAutorizacao } from './solicitacao-autorizacao';

type Envio = (service: SaudeSeguradoraAutorizacaoService) => Observable<ApiResponse>;

const pedir: Envio = (service) => service.postAutorizacao({} as SolicitacaoAutorizacao);
const anexar: Envio = (service) => service.putAnexarDocumentoAutorizacao({} as EnvioDeDocumentos);

it.each([
  ['a request with its protocol', pedir, { protocolo: '1' }, true],
  ['a request without one', pedir, { protocolo: null }, false],
  ['documents that arrived', anexar, true, true],
  ['documents that did not', anexar, null, false],
])('takes a notice for a refusal only where nothing was done: %s', async (_, enviar, data, ok) => {
  const body = { data, hasNotifications: true, mensagem: 'Resposta em até 5 dias úteis.' };
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([() => of(new HttpResponse({ body }))]))],
  });
  const service = TestBed.inject(SaudeSeguradoraAutorizacaoService);
  expect(escritaAceita(await firstValueFrom(enviar(service)))).toBe(ok);
});
