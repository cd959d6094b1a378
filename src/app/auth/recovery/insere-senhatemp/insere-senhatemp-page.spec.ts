/*
 * Opens the page with a fake service and follows a recovery from the first code to the saved
 * password. `abrir` hands over the channel as an input, and `beforeEach` gives the four service
 * calls an answer that succeeds at once, so a test replaces just the answer it is about. Where the
 * order of answers matters, the answer is a `Subject` that the test holds back and releases by
 * hand.
 */
import { Subject, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { singular } from '../../../../../tenants/singular';
import { abrirTela, marina } from '#test/tela-de-teste';
import { InsereSenhatempPage } from './insere-senhatemp-page';

const recoverPassword = vi.fn();
const recoverPasswordSms = vi.fn();
const validaSenhaTemporaria = vi.fn();
const confirmRegister = vi.fn();
/**
 * Stays open until the test emits, so that the page can be tried with the password rules it starts
 * with.
 */
const configuracao = () => new Subject<{ data: object }>();

const abrir = (tipoContato: string, mais: Parameters<typeof abrirTela>[2] = {}) =>
  abrirTela(
    InsereSenhatempPage,
    { recoverPassword, recoverPasswordSms, validaSenhaTemporaria, confirmRegister },
    { ...mais, entradas: { tipoContato, ...mais.entradas } },
  );

// `mockReset` drops the call counts, which the tests compare, and also any `mockReturnValueOnce`
// answer that an earlier test left unused.
beforeEach(() => {
  const enviado = of({ data: { usuario: marina } });
  recoverPassword.mockReset().mockReturnValue(enviado);
  recoverPasswordSms.mockReset().mockReturnValue(enviado);
  validaSenhaTemporaria.mockReset().mockReturnValue(of({ data: null }));
  confirmRegister.mockReset().mockReturnValue(of({ data: null }));
});

// `envios` holds the number of sends by e-mail and by SMS. Offline, `ngOnInit` stops before it
// sends; with `enviado`, the page before has sent the code. Both give [0, 0] and no notice.
it.each([
  ['email', {}, [1, 0], 'Enviamos um novo código para o seu e-mail.'],
  ['sms', {}, [0, 1], 'Enviamos um novo código para o telefone.'],
  ['sms', { online: false }, [0, 0], undefined],
  ['email', { entradas: { enviado: true } }, [0, 0], undefined],
])('sends one code by %s, unless %j', async (tipo, situacao, envios, aviso) => {
  const tela = await abrir(tipo, situacao);
  await tela.assentar();
  expect([recoverPassword, recoverPasswordSms].map((envio) => envio.mock.calls.length)).toEqual(
    envios,
  );
  expect(tela.aviso.mock.lastCall?.[0]).toBe(aviso);
});

it('says that a code was sent only once it was', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Holds the request open, so the text shown while sending can be read before the request fails.
  const envio = new Subject<ApiResponse>();
  recoverPassword.mockReturnValueOnce(envio);
  const tela = await abrir('email');
  expect(tela.texto()).toContain('Estamos enviando');
  envio.error(new Error('500'));
  await tela.assentar();
  expect(tela.texto()).toContain('ainda não foi enviado');
  expect(tela.texto()).not.toContain('que enviamos');
  await tela.tocar('Reenviar código por e-mail');
  expect(tela.texto()).toContain('que enviamos para o');
});

it.each([
  ['dezeviz', 'true', true],
  ['dezeviz', 'false', false],
  ['singular', 'true', false],
])('offers the other contact in %s: %s', async (tenant, permiteSms, oferece) => {
  if (tenant === 'singular') Object.assign(environment, singular);
  const tela = await abrir('email', { entradas: { permiteSms } });
  expect(!!tela.botao('Receber por SMS')).toBe(oferece);
  if (!oferece) return;

  // Each change of channel sends a code at once: one e-mail on opening, one SMS, then a second
  // e-mail, hence 2 and 1.
  await tela.tocar('Receber por SMS');
  await tela.tocar('Receber por e-mail');
  expect([recoverPassword, recoverPasswordSms].map(({ mock }) => mock.calls.length)).toEqual([
    2, 1,
  ]);
});

