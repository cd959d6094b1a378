/*
 * Runs the guard against fake terms and a fake clock, and watches which questions it opens, and
 * when. `iniciar` builds a guard whose terms give fixed answers, while the logged-in member is
 * read anew from `atual` at each access, so a test can log them out halfway. The asynchronous
 * timer calls matter: the guard awaits several promises before it sets its timer, and these must
 * settle while the fake time moves on.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';

import { environment } from '#core/config/environment';
import type { TermoConsentimento } from '#core/models/termo-consentimento';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { singular } from '../../../../tenants/singular';
import { AuthService } from './auth-service';
import { ConsentimentoGuard, TERMOS_DO_MEMBRO } from './consentimento-guard';

/**
 * Needs all three to count as open: an id other than 0, no answer yet, and at least one consent in
 * the list.
 */
const pendente = { idTermo: 3, respondido: false, consentimentos: [{}] } as TermoConsentimento;
const abrirComoRaiz = vi.fn();
const abrirTermoSeguradora = vi.fn();
const usuario = { token: 'x', usuario: { cpf: '1' } };
let atual: typeof usuario | null;

function iniciar(termo: TermoConsentimento | null, politicaAceita: boolean): ConsentimentoGuard {
  TestBed.configureTestingModule({
    providers: [
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      {
        provide: AuthService,
        useValue: {
          get currentUserValue() {
            return atual;
          },
        },
      },
      {
        provide: TERMOS_DO_MEMBRO,
        useValue: {
          termo: () => Promise.resolve(termo),
          politicaAceita: () => Promise.resolve(politicaAceita),
          termoSeguradora: () => Promise.resolve({ termoAssinado: false }),
          abrirTermoSeguradora,
        },
      },
    ],
  });
  return TestBed.inject(ConsentimentoGuard);
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  atual = usuario;
});
// Fake timers would otherwise stay in force for whatever runs after these tests.
afterEach(() => vi.useRealTimers());

describe('outside the insurer', () => {
  beforeEach(() => Object.assign(environment, singular));

  it.each([
    ['a term', pendente, true, 3000],
    ['the privacy policy', null, false, 1500],
  ])('asks for %s once the member stays on a page', async (_, termo, politica, espera) => {
    const guard = iniciar(termo, politica);
    guard.canActivate();
    await vi.advanceTimersByTimeAsync(1000);
    // A second page after 1000 ms restarts the wait. For the term, the questions are then due at
    // 1000 + 3000 = 4000 ms and not at 3000, so nothing may have opened by 3900.
    guard.canActivate();
    await vi.advanceTimersByTimeAsync(espera - 100);
    expect(abrirComoRaiz).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(100);

    expect(abrirComoRaiz).toHaveBeenCalledExactlyOnceWith('/aceitar-termo-consentimento', {
      state: { termoConsentimento: termo },
    });
  });

  it('asks nobody who has a window open, but after it', async () => {
    let fechar = (): void => undefined;
    const fim = new Promise<void>((resolve) => (fechar = resolve));
    const janela = Object.assign(document.createElement('ion-modal'), { onDidDismiss: () => fim });
    document.body.append(janela);
    // If another test has loaded Ionic's modal, this one has a class that hides it until it is presented.
    vi.spyOn(janela.classList, 'contains').mockReturnValue(false);
    iniciar(pendente, true).canActivate();
    // The timer fires at 3000 ms, finds the window and sets no new one. Only the dismissal starts
    // another wait, again of the full 3000 ms.
    await vi.advanceTimersByTimeAsync(9000);
    expect(abrirComoRaiz).not.toHaveBeenCalled();

    janela.remove();
    fechar();
    await vi.advanceTimersByTimeAsync(3000);
    expect(abrirComoRaiz).toHaveBeenCalledOnce();
  });

  it.each([
    ['has left meanwhile', () => (atual = null)],
    [
      'is answering already',
      () =>
        vi
          .spyOn(TestBed.inject(Router), 'url', 'get')
          .mockReturnValue('/aceitar-termo-consentimento'),
    ],
    [
      'is filling in a form',
      () => vi.spyOn(TestBed.inject(FormulariosAbertos), 'perderia').mockReturnValueOnce(true),
    ],
  ])('does not ask whoever %s', async (_, mudar) => {
    iniciar(pendente, true).canActivate();
    // By now the check is over and its timer is running. The change therefore has to be noticed
    // when the timer fires, not when it is set.
    await vi.advanceTimersByTimeAsync(1000);
    mudar();
    await vi.advanceTimersByTimeAsync(5000);

    expect(abrirComoRaiz).not.toHaveBeenCalled();
  });
});

it("opens the insurer's term once, however many pages are opened meanwhile", async () => {
  const guard = iniciar(null, true);
  // The insurer's timers are not restarted: pages at 0, 1900 and 3800 ms leave three, due at 6000,
  // 7900 and 9800. All of them fire before the end, and only the first may open the term.
  for (let i = 0; i < 3; i++) {
    guard.canActivate();
    await vi.advanceTimersByTimeAsync(1900);
  }
  await vi.advanceTimersByTimeAsync(10_000);

  expect(abrirTermoSeguradora).toHaveBeenCalledOnce();
});
