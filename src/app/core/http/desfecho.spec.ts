/*
 * Checks how the outcome of a write is classified as accepted, refused or unknown, and which words
 * the member then gets. Answers pass through the operators, which let them through or turn them
 * into errors; those errors, and HTTP failures built by hand, then go to the functions that choose
 * a text. The rows mix statuses and bodies on purpose, because the body can decide where the
 * status alone would mislead.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { EMPTY, type Observable, lastValueFrom, of } from 'rxjs';

import { environment } from '#core/config/environment';
import { SemResposta } from '#core/storage/com-prazo';
import { singular } from '../../../../tenants/singular';
import type { ApiResponse } from './api-response';
import {
  EscritaRecusada,
  aceitarComAviso,
  escritaAceita,
  exigirConfirmacao,
  exigirEscritaAceita,
  jaContada,
  oQueFazer,
  recusaDe,
  textoDaFalha,
} from './desfecho';

describe('exigirEscritaAceita', () => {
  // On an empty stream `lastValueFrom` would reject with its own EmptyError. The check of the
  // error's name below therefore also shows that the operator got there first.
  const enviar = (resposta: Observable<ApiResponse | null>) =>
    lastValueFrom(resposta.pipe(exigirEscritaAceita()));

  it.each<[string, ApiResponse | null]>([
    ['data', { data: { protocolo: '12' } }],
    ['no data and no refusal', { data: null, hasNotifications: false }],
    ['an empty body', null],
  ])('passes on an answer with %s', async (_, resposta) => {
    expect(await enviar(of(resposta))).toBe(resposta);
  });

  // `mensagem` wins as the text; without it the notifications are joined with a space. With
  // neither, the message is empty, and callers put their own words in its place.
  it.each<[string, Observable<ApiResponse>, string]>([
    [
      'a refusal beside data',
      of({ data: { id: 1 }, hasNotifications: true, mensagem: 'Horário ocupado' }),
      'Horário ocupado',
    ],
    [
      'refused fields',
      of({
        data: null,
        hasNotifications: true,
        notifications: { email: 'E-mail em uso.', telefone: 'Telefone inválido.' },
      }),
      'E-mail em uso. Telefone inválido.',
    ],
    ['false', of({ data: false }), ''],
    ['no answer', EMPTY, ''],
  ])('fails on %s', async (_, resposta, texto) => {
    await expect(enviar(resposta)).rejects.toMatchObject({
      name: 'EscritaRecusada',
      message: texto,
    });
  });
});

// The callback returns `id`: 1 clears `hasNotifications`, so the write counts as accepted, while
// the empty record gives undefined and stays a refusal. With null data the callback isn't called.
it.each([
  ['an accepted write with a warning', { data: { id: 1 }, hasNotifications: true }, true],
  ['a refusal', { data: null, hasNotifications: true }, false],
  ['a refusal with an empty record', { data: {}, hasNotifications: true }, false],
])('tells %s by its data', async (_, resposta, aceita) => {
  const lida = await lastValueFrom(
    of<ApiResponse<{ id?: number } | null>>(resposta).pipe(aceitarComAviso(({ id }) => id)),
  );
  expect(escritaAceita(lida)).toBe(aceita);
});

it.each<[string, unknown, boolean]>([
  ['the number of a protocol', '20260001', true],
  ['a yes', true, true],
  ['the record that was sent', { nome: 'Ana' }, false],
  ['an empty record', {}, false],
])('tells by %s alone whether what comes along only warns', async (_, data, aceita) => {
  const lida = await lastValueFrom(of({ data, hasNotifications: true }).pipe(aceitarComAviso()));
  expect(escritaAceita(lida)).toBe(aceita);
});

/**
 * It has no `mensagem`, so its text can come only from the field. The tables below read it while
 * the file loads, so it must be declared above them.
 */
const NO_CAMPO = { hasNotifications: true, notifications: { email: 'E-mail em uso.' } };
/**
 * Spans the end of the fixed sentence and the advice passed in as `ondeConferir`, so a match
 * proves that both were used.
 */
const SEM_SABER = 'não sabemos se o envio chegou. Confira a lista antes';

