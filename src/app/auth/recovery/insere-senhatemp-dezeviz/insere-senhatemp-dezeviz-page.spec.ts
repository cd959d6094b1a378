/*
 * Drives the page that takes the code, from the first sending to the move to the new password.
 * Fake timers stand in for the minute before another code, the two seconds before a corrected one
 * is checked and the second in which success is shown. Before each test the requests that send a
 * code are set to succeed. Those that check one have no default, so a test that types a code must
 * set its answer.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Subject, of, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { numeroDeTelefone } from '#ui/controls/custom-input-seguros-telefone/numero-de-telefone';
import { abrirTela, marina } from '#test/tela-de-teste';
import { InsereSenhatempDezevizPage } from './insere-senhatemp-dezeviz-page';

const email = 'ma***a@exemplo.com.br';
const telefone = '(11) 9****-**72';
const contatos = { nomeUsuario: 'Marina', email, telefone, recuperarSenhaDezeviz: true };
const recusa = { data: null, hasNotifications: true };

const getDataRecoverPassword = vi.fn();
const postRecuperarSenhaDezeviz = vi.fn();
const validarEmailTelefoneCadastrado = vi.fn();
const getConfirmarRecuperarSenhaDezeviz = vi.fn();
const validaSenhaTemporaria = vi.fn();
const enviarSenhaTemp = vi.fn();
let tela: Awaited<ReturnType<typeof abrirTela<InsereSenhatempDezevizPage>>>;

async function abrir(entradas: object = {}): Promise<void> {
  tela = await abrirTela(
    InsereSenhatempDezevizPage,
    {
      getDataRecoverPassword,
      postRecuperarSenhaDezeviz,
      validarEmailTelefoneCadastrado,
      getConfirmarRecuperarSenhaDezeviz,
      validaSenhaTemporaria,
      enviarSenhaTemp,
    },
    { entradas: { tipoContato: 'email', ...entradas } },
  );
  await tela.assentar();
}

/** After a refused code, the page waits a moment before it checks the corrected one. */
async function corrigirCodigo(codigo: string): Promise<void> {
  // Types a wrong last digit first: '123456' is entered as '123450' and replaced before its two
  // seconds are over, so only the right code is checked. A code that ends in 0 wouldn't test this,
  // as both entries would be the same.
  await digitarCodigo(codigo.replace(/.$/, '0'));
  await digitarCodigo(codigo);
  await vi.advanceTimersByTimeAsync(2000);
}

async function digitarCodigo(codigo: string): Promise<void> {
  const [caixa] = tela.fixture.nativeElement.querySelectorAll('app-input-code-dezeviz input');
  // All the digits go into the first box in one event, as a paste does.
  caixa.value = codigo;
  caixa.dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
  await tela.assentar();
}

beforeEach(() => {
  // Must come before the page opens: the countdown reads the clock and starts its interval when it
  // is created.
  vi.useFakeTimers();
  // Also drops answers that an earlier test queued and didn't use. The defaults have to be set
  // after it, or they would be lost too.
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  getDataRecoverPassword.mockReturnValue(of({ data: contatos }));
  postRecuperarSenhaDezeviz.mockReturnValue(of({ data: true }));
  validarEmailTelefoneCadastrado.mockReturnValue(of({ codigo: '00' }));
  enviarSenhaTemp.mockReturnValue(of({ data: { usuario: marina } }));
});
afterEach(() => vi.useRealTimers());

// Each row gives the channel asked for, the registered contacts and the channel that the request
// must name. If the chosen contact is missing, the other takes over: 'sms' with a null phone is
// sent by 'email'. With neither, the request is still made once, and the page says that there is
// no contact.
it.each([
  ['email', contatos, 'email'],
  ['sms', contatos, 'sms'],
  ['sms', { ...contatos, telefone: null }, 'email'],
  ['email', { ...contatos, email: '' }, 'sms'],
  ['email', { ...contatos, email: null, telefone: null }, ''],
])('asked for a code by %s, sends it where it can go', async (tipoContato, data, canal) => {
  getDataRecoverPassword.mockReturnValue(of({ data }));
  await abrir({ tipoContato });
  expect(postRecuperarSenhaDezeviz).toHaveBeenCalledExactlyOnceWith({ canal, cpf: marina.cpf });
  expect(tela.texto()).toContain(
    canal ? 'Enviamos um código' : 'Não há no seu cadastro um contato',
  );
});

