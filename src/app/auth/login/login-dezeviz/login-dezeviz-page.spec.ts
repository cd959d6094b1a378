/*
 * Runs the log-in page in the DOM with fake services, and checks what reaches the log-in request,
 * the navigation and the modal. Each test gets new subjects, opens the page for a tenant, fills in
 * fields by their visible labels and submits. The order matters: the connection and the rules
 * known from last time are set before the page opens, while the back end's rules arrive later, by
 * hand. This lets a test act as a member who types or chooses before those rules are there.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, Subject, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { simularTelefone } from '#test/telefone-de-teste';
import { faculdadevestra } from '../../../../../tenants/faculdadevestra';
import { singular } from '../../../../../tenants/singular';
import { BiometriaService } from '../biometria-service';
import { LoginDezevizPage } from './login-dezeviz-page';

const login = vi.fn();
const abrirComoRaiz = vi.fn();
const presentModal = vi.fn();
/**
 * Drives three answers at once: the check of the connection, its stream, and whether biometrics
 * are available. Going online therefore also makes biometrics available here.
 */
let rede: BehaviorSubject<boolean>;
/**
 * A user without a token is somebody who has just signed up; one with a token has a renewed
 * session.
 */
let sessao: BehaviorSubject<{ token?: string; usuario: { cpf: string } } | null>;
/**
 * A plain Subject holds nothing back for late subscribers and emits only in `configurar`, so the
 * time before the rules arrive can be tested.
 */
let configuracao: Subject<{ data: Partial<ConfiguracaoAutenticacao> }>;
let conhecida: Partial<ConfiguracaoAutenticacao> | null;
let fixture: ComponentFixture<LoginDezevizPage>;
const pagina = () => fixture.nativeElement as HTMLElement;

/**
 * Finds a field by the exact text of its label, and gives null when no such label is shown. Tests
 * use that null to tell that a kind of log-in isn't on the page.
 */
const campo = (rotulo: string) => {
  const rotulos = [...pagina().querySelectorAll<HTMLLabelElement>('label[for]')];
  const id = rotulos.find(({ textContent }) => textContent?.trim() === rotulo)?.htmlFor;
  return id ? pagina().querySelector<HTMLInputElement>(`#${id}`) : null;
};

function preencher(campos: Record<string, string>): void {
  for (const [rotulo, valor] of Object.entries(campos)) {
    campo(rotulo)!.value = valor;
    // Setting `value` from code fires no event, so without this one the form would not learn of
    // the new text.
    campo(rotulo)!.dispatchEvent(new Event('input', { bubbles: true }));
  }
}

async function enviar(): Promise<void> {
  pagina().querySelector<HTMLElement>('button[type=submit]')!.click();
  // One turn of the event loop lets the promises started by the click move on before the wait for
  // the rendering.
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
}

async function abrir(tenant = {}): Promise<void> {
  // Changes the shared environment object itself, and must come before the page is created: the
  // page chooses between its two forms when it is constructed.
  Object.assign(environment, tenant);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: AuthService, useValue: { currentUser: sessao, login } },
      { provide: BiometriaService, useValue: { biometriaDisponivel: async () => rede.value } },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      {
        provide: NetworkAvaliableService,
        useValue: { checarSeOnline: () => rede.value, getBehavior: () => rede },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          getConfiguracaoAutenticacaoApp: () => configuracao,
          // Read when the page asks, not when the fake is made, so a test sets `conhecida` before
          // `abrir`.
          lerUltimaConfiguracaoAutenticacao: () => conhecida,
        },
      },
    ],
  });
  fixture = TestBed.createComponent(LoginDezevizPage);
  document.body.append(pagina());
  await fixture.whenStable();
}

/**
 * Answers as an HTTP request does: one value, then the end. Call it once in a test, because a
 * completed subject ignores further values. `formaLogins` is empty unless the test gives it.
 */
async function configurar(data: Partial<ConfiguracaoAutenticacao>): Promise<void> {
  configuracao.next({ data: { formaLogins: [], ...data } });
  configuracao.complete();
  await fixture.whenStable();
}

beforeEach(() => {
  rede = new BehaviorSubject(true);
  sessao = new BehaviorSubject<typeof sessao.value>(null);
  configuracao = new Subject();
  conhecida = null;
  // The reset also drops return values, so the default answer of `login` has to be set after it.
  vi.resetAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();
  // The answer asks for a change of password. The insurer's form goes to the home all the same,
  // and the other form goes to `/trocar-senha`.
  login.mockReturnValue(of({ data: { token: 'x', alterarSenha: true } }));
});