it('asks for the password once the newest code is accepted', async () => {
  const respostas = [new Subject<ApiResponse>(), new Subject<ApiResponse>()];
  for (const resposta of respostas) validaSenhaTemporaria.mockReturnValueOnce(resposta);
  const tela = await abrir('email');
  // Five digits are not checked yet; the sixth starts the request.
  await tela.digitar('codigo', '12345');
  expect(validaSenhaTemporaria).not.toHaveBeenCalled();
  // Two full codes in a row leave two checks open. The first `Subject` answers for 111111, the
  // second for 123456.
  await tela.digitar('codigo', '111111');
  await tela.digitar('codigo', '123456');
  // Opening the page has already shown a notice for the sent code; forget it, so that the next
  // check sees just what "Enviar" causes.
  tela.aviso.mockClear();
  await tela.tocar('Enviar');
  expect(tela.aviso, 'a password that nobody can type yet').not.toHaveBeenCalled();

  // A late approval of 111111 says nothing about 123456, which is now in the field, so it must not
  // open the password.
  respostas[0].next({ data: null });
  await tela.assentar();
  expect(tela.texto()).not.toContain('Tudo certo!');
  respostas[1].next({ data: null });
  await tela.assentar();
  expect(tela.texto()).toContain('Tudo certo!');
  expect(document.activeElement).toBe(
    tela.fixture.nativeElement.querySelector('password-input input'),
  );

  // Approval belongs to the exact code: removing one digit withdraws it.
  await tela.digitar('codigo', '12345');
  expect(tela.texto()).not.toContain('Tudo certo!');
});

// A message from the back end is shown as it came, a refusal without one gets a default text, and
// a failed request asks for another try.
it.each([
  [of({ data: null, hasNotifications: true, notifications: { senha: 'Expirou.' } }), 'Expirou.'],
  [of({ data: null, hasNotifications: true }), 'O código informado é inválido.'],
  [throwError(() => new Error('0')), 'Por favor, tente novamente'],
])('says what is wrong with a code', async (resposta, texto) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  validaSenhaTemporaria.mockReturnValueOnce(resposta);
  const tela = await abrir('email');
  await tela.digitar('codigo', '111111');
  expect(tela.texto()).toContain(texto);

  // The refusal was set for one call. "Enviar" has the same code checked again, and this time the
  // default answer accepts it.
  await tela.tocar('Enviar');
  expect(tela.texto()).toContain('Tudo certo!');
});

it('sets the password, but never the code itself', async () => {
  const chaves = configuracao();
  const tela = await abrir('email', { configuracao: chaves });
  await tela.digitar('codigo', '123456');
  await tela.digitar('senha', '123456');
  await tela.tocar('Enviar');
  expect(confirmRegister).not.toHaveBeenCalled();

  // With the strong rules switched off, 123456 passes the validators, so it is now the comparison
  // with the code in `submit` that stops it.
  chaves.next({ data: { habilitarSenhaForteCadastroRecuperacao: false } });
  await tela.tocar('Enviar');
  expect(confirmRegister).not.toHaveBeenCalled();
  expect(tela.texto()).toContain('não pode ser igual ao código');

  // This password goes through because the rule list is empty by now.
  await tela.digitar('senha', 'fraca');
  // The password can be sent while another code is being requested.
  recoverPassword.mockReturnValueOnce(new Subject());
  await tela.tocar('Reenviar código por e-mail');
  await tela.tocar('Enviar');
  const senha = { senha: 'fraca', senhaTemporaria: '123456', cpf: marina.cpf };
  expect(confirmRegister).toHaveBeenCalledExactlyOnceWith(senha);
  expect(tela.abrirComoRaiz).toHaveBeenCalledWith('/insere-senhatemp-pronto');
});
