/*
 * Tests the password check from the guard to the log-out, with the guard, its service and the HTTP
 * call real, and the session, dialog and navigation faked. abrirHome is the common path: it enters
 * the home, answers the status request and lets the background check finish. The dialog is not
 * drawn, so tests take the button's callback from the recorded presentModal call and run it by
 * hand.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';

import { environment } from '#core/config/environment';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { NovoOnboardingService } from '#core/start/novo-onboarding-service';
import { singular } from '../../../../tenants/singular';
import { ForcarResetSenhaDezevizGuard } from './forcar-reset-senha-dezeviz-guard';

const presentModal = vi.fn();
const abrirComoRaiz = vi.fn();
const setUsuarioValues = vi.fn();
const sair = vi.fn();
const usuario = { cpf: '41190628562', nome: 'Maria', refreshToken: 'segredo' };
/**
 * There is no currentUserPromisse here, so when currentUserValue is null the guard awaits
 * undefined and finds no member.
 */
const auth: Record<string, unknown> = { setUsuarioValues, currentUser: of(null) };

async function abrirHome(redefinirSenha: boolean): Promise<boolean> {
  const entrou = await TestBed.inject(ForcarResetSenhaDezevizGuard).canActivate();
  const http = TestBed.inject(HttpTestingController);
  // The guard returns before the request goes out, because it first imports the service. expectOne
  // throws until the request exists, and waitFor keeps trying.
  const pedido = await vi.waitFor(() =>
    http.expectOne(`/api/Login/dezeviz/status-usuario-portal-pf/${usuario.cpf}`),
  );
  pedido.flush({ redefinirSenha });
  // One turn of the timer queue lets the promises after the answer run, so the dialog has been
  // requested by now or will not be.
  await new Promise((resolve) => setTimeout(resolve));
  return entrou;
}

beforeEach(() => {
  // This also removes the rejection that a test gives to sair, which then returns undefined and
  // counts as a log-out that worked.
  vi.resetAllMocks();
  auth['currentUserValue'] = { token: 'x', usuario };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthService, useValue: auth },
      { provide: EncerramentoService, useValue: { sair } },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
    ],
  });
});

it.each([true, false])(
  'lets the member in, and asks when the password is old: %s',
  async (velha) => {
    expect(await abrirHome(velha)).toBe(true);
    expect(presentModal).toHaveBeenCalledTimes(velha ? 1 : 0);
  },
);

it('asks nothing in other builds, nor of nobody', async () => {
  auth['currentUserValue'] = null;
  expect(await TestBed.inject(ForcarResetSenhaDezevizGuard).canActivate()).toBe(false);
  expect(abrirComoRaiz).toHaveBeenCalledWith('/login');

  // The member is still null here, so true can only come from the guard's first line, which lets
  // other builds through. verify() then fails if a request was left open.
  Object.assign(environment, singular);
  expect(await TestBed.inject(ForcarResetSenhaDezevizGuard).canActivate()).toBe(true);
  TestBed.inject(HttpTestingController).verify();
});

it('keeps who it was, without the session, for the page that sends the code', async () => {
  await abrirHome(true);
  const { actions } = presentModal.mock.calls[0][0] as ModalProps;
  actions?.[0]?.callback?.();

  // The callback does not return the log-out's promise. Navigation is its last step, so once that
  // has been called the earlier steps are done.
  await vi.waitFor(() => expect(abrirComoRaiz).toHaveBeenCalledOnce());
  expect(sair).toHaveBeenCalledOnce();
  expect(setUsuarioValues).toHaveBeenCalledWith({ ...usuario, refreshToken: undefined });
  expect(abrirComoRaiz.mock.calls[0][0]).toBe('/insere-senhatemp-dezeviz/email');
  expect(await TestBed.inject(NovoOnboardingService).jaAcessou()).toBe('jaAcessou');
});

it('keeps the session, and asks again, when the log-out fails', async () => {
  sair.mockRejectedValue(new Error('500'));
  await abrirHome(true);
  const [{ actions }, , , aoFechar] = presentModal.mock.calls[0] as [ModalProps, 0, 0, () => void];
  actions?.[0]?.callback?.();
  // Closing sets aberto back to false before the rejected log-out is handled. Without it, the
  // second request for the dialog would return early and the count would stay at 1.
  aoFechar();

  await vi.waitFor(() => expect(presentModal).toHaveBeenCalledTimes(2));
  expect(setUsuarioValues).not.toHaveBeenCalled();
});