// A readable refusal beats the status: 503 with a `mensagem` shows that text, while 502 with HTML
// can't be parsed and leaves the outcome unknown. A 500 without a body isn't among the gateway
// statuses, so the caller's fallback is used. The two TypeErrors differ only in their message: one
// arose from reading an answer, the other from code that failed to load.
it.each<[string, unknown, string]>([
  [
    'a refusal with 200',
    new EscritaRecusada({ data: null, mensagem: '<b>Já</b> pago.' }),
    'Já pago.',
  ],
  ['a refusal with 409', falha(409, { mensagem: 'Horário ocupado.' }), 'Horário ocupado.'],
  ['refused fields with 400', falha(400, NO_CAMPO), 'E-mail em uso.'],
  ['the maintenance notice of the back end', falha(503, { mensagem: 'Em obras.' }), 'Em obras.'],
  ['a failure without words', falha(500, null), 'Não deu.'],
  ['more than a web server takes', falha(413, '<h1>Too Large</h1>'), 'O arquivo é grande demais'],
  ['a broken connection', falha(0, new ProgressEvent('error')), SEM_SABER],
  ['a gateway that has lost the back end', falha(502, '<h1>Bad Gateway</h1>'), SEM_SABER],
  ['an answer that is no JSON', falha(200, { error: new SyntaxError(), text: 'OK' }), SEM_SABER],
  ['an answer without what is read of it', new TypeError("reading 'id' of null"), SEM_SABER],
  ['code that did not come', new TypeError('Importing a module script failed.'), 'Não deu.'],
])('tells of %s', (_, erro, texto) => {
  expect(textoDaFalha(erro, 'Confira a lista', 'Não deu.')).toContain(texto);
});

// The first two rows pass as accepted writes and fail only for want of data, which makes the
// outcome unknown. `false` is refused before that, without a text, so the fallback appears.
it.each<[string, ApiResponse | null, string]>([
  ['confirms nothing', { data: null, hasNotifications: false }, SEM_SABER],
  ['is empty', null, SEM_SABER],
  ['only says why not', { data: null, mensagem: 'Plano suspenso.' }, 'Plano suspenso.'],
  ['is false', { data: false }, 'Não deu.'],
])('takes no answer for a confirmation that %s', async (_, resposta, texto) => {
  // The catch turns the rejection into a value, so that the text can be read from the error
  // itself.
  const erro = await lastValueFrom(of(resposta).pipe(exigirConfirmacao())).catch(
    (motivo: unknown) => motivo,
  );
  expect(textoDaFalha(erro, 'Confira a lista', 'Não deu.')).toContain(texto);
});

// Any status except 0 and 408 shows that something answered, so 429 doesn't blame the connection.
it.each<[string, unknown, string]>([
  ['an answer without data', undefined, 'em instantes'],
  ['too many requests', falha(429, null), 'em instantes'],
  ['a refusal', new EscritaRecusada({ data: null }), 'em instantes'],
  ['a broken connection', falha(0, null), 'sua conexão'],
  ['a time-out', new SemResposta(), 'sua conexão'],
])('knows after %s whether the connection is to blame', (_, erro, texto) => {
  expect(oQueFazer(erro)).toContain(texto);
});

it.each<[string, unknown, boolean]>([
  ['a refusal with words', falha(400, { mensagem: 'Não.' }), true],
  ['a refusal with 200', new EscritaRecusada({ data: null, ...NO_CAMPO, mensagem: 'Não.' }), true],
  ['refused fields with 400', falha(400, NO_CAMPO), false],
  ['refused fields with 200', new EscritaRecusada({ data: null, ...NO_CAMPO }), false],
  ['a failure without words', falha(500, null), true],
])('knows whether the error window has told of %s', (_, erro, contada) => {
  // For an insurer's build `jaContada` returns false at once, so the rows that expect true depend
  // on these tenant settings.
  Object.assign(environment, singular);
  expect(jaContada(erro)).toBe(contada);
});

it('finds the refused fields whatever the status', () => {
  // A partial match, since `recusaDe` also adds `data: null` to the body.
  expect(recusaDe(falha(422, NO_CAMPO))).toMatchObject(NO_CAMPO);
});

/**
 * A hoisted declaration, which lets the tables above call it while the file loads.
 */
function falha(status: number, error: unknown): HttpErrorResponse {
  return new HttpErrorResponse({ status, error });
}
