/*
 * Takes the page through its two steps, the account data and then the new password, and checks
 * what is sent and where the member ends up. The user and the code come from the test; only the
 * request for the new password is faked.
 */
import { of, throwError } from 'rxjs';

import { abrirTela, marina } from '#test/tela-de-teste';
import { AlterarSenhaQuestionarioPage } from './alterar-senha-questionario-page';

const senha = 'Vestra@1';
const putSenhaRecuperarSenhaDezeviz = vi.fn();

const abrir = (telefone?: string) =>
  abrirTela(
    AlterarSenhaQuestionarioPage,
    { putSenhaRecuperarSenhaDezeviz },
    { usuario: { ...marina, telefone }, entradas: { codigo: '99' } },
  );

// The country code 55 is dropped from 13 digits, and 8 digits are shown without an area code.
it.each([
  ['98765432', '9876-5432'],
  ['11987654321', '(11) 98765-4321'],
  ['5511987654321', '(11) 98765-4321'],
])('shows the phone %s without its country', async (telefone, celular) => {
  expect((await abrir(telefone)).texto()).toContain(celular);
});

it.each([
  ['accepted', of({ data: true }), '/insere-senhatemp-pronto'],
  [
    'refused',
    of({ data: null, hasNotifications: true }),
    '/recuperar-senha-questionario-dezeviz/erro',
  ],
  ['lost', throwError(() => new Error('0')), '/recuperar-senha-questionario-dezeviz/erro'],
])('sends a password that is strong and typed twice; %s', async (_, resposta, destino) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // The cases share this mock, so calls from the case before would spoil the exact count.
  putSenhaRecuperarSenhaDezeviz.mockReset().mockReturnValue(resposta);
  const tela = await abrir();
  await tela.tocar('Próximo');
  expect(tela.texto()).toContain('As senhas estão iguais falta');

  // The first pair is equal but has no capital letter; the second begins with a valid password but
  // differs in its last digit. Neither may be sent.
  for (const [primeira, segunda] of [
    ['vestra@1', 'vestra@1'],
    [senha, 'Vestra@2'],
  ]) {
    await tela.digitar('senha', primeira);
    await tela.digitar('confirmacao', segunda);
    await tela.tocar('Concluir');
  }
  expect(putSenhaRecuperarSenhaDezeviz).not.toHaveBeenCalled();

  // The first field still holds 'Vestra@1' from the last round, so correcting the confirmation is
  // enough.
  await tela.digitar('confirmacao', senha);
  expect(tela.texto()).toContain('As senhas estão iguais cumprida');
  await tela.tocar('Concluir');
  const troca = { cpf: marina.cpf, codigo: '99', senha };
  expect(putSenhaRecuperarSenhaDezeviz).toHaveBeenCalledExactlyOnceWith(troca, true);
  expect(tela.abrirComoRaiz).toHaveBeenCalledExactlyOnceWith(destino, undefined);
});
