import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  type TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { CartaoSaudeService } from './cartao-saude-service';

afterEach(() => vi.useRealTimers());

it.each<[string, boolean, (pedido: TestRequest) => unknown]>([
  ['the registration is fine', true, (pedido) => pedido.flush({ data: { bloqueado: false } })],
  ['that can not be asked', true, (pedido) => pedido.error(new ProgressEvent('error'))],
  ['the answer takes too long', true, () => vi.advanceTimersByTime(2000)],
  ['the registration is too old', false, (pedido) => pedido.flush({ data: { bloqueado: true } })],
])('when %s, shows the card at once: %s', async (_, abre, responder) => {
  vi.useFakeTimers();
  const avancar = vi.fn();
  const presentModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { avancar } },
    ],
  });
  const aberto = TestBed.inject(CartaoSaudeService).cartaoBloqueadoDesatualizado('12', 'home');
  responder(TestBed.inject(HttpTestingController).expectOne(({ url }) => url.includes('/12/')));
  await aberto;
  expect(presentModal).toHaveBeenCalledTimes(abre ? 0 : 1);
  expect(avancar.mock.calls).toEqual(
    abre ? [[['/produtos', 'saude-seguradora-carteira', '12']]] : [],
  );
});
