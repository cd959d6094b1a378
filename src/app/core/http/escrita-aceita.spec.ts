/*
 * Pipes answers through exigirEscritaAceita and checks which come out unchanged and which turn
 * into an EscritaRecusada with the text for the member.
 */
import { EMPTY, type Observable, lastValueFrom, of } from 'rxjs';

import type { ApiResponse } from './api-response';
import { exigirEscritaAceita } from './escrita-aceita';

describe('exigirEscritaAceita', () => {
  // For a source that ends empty, the operator's own error comes before the EmptyError that
  // lastValueFrom would raise.
  const enviar = (resposta: Observable<ApiResponse | null>) =>
    lastValueFrom(resposta.pipe(exigirEscritaAceita()));

  it.each<[string, ApiResponse | null]>([
    ['data', { data: { protocolo: '12' } }],
    ['no data and no refusal', { data: null, hasNotifications: false }],
    ['an empty body', null],
  ])('passes on an answer with %s', async (_, resposta) => {
    expect(await enviar(of(resposta))).toBe(resposta);
  });

  // A refusal wins even when data came with it. Without mensagem, the notification texts are
  // joined by a space; with neither, the message is empty, as for false and for no answer.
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