it.each([
  ['', of({ data: contatos })],
  [' when the registered ones fail', throwError(() => new Error('500'))],
])('shows a confirmed contact, which has its code already, half hidden%s', async (_, resposta) => {
  getDataRecoverPassword.mockReturnValue(resposta);
  await abrir({ value: 'outra@exemplo.com.br' });
  // One asterisk stands for each hidden letter: 'outra' keeps its two ends around three, and
  // 'exemplo' around five. The text comes from `value`, so it is the same when the registered
  // contacts can't be read.
  expect(tela.texto()).toContain('Enviamos um código de 6 dígitos para o***a@e*****o.com.br');
  expect(validarEmailTelefoneCadastrado).not.toHaveBeenCalled();
});

it('sends again to a contact that was confirmed, or to the other registered one', async () => {
  await abrir({ value: 'outra@exemplo.com.br' });
  // One second more than the countdown's 60, so that the button is enabled. The code sent next
  // starts the minute again, which is why the wait is repeated.
  await vi.advanceTimersByTimeAsync(61_000);
  await tela.tocar('Reenviar código');
  await vi.advanceTimersByTimeAsync(61_000);
  await tela.tocar('Receber por SMS');

  expect(validarEmailTelefoneCadastrado.mock.calls).toEqual([
    [marina.cpf, 'outra@exemplo.com.br', 'email'],
  ]);
  // The new contact is an e-mail: the registered phone gets the SMS.
  expect(postRecuperarSenhaDezeviz.mock.calls).toEqual([[{ canal: 'sms', cpf: marina.cpf }]]);
});

it('sends an SMS again to a number that was confirmed', async () => {
  // Two forms of one number are checked: the masked one on the screen, and '+5511987654321' in the
  // request.
  const valueNewEmailPhone = numeroDeTelefone('+55', '(11) 98765-4321');
  await abrir({ tipoContato: 'sms', valueNewEmailPhone });
  expect(tela.texto()).toContain(valueNewEmailPhone.phoneMask);
  await vi.advanceTimersByTimeAsync(61_000);
  await tela.tocar('Reenviar código');
  expect(validarEmailTelefoneCadastrado.mock.calls).toEqual([
    [marina.cpf, '+5511987654321', 'phone'],
  ]);
});

it('offers a new code after a minute, which begins again only when one was sent', async () => {
  const reenviar = () => tela.botao('Reenviar código')!;
  await abrir();
  expect([tela.texto().includes('1:00'), reenviar().disabled]).toEqual([true, true]);
  await vi.advanceTimersByTimeAsync(61_000);
  expect(reenviar().disabled).toBe(false);

  // Refuses only the next request; after that the default from `beforeEach` applies again. The
  // refusal shows the first toast and leaves the button enabled. The second tap sends a code, so
  // there are two toasts and the button is disabled for another minute.
  postRecuperarSenhaDezeviz.mockReturnValueOnce(of({ ...recusa, mensagem: 'Tente mais tarde.' }));
  await tela.tocar('Reenviar código');
  expect(tela.texto()).toContain('Tente mais tarde.');
  expect([tela.toast.mock.calls.length, reenviar().disabled]).toEqual([1, false]);

  await tela.tocar('Reenviar código');
  expect([tela.toast.mock.calls.length, reenviar().disabled]).toEqual([2, true]);
});

it.each([
  [
    'a code that ran out',
    of({ ...recusa, mensagem: 'Código expirado ou inválido' }),
    'Código expirado ou inválido',
  ],
  ['another refusal', of({ ...recusa, mensagem: 'Conta bloqueada.' }), 'Conta bloqueada.'],
  [
    'a refusal with a status of its own',
    throwError(() => new HttpErrorResponse({ status: 400, error: { mensagem: 'Já usado.' } })),
    'Já usado.',
  ],
  ['no answer', throwError(() => new Error('0')), 'Ocorreu um erro ao processar'],
])('tells of %s, and takes the next code', async (_, resposta, texto) => {
  // Answers the first code only. The toast must be red for a refusal and a failure alike, and the
  // boxes must take another code after both.
  getConfirmarRecuperarSenhaDezeviz.mockReturnValueOnce(resposta);
  await abrir();
  await digitarCodigo('111111');
  expect(tela.texto()).toContain(texto);
  expect(tela.toast).toHaveBeenLastCalledWith(expect.objectContaining({ color: 'danger' }));

  // The accepted answer brings a code of its own, which replaces the typed one in the URL. Its
  // slash and question mark must be encoded as %2F and %3F, or they would end the path segment
  // early.
  getConfirmarRecuperarSenhaDezeviz.mockReturnValue(of({ data: 'a/b?c' }));
  await corrigirCodigo('123456');
  expect(getConfirmarRecuperarSenhaDezeviz.mock.calls.map(([{ codigo }]) => codigo)).toEqual([
    '111111',
    '123456',
  ]);
  // The code is accepted by now, but the page shows that for a second before it moves on.
  expect(tela.abrirComoRaiz).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(tela.abrirComoRaiz).toHaveBeenCalledExactlyOnceWith(
    '/insere-nova-senha-dezeviz/a%2Fb%3Fc',
    {},
  );
});

