/*
 * Checks which contacts the page offers, when Próximo is enabled, and where the choice or a
 * refusal leads. The answer to the contact request is given per test, either as a normal response
 * or as an HTTP error with the same body.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { singular } from '../../../../../tenants/singular';
import { abrirTela } from '#test/tela-de-teste';
import { RecuperarSenhaSelecionarContatoPage } from './recuperar-senha-selecionar-contato-page';

const email = 'ma***a@exemplo.com.br';
const telefone = '(11) 9****-**72';

const abrir = (resposta: object, status = 200) =>
  abrirTela(
    RecuperarSenhaSelecionarContatoPage,
    {
      // Any status but 200 becomes a failed request, as HttpClient would report it.
      getDataRecoverPassword: () =>
        status === 200
          ? of(resposta)
          : throwError(() => new HttpErrorResponse({ status, error: resposta })),
    },
    { entradas: { titulo: 'Recuperar' } },
  );

/**
 * Fires the radio group's change event directly. Without a value it imitates a second tap on the
 * chosen radio.
 */
function escolher(pagina: HTMLElement, value?: string): void {
  const evento = new CustomEvent('ionChange', { detail: { value } });
  pagina.querySelector('ion-radio-group')!.dispatchEvent(evento);
}

// The last column tells whether Próximo is enabled before any tap. With both contacts on record
// the member has to choose, while a lone one is chosen in advance. An empty string counts as no
// contact.
it.each([
  ['cooperative', { email, telefone }, ['email'], false],
  ['cooperative', { email, telefone: null }, ['email'], true],
  ['cooperative', { email: null, telefone }, [], true],
  ['cooperative', { email: '', telefone: null }, [], false],
  ['insurer', { email, telefone }, ['sms', 'email'], false],
  ['insurer', { email: null, telefone }, ['sms'], true],
])('in a %s, with %o, offers %o', async (familia, contatos, opcoes, podeSeguir) => {
  // Must come before the page opens, which reads the kind of build once, on creation.
  if (familia === 'cooperative') Object.assign(environment, singular);
  const tela = await abrir({ data: { nomeUsuario: 'Marina', ...contatos } });

  const radios = [...tela.fixture.nativeElement.querySelectorAll('ion-radio')];
  expect(radios.map(({ value }) => value)).toEqual(opcoes);
  expect(tela.botao('Próximo')?.disabled).toBe(!podeSeguir);
});

it.each([
  [false, '/insere-senhatemp'],
  [true, '/insere-senhatemp-dezeviz'],
])('sends the code by the last contact chosen; insurer: %s', async (dezeviz, pagina) => {
  // The flag in the answer picks the page for the code.
  const data = { nomeUsuario: 'Marina', email, telefone, recuperarSenhaDezeviz: dezeviz };
  const tela = await abrir({ data });
  escolher(tela.fixture.nativeElement, 'sms');
  // This event carries no value, so the earlier choice of sms must survive it.
  escolher(tela.fixture.nativeElement, undefined);
  await tela.assentar();
  await tela.tocar('Próximo');

  expect(tela.avancar).toHaveBeenCalledWith([pagina, 'sms'], {
    queryParams: { permiteEmail: 'true', permiteSms: 'true' },
    state: { titulo: 'Recuperar' },
  });
  expect(tela.sessao.currentUserValue.usuario).toMatchObject({ nome: 'Marina', email });
});

it('takes no refusal for a missing contact', async () => {
  // A refusal with another text than the one for unregistered members shows that text and a way to
  // retry.
  const tela = await abrir({ data: null, hasNotifications: true, mensagem: 'Volte às 8h.' });
  expect(tela.texto()).toContain('Volte às 8h.');
  expect(tela.botao('Tentar novamente')).toBeDefined();
});

// The refusal may come with status 200 or as a 404. Both must open the same sign-up modal.
it.each([200, 404])('invites whoever has no account to sign up, told by a %i', async (status) => {
  const recusa = { data: null, hasNotifications: true, mensagem: 'Usuário não cadastrado!' };
  const tela = await abrir(recusa, status);
  expect(tela.texto()).toContain('Não encontramos um contato');
  const { actions } = tela.presentModal.mock.lastCall![0];
  // The first action is the one that leads to the sign-up.
  actions[0].callback();
  expect(tela.avancar).toHaveBeenCalledWith('/dados-validacao');
});
