/*
 * Renders the badge with a fake `ApiService` beneath the real service for the states, and compares
 * the text shown. One fake answers with a single state, the other fails.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { ApiService } from '#core/http/api-service';
import { AtendimentoStatusComponent } from './atendimento-status-component';

// The number 3 has to match the status "3", and the code 12 the text "12". In the last case both
// codes are missing, which must not count as a match.
it.each([
  ['a state whose value is a number', false, { valor: 3, nome: 'Autorizado' }, {}, 'Autorizado'],
  [
    'a finer one',
    true,
    { codigo: 12, descricao: 'Vista' },
    { codigoStatusExibicao: '12' },
    'Vista',
  ],
  ['none when neither has a code', true, { descricao: 'Vista' }, {}, ''],
])('shows %s', async (_, exibirStatusPersonalizado, situacao, autorizacao, texto) => {
  const api = { lerDoCache: () => of({ data: [situacao] }) };
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: api }] });
  const fixture = TestBed.createComponent(AtendimentoStatusComponent);
  const dados = { status: '3', exibirStatusPersonalizado, autorizacao };
  for (const [nome, valor] of Object.entries(dados)) fixture.componentRef.setInput(nome, valor);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent.trim()).toBe(texto);
});

it('says so when the names of the states could not be loaded', async () => {
  // The error has to end in a text on the badge, not in an empty badge that looks like an unknown
  // state.
  const api = { lerDoCache: () => throwError(() => new Error('500')) };
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: api }] });
  const fixture = TestBed.createComponent(AtendimentoStatusComponent);
  fixture.componentRef.setInput('status', '3');
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent.trim()).toBe('Situação não carregada');
});
