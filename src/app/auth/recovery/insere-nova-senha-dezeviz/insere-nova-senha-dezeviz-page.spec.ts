/*
 * Checks what the new-password page sends and shows for each way a request can end, first in a
 * recovery and then in a first access. Both tables go through `cadastrar`, which fills in the page
 * in the same way, and then compare the request, the last navigation and the text on screen.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { of, throwError } from 'rxjs';

import { abrirTela, marina } from '#test/tela-de-teste';
import { InsereNovaSenhaDezevizPage } from './insere-nova-senha-dezeviz-page';

const senha = 'Vestra@2025';
const { cpf } = marina;
const pronto = '/insere-senha-pronto';
const recusa = { data: null, hasNotifications: true };
/**
 * The page tells these two failures apart: a plain error says that it didn't work, while status 0,
 * a connection lost on the way, leaves open whether the password was changed.
 */
const semResposta = throwError(() => new Error('0'));
const queda = throwError(() => new HttpErrorResponse({ status: 0 }));
const INCERTA = 'não sabemos se a nova senha já vale';

const postConfirmarRecuperarSenhaDezeviz = vi.fn();
const confirmRegister = vi.fn();

async function cadastrar(isPrimeiroAcesso?: true) {
  vi.spyOn(console, 'warn').mockReturnValue();
  const tela = await abrirTela(
    InsereNovaSenhaDezevizPage,
    { postConfirmarRecuperarSenhaDezeviz, confirmRegister },
    { entradas: { codigo: '123456', isPrimeiroAcesso } },
  );
  await tela.digitar('senha', senha);
  // The confirmation is still empty, so this tap sends nothing and only brings up the errors. The
  // second tap submits.
  await tela.tocar('Cadastrar nova senha');
  expect(tela.texto(), 'a tap says what is missing').toContain('Campo obrigatório');
  await tela.digitar('confirmSenha', senha);
  await tela.tocar('Cadastrar nova senha');
  return tela;
}

it.each([
  ['a new password', of({ data: true }), [pronto, { queryParams: { cpf }, state: { senha } }], ''],
  [
    'a code that ran out',
    of({ ...recusa, mensagem: 'Código expirado ou inválido' }),
    undefined,
    'Código expirado ou inválido',
  ],
  [
    'the old password',
    of({ ...recusa, mensagem: 'Outra coisa' }),
    undefined,
    'Sua senha precisa ser diferente da atual',
  ],
  ['no answer', semResposta, undefined, 'Desculpe, não conseguimos'],
  ['a lost connection', queda, undefined, INCERTA],
])('in a recovery, answers %s', async (_, resposta, destino, texto) => {
  postConfirmarRecuperarSenhaDezeviz.mockReturnValue(resposta);
  const tela = await cadastrar();

  const troca = { cpf, codigo: '123456', senha };
  expect(postConfirmarRecuperarSenhaDezeviz).toHaveBeenLastCalledWith(troca);
  // `lastCall` is undefined if the page never navigated, which is what the rows without a
  // destination expect.
  expect(tela.abrirComoRaiz.mock.lastCall).toEqual(destino);
  // In a recovery a refusal appears in a toast, and a failure in the page itself. The page's text
  // is only read when there was no toast.
  expect(tela.toast.mock.lastCall?.[0].title ?? tela.texto()).toContain(texto);
});

it.each([
  ['a first password', of({ data: null }), true, ''],
  ['a refusal', of({ ...recusa, mensagem: 'Código expirado.' }), false, 'Código expirado.'],
  ['no answer', semResposta, false, 'Verifique sua conexão'],
  ['a lost connection', queda, false, INCERTA],
])('in a first access, answers %s', async (_, resposta, segue, texto) => {
  confirmRegister.mockReturnValue(resposta);
  const tela = await cadastrar(true);

  // A first access sends the code as `senhaTemporaria`, and hands this same object on to the next
  // page.
  const cadastro = { cpf, senhaTemporaria: '123456', senha };
  expect(confirmRegister).toHaveBeenLastCalledWith(cadastro);
  expect(tela.abrirComoRaiz.mock.lastCall).toEqual(
    segue ? [pronto, { state: cadastro }] : undefined,
  );
  expect(tela.texto()).toContain(texto);
});
