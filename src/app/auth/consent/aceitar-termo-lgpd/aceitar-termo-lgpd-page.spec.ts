/*
 * Tests the page on which a cooperative's member answers the consent term, with its services
 * replaced by mocks. `abrir` renders the page for one server answer and one sign-up flag, and
 * `termo` builds that answer. The cases then check where the page goes, how often it shows a
 * notice and what it posts. The mocks are shared by all cases, so their recorded calls have to be
 * cleared at each opening.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { LgpdServiceBrantis } from '../lgpd-service-brantis';
import { AceitarTermoLgpdPage } from './aceitar-termo-lgpd-page';

const aviso = { mostrar: vi.fn(), confirmar: vi.fn() };
const lgpd = { getTermoConsentimento: vi.fn(), postTermoConsentimento: vi.fn() };
const navegacao = { abrirComoRaiz: vi.fn(), voltarPara: vi.fn() };
const usuario = { currentUser: of(null), currentUserPromisse: Promise.resolve(null) };

/**
 * Clearing the mocks first lets a test open the page twice and count only the calls of the second
 * opening. Posting succeeds unless a test sets another return value afterwards.
 */
async function abrir(resposta: Observable<unknown>, fluxoCadastro?: string) {
  vi.clearAllMocks();
  lgpd.getTermoConsentimento.mockReturnValue(resposta);
  lgpd.postTermoConsentimento.mockReturnValue(of({ data: true }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: usuario },
      { provide: AvisoService, useValue: aviso },
      { provide: LgpdServiceBrantis, useValue: lgpd },
      { provide: NavegacaoService, useValue: navegacao },
    ],
  });
  const fixture = TestBed.createComponent(AceitarTermoLgpdPage);
  fixture.componentRef.setInput('fluxoCadastro', fluxoCadastro);
  await fixture.whenStable();
  return fixture;
}

const consentimentos = [{ idConsentimento: 1, titulo: 'Saúde', descricao: '', resposta: false }];

/**
 * `dados` is spread last and so overrides the defaults: `{ consentimentos: [] }` empties the list
 * but keeps `idTermo` 7.
 */
const termo = (dados: object) => of({ data: { idTermo: 7, consentimentos, ...dados } });

// Each row holds the flag, the expected navigation method, its route and the number of notices.
// Outside the sign-up one notice is due, during it none.
it.each([
  [undefined, 'voltarPara', '/orbel/privacidade', 1],
  ['true', 'abrirComoRaiz', '/insere-senha-pronto', 0],
] as const)(
  'goes on after the answers, or at once when there is nothing to answer: %s',
  async (fluxoCadastro, metodo, rota, avisos) => {
    await abrir(termo({ consentimentos: [] }), fluxoCadastro);
    expect(navegacao[metodo]).toHaveBeenCalledExactlyOnceWith(rota);
    expect(aviso.mostrar).toHaveBeenCalledTimes(avisos);

    // A test module that has been used can't be configured again, so it is reset before the second
    // opening.
    TestBed.resetTestingModule();
    const fixture = await abrir(termo({ respondido: true }), fluxoCadastro);
    // A term with questions keeps the member on the page until the answers are sent.
    expect(navegacao[metodo]).not.toHaveBeenCalled();
    expect(fixture.nativeElement.querySelector('[type=submit]').textContent).toContain('Atualizar');
    fixture.componentInstance.onSubmit();
    await fixture.whenStable();
    expect(lgpd.postTermoConsentimento).toHaveBeenCalledExactlyOnceWith({
      idTermo: 7,
      respostas: [{ idConsentimento: 1, resposta: false }],
    });
    expect(navegacao[metodo]).toHaveBeenCalledExactlyOnceWith(rota);
    expect(aviso.confirmar).toHaveBeenCalledTimes(avisos);
  },
);

// A failed request must not be treated like an empty term: the page stays open and offers a retry.
it('takes no failure for a missing term', async () => {
  const fixture = await abrir(throwError(() => new Error('500')));
  expect(fixture.nativeElement.textContent).toContain('Tentar novamente');
  expect(navegacao.voltarPara).not.toHaveBeenCalled();
});