/**
 * The keys are the labels on the page, as `preencher` needs them. The CPF keeps its punctuation,
 * and the tests expect it to be sent in that form.
 */
const marina = { CPF: '529.982.247-25', Senha: 'Vestra@123' };

describe('of the insurer', () => {
  it('opens the home, whatever the age of the password', async () => {
    await abrir();
    preencher(marina);
    await enviar();

    expect(login).toHaveBeenCalledExactlyOnceWith({
      cpf: marina.CPF,
      senha: marina.Senha,
      tipoCredencial: 1,
      hideError: true,
    });
    expect(abrirComoRaiz).toHaveBeenCalledWith('/orbel/home', { replaceUrl: true });
  });

  // Each row is an answer and a part of the text it must show. Only the first brings a message for
  // the member; the other three have to end in a text of the app's own.
  it.each([
    ['a refusal', of({ data: null, hasNotifications: true, mensagem: 'Senha errada.' }), 'Senha'],
    [
      'a refusal by its status alone',
      throwError(() => new HttpErrorResponse({ status: 401, error: { message: 'Unauthorized' } })),
      'CPF ou senha incorretos.',
    ],
    ['no answer', throwError(() => new Error('0')), 'Verifique sua conexão'],
    ['an answer with nothing in it', of({ data: null }), 'Não foi possível entrar'],
  ])('tells of %s until a field changes', async (_, resposta, texto) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    login.mockReturnValue(resposta);
    await abrir();
    preencher(marina);
    await enviar();
    expect(pagina().querySelector('[role=alert]')?.textContent).toContain(texto);
    expect(abrirComoRaiz).not.toHaveBeenCalled();

    // Any change of the form's value empties `falha`, which takes the alert away.
    preencher({ Senha: 'Outra@123' });
    await fixture.whenStable();
    expect(pagina().querySelector('[role=alert]')).toBeNull();
  });

  // The session's CPF differs from the typed one, so the field shows which won: with token 'x' it
  // stays 529.982.247-25, without a token it becomes 390.533.447-05.
  it.each([
    ['keeps what was typed when an old session is renewed', 'x', marina.CPF],
    ['takes the CPF of somebody who has just signed up', undefined, '390.533.447-05'],
  ])('%s', async (_, token, cpf) => {
    await abrir();
    preencher(marina);
    sessao.next({ token, usuario: { cpf: '390.533.447-05' } });
    await fixture.whenStable();
    expect(campo('CPF')?.value).toBe(cpf);
  });

  it('sends nothing without a connection, and says why', async () => {
    rede.next(false);
    await abrir();
    preencher(marina);
    await enviar();
    // Waiting for the modal first shows that the submission was handled; only then does the
    // missing log-in call prove something.
    await vi.waitFor(() => expect(presentModal).toHaveBeenCalledOnce());

    expect(presentModal.mock.calls[0][0]).toMatchObject({ title: 'Atenção!' });
    expect(login).not.toHaveBeenCalled();
  });
});