// A '<' stands for the deletion of a digit. In the second row, a wait begun by the '1' would run
// out just after the deletion, while a box is empty: the old code must not be checked then.
it.each([
  ['digit by digit', '123456'],
  ['with a digit deleted in between', '1<23456'],
])('checks a code once that slowly replaces the refused one, %s', async (_, teclas) => {
  getConfirmarRecuperarSenhaDezeviz.mockReturnValue(of(recusa));
  await abrir();
  await digitarCodigo('123465');
  const caixas = tela.fixture.nativeElement.querySelectorAll('app-input-code-dezeviz input');
  caixas[0].click();
  let i = 0;
  for (const tecla of teclas) {
    const data = tecla === '<' ? null : tecla;
    const inputType = data ? 'insertText' : 'deleteContentBackward';
    caixas[i].value = data ?? '';
    caixas[i].dispatchEvent(new InputEvent('input', { inputType, data }));
    if (data) i++;
    // Each step takes one second and the wait is two, so the next digit cancels the check of the
    // half-corrected code: '123455' is never sent.
    await vi.advanceTimersByTimeAsync(1000);
  }
  // Together with the last second of the loop, this makes the full two seconds after the final
  // digit.
  await vi.advanceTimersByTimeAsync(1000);
  expect(getConfirmarRecuperarSenhaDezeviz.mock.calls.map(([{ codigo }]) => codigo)).toEqual([
    '123465',
    '123456',
  ]);
});

it('hears only of the newest code', async () => {
  // Subjects let the test decide when each answer arrives, so the first can come after the second
  // code was typed.
  const respostas = [new Subject<ApiResponse>(), new Subject<ApiResponse>()];
  for (const resposta of respostas) getConfirmarRecuperarSenhaDezeviz.mockReturnValueOnce(resposta);
  await abrir();
  await digitarCodigo('111111');
  // No code has been refused yet, so this one is checked at once and the page stops listening to
  // the first request.
  await digitarCodigo('123456');
  respostas[0].next({ ...recusa, mensagem: 'Errado.' });
  await tela.assentar();
  expect(tela.texto()).not.toContain('Errado.');
  respostas[1].next({ data: '123456' });
  await tela.assentar();
  expect(tela.texto()).toContain('Código confirmado');
});

it.each([
  ['a refusal', of(recusa), 'Código inválido.'],
  ['no answer', throwError(() => new Error('0')), 'Ocorreu um erro ao processar'],
])('in a first access sends no code by itself, and tells of %s', async (_, resposta, texto) => {
  validaSenhaTemporaria.mockReturnValueOnce(resposta);
  await abrir({ primeiroAcesso: 'true', primeiroAcessoEmail: 'sandra@exemplo.com.br' });
  expect(tela.texto()).toContain('sandra@exemplo.com.br');
  expect(getDataRecoverPassword).not.toHaveBeenCalled();
  await digitarCodigo('111111');
  expect(tela.texto()).toContain(texto);

  // Null `data` still means accepted. With no other code in the answer, the typed one goes into
  // the URL.
  validaSenhaTemporaria.mockReturnValue(of({ data: null }));
  await corrigirCodigo('123456');
  await vi.advanceTimersByTimeAsync(1000);
  expect(tela.abrirComoRaiz).toHaveBeenCalledWith('/insere-nova-senha-dezeviz/123456', {
    queryParams: { isPrimeiroAcesso: 'true' },
  });
});

it('in a first access sends again by either contact', async () => {
  await abrir({ primeiroAcesso: 'true', cadastroSincronizadoDezeviz: 'true' });
  await vi.advanceTimersByTimeAsync(61_000);
  await tela.tocar('Receber por SMS');
  expect(enviarSenhaTemp).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ cpf: marina.cpf, enviarPorEmail: false, enviarPorSms: true }),
  );
  // The answer holds a member, so the code counts as sent and the minute begins again.
  expect(tela.botao('Reenviar código')?.disabled).toBe(true);
});
