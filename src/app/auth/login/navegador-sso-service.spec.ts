/*
 * Checks how the service tells the awaited answer from other addresses, and when it gives up.
 * Subjects play the addresses, the app's return and the closing of the browser, and fake timers
 * control the wait for a late link.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { NavegadorSsoService } from './navegador-sso-service';

/**
 * These subjects serve all the tests: a settled request has unsubscribed, so it hears nothing of
 * the next one.
 */
const links = new Subject<string>();
const retomada = new Subject<void>();
const paginas = new Subject<string>();
const fechado = new Subject<void>();
const abrir = vi.fn(() => Promise.resolve());
const fechar = vi.fn(() => Promise.resolve());

const ir = (navegador: 'interno' | 'sistema', volta = 'app://volta') =>
  TestBed.inject(NavegadorSsoService).ir('https://sso/auth?state=s1', volta, navegador);

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      { provide: AplicativoService, useValue: { links, retomada } },
      { provide: AplicativosExternosService, useValue: { abrir } },
      {
        provide: NavegadorInternoService,
        useValue: { abrirSeguindo: abrir, fechar, paginas, fechado },
      },
    ],
  });
});
afterEach(() => vi.useRealTimers());

it.each([
  ['interno', 'app://volta', 'app://volta', paginas],
  // Android passes the link to the app in this form.
  ['sistema', 'android-app://br.com.vestra/https/sso/auth', 'https://sso/auth', links],
] as const)(
  'waits for the answer to this very question (%s)',
  async (navegador, volta, chega, enderecos) => {
    const chegada = ir(navegador, volta);
    // The service subscribes before its first await, so events sent right after the call are
    // heard. For the system browser this starts the 1000 ms wait, which never ends here because
    // the fake clock stands still.
    retomada.next();
    enderecos.next('https://sso/senha');
    // The address is right but the `state` is an older request's, so it must be passed over.
    enderecos.next(`${chega}?state=antigo`);
    enderecos.next(`${chega}?state=s1&code=c`);

    expect(await chegada).toBe(`${chega}?state=s1&code=c`);
  },
);

it.each([
  ['interno', () => fechado.next()],
  ['sistema', () => retomada.next()],
] as const)('fails when the member comes back without one (%s)', async (navegador, voltar) => {
  // The expectation is attached before the failure happens; otherwise the rejection would for a
  // moment have no handler.
  const chegada = expect(ir(navegador)).rejects.toThrow('Acesso cancelado');
  voltar();
  await vi.advanceTimersByTimeAsync(1000);
  await chegada;
});