describe('of the others', () => {
  // `tipo` is the position plus one: CPF is 1, CRM is 2 and Matrícula is 3. That is why
  // `formas[tipo - 1]` finds a kind.
  const formas = ['CPF', 'CRM', 'Matrícula', ''].map((descricao, i) => ({
    tipo: i + 1,
    descricao,
  }));

  // The last column is the expected CPF, CRM and Matrícula, in that order. Kind 2 fills in only
  // CRM, so 104233 stands second and the other two are sent as empty text, not left out. Kind 4
  // needs the password alone.
  it.each([
    [1, { CPF: '529.982.247-25' }, ['529.982.247-25', '', '']],
    [2, { CRM: '104233' }, ['', '104233', '']],
    [3, { Matrícula: 'A-7' }, ['', '', 'A-7']],
    [4, {}, ['', '', '']],
  ])('asks for what log-in kind %i needs', async (tipo, campos, credenciais) => {
    await abrir(singular);
    await configurar({ autenticacaoPersonalizada: true, formaLogins: [formas[tipo - 1]] });
    // With a single kind there is nothing to choose, so no selector appears.
    expect(pagina().querySelector('custom-segment')).toBeNull();
    // The first submission has empty fields and must send nothing; the exact count further down
    // covers both submissions.
    await enviar();
    expect(login).not.toHaveBeenCalled();

    preencher({ ...campos, Senha: 'x' });
    await enviar();
    const [cpf, crm, matricula] = credenciais;
    const esperadas = { cpf, crm, matricula, senha: 'x', tipoCredencial: tipo };
    expect(login).toHaveBeenCalledExactlyOnceWith(esperadas);
    expect(abrirComoRaiz).toHaveBeenCalledWith('/trocar-senha');
  });

  it('keeps what was typed before the rules came, until another kind is chosen', async () => {
    await abrir(singular);
    preencher(marina);
    // CRM comes first in the offer, yet the CPF form stays, because the member has already typed
    // in it.
    await configurar({ autenticacaoPersonalizada: true, formaLogins: [formas[1], formas[0]] });
    expect([campo('CPF')?.value, campo('Senha')?.value]).toEqual([marina.CPF, marina.Senha]);

    // The first option is CRM. Choosing it removes the CPF field and empties the password too.
    pagina().querySelector<HTMLElement>('custom-segment input')!.click();
    await fixture.whenStable();

    expect([campo('CPF'), campo('CRM')?.value, campo('Senha')?.value]).toEqual([null, '', '']);
  });

  it('begins with the kinds that were offered last, and keeps the one chosen meanwhile', async () => {
    conhecida = { autenticacaoPersonalizada: true, formaLogins: formas.slice(0, 2) };
    await abrir(singular);
    const tipos = pagina().querySelectorAll<HTMLElement>('custom-segment input');
    expect(tipos).toHaveLength(2);
    tipos[1].click();
    // The same two kinds arrive again after the member chose the second, CRM. The answer must not
    // put the choice back to the first.
    await configurar(conhecida);
    expect(campo('CRM')).not.toBeNull();
  });

  it('lets members in by their CPF once the other kinds are offered no more', async () => {
    conhecida = { autenticacaoPersonalizada: true, formaLogins: formas.slice(1, 3) };
    await abrir(singular);
    // The kinds known from last time were CRM and Matrícula. With the custom log-in switched off,
    // the form has to fall back to CPF, kind 1.
    await configurar({ autenticacaoPersonalizada: false });
    preencher(marina);
    await enviar();
    expect(login).toHaveBeenCalledExactlyOnceWith({
      cpf: marina.CPF,
      crm: '',
      matricula: '',
      senha: marina.Senha,
      tipoCredencial: 1,
    });
  });

  // The last column tells whether the weak password 'fraca' may be sent. It is stopped only in the
  // rows where the setting is true.
  it.each([
    ['a cooperative that says nothing', singular, undefined, true],
    ['a cooperative that wants strong ones', singular, true, false],
    ['the college that wants strong ones', faculdadevestra, true, false],
    ['a cooperative that takes any', singular, false, true],
  ])('minds the password rules of %s', async (_, tenant, habilitarSenhaForteLogin, aceita) => {
    await abrir(tenant);
    // Undefined means that the back end never answers; false is an answer and has to be delivered.
    if (habilitarSenhaForteLogin !== undefined) await configurar({ habilitarSenhaForteLogin });
    preencher({ ...marina, Senha: 'fraca' });
    await enviar();

    expect(login).toHaveBeenCalledTimes(aceita ? 1 : 0);
  });

  it('offers all ways in once a phone that started without a signal has one', async () => {
    // The phone is simulated before the page opens, and the returned function undoes it when the
    // test ends.
    onTestFinished(simularTelefone('android'));
    rede.next(false);
    await abrir(singular);
    // The biometrics element is there without a signal, but its offer is not, since the fake
    // reports biometrics as unavailable while offline.
    await vi.waitFor(() => expect(pagina().querySelector('botao-biometria')).not.toBeNull());
    expect(pagina().textContent).not.toContain('Usar biometria');

    rede.next(true);
    await configurar({ autenticacaoPersonalizada: true, formaLogins: formas.slice(0, 2) });
    await vi.waitFor(() => expect(pagina().textContent).toContain('Usar biometria'));
    expect(pagina().querySelectorAll('custom-segment input')).toHaveLength(2);
  });

  it('offers what the back end allows', async () => {
    await abrir(singular);
    // Both links show before the rules arrive. The `s` flag lets the dot cross line breaks, so the
    // pattern also checks their order.
    expect(pagina().textContent).toMatch(/Esqueci a senha.*Cadastro rápido/s);
    await configurar({ habilitarCadastroRapido: false, habilitarRecuperacaoSenha: false });

    expect(pagina().textContent).not.toMatch(/Esqueci a senha|Cadastro rápido/);
  });
});
