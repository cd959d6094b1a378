/*
 * Checks whom FaculdadeVestraGuard lets in, redirects or turns away. Each row sets the tenant,
 * what the session knows and what the back end answers, then compares the decision, written as one
 * string.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NEVER, type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { AvisoService } from '#core/overlays/aviso-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { FaculdadeVestraGuard } from './faculdade-vestra-guard';
import { FaculdadeVestraService } from './faculdade-vestra-service';

// NEVER stands for a request that must not be needed: if the guard waited for it, the test would
// time out. The refusal and the failure end at '/' because no navigation has succeeded in the
// test, so there is no page to stay on.
it.each<[string, string, boolean, Observable<unknown>, string]>([
  ['anybody in the college’s app', 'faculdadevestra', false, NEVER, 'true'],
  ['a known student', 'singular', true, NEVER, 'true'],
  ['a student whom the back end knows', 'singular', false, of({ data: {} }), 'true'],
  ['a newcomer', 'singular', false, of({ data: null }), '/faculdadevestra/onboarding-pre-cadastro'],
  ['a refusal', 'singular', false, of({ data: null, hasNotifications: true }), '/ and says why'],
  ['a failure', 'singular', false, throwError(() => new Error('500')), '/ and says why'],
])('decides on %s', async (_, tenant, estaCadastradoNaFaculdadeVestra, resposta, decisao) => {
  const mostrar = vi.fn();
  environment.tenant = tenant;
  const sessao = sessaoDeTeste();
  sessao.entrar('1', { estaCadastradoNaFaculdadeVestra });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      sessao.provider,
      { provide: AvisoService, useValue: { mostrar } },
      { provide: FaculdadeVestraService, useValue: { obterAluno: () => resposta } },
    ],
  });
  const destino = await TestBed.inject(FaculdadeVestraGuard).canActivate();
  // A UrlTree turns into its path and true into 'true', so one comparison covers the destination
  // and whether a message was shown.
  expect(`${destino}${mostrar.mock.calls.length ? ' and says why' : ''}`).toBe(decisao);
});
