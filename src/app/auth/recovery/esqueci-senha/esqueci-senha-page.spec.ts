/*
 * Checks the message and the next page after a request for a new password. The page needs two
 * answers, and the test gives them one at a time: the message must appear after the first, the
 * navigation only after both.
 */
import { Subject } from 'rxjs';

import { abrirTela, marina } from '#test/tela-de-teste';
import { EsqueciSenhaPage } from './esqueci-senha-page';

const enviada = 'Enviamos uma nova senha para o seu e-mail.';
const recusa = { data: null, hasNotifications: true };

// The columns are the answer to the password request, the data of the first access, the message
// and the next page. An unfinished sign-up gets the same message as a member but another page;
// undefined means that the member stays.
it.each([
  ['a member', { data: { usuario: marina } }, {}, enviada, '/insere-senhatemp/email'],
  [
    'an unfinished sign-up',
    { data: { usuario: marina } },
    { aguardandoConfirmacao: true },
    enviada,
    '/insere-codigo',
  ],
  [
    'an unknown CPF',
    { data: { mensagem: 'Usuário não encontrado.' } },
    {},
    'Usuário não encontrado.',
    undefined,
  ],
  ['a refusal', { ...recusa, mensagem: 'Tente amanhã.' }, {}, 'Tente amanhã.', undefined],
  [
    'a refusal in pieces',
    { ...recusa, notifications: { a: 'Um', b: 'Dois' } },
    {},
    'Um, Dois',
    undefined,
  ],
  [
    'a refusal without a word',
    recusa,
    {},
    'Não foi possível continuar agora. Tente novamente em instantes.',
    undefined,
  ],
])('answers %s, once it knows enough', async (_, resposta, acesso, aviso, destino) => {
  const firstAccess = new Subject<object>();
  const recoverPassword = new Subject<object>();
  const tela = await abrirTela(EsqueciSenhaPage, {
    firstAccess: () => firstAccess,
    recoverPassword: () => recoverPassword,
  });
  await tela.digitar('cpf', marina.cpf);
  await tela.tocar('Solicitar alteração de senha');
  recoverPassword.next(resposta);
  recoverPassword.complete();
  await tela.assentar();
  expect(tela.aviso).toHaveBeenCalledExactlyOnceWith(aviso, 6000);
  // The page can't yet know whether the sign-up is unfinished, so it must not choose a
  // destination.
  expect(tela.avancar).not.toHaveBeenCalled();

  firstAccess.next({ data: acesso });
  firstAccess.complete();
  await tela.assentar();
  // Without any navigation `lastCall` is undefined, and so equals the undefined destination of the
  // refusals.
  expect(tela.avancar.mock.lastCall?.[0]).toBe(destino);
});
