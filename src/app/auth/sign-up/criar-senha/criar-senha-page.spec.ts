/*
 * Tests the password page while the settings are held back: they arrive only when a test emits
 * them, so until then the strict rules set on opening apply. The mock of register plays the back
 * end's answer, and the mock of the navigation shows whether the page was left.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject, of } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { CriarSenhaPage } from './criar-senha-page';

const usuario = { cpf: '52998224725', nome: 'Marina', telefone: '(11) 98224-7250' };
const register = vi.fn();
const setUsuarioValues = vi.fn();
const abrirComoRaiz = vi.fn();
let configuracao: Subject<{ data: { habilitarSenhaForteCadastroRecuperacao: boolean } }>;
let fixture: ComponentFixture<CriarSenhaPage>;

beforeEach(async () => {
  // Resetting also drops the return values, unlike clearing, so each test that gets as far as
  // register has to set its own answer.
  vi.resetAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();
  configuracao = new Subject();
  const atual = { usuario };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      {
        provide: AuthService,
        useValue: { currentUser: of(atual), currentUserValue: atual, register, setUsuarioValues },
      },
      {
        provide: ConfiguracaoService,
        useValue: { getConfiguracaoAutenticacaoApp: () => configuracao },
      },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
    ],
  });
  fixture = TestBed.createComponent(CriarSenhaPage);
  await fixture.whenStable();
});

/**
 * Types and submits in one go, without waiting for the page to be rendered.
 */
const comSenha = (senha: string) => {
  fixture.componentInstance.form.setValue({ senha });
  fixture.componentInstance.onSubmit();
};

it('sends the whole record with the password, and opens the home to whoever is logged in', async () => {
  register.mockReturnValue(of({ data: { token: 'x' } }));
  comSenha('Vestra@123');

  expect(register).toHaveBeenCalledExactlyOnceWith({ ...usuario, senha: 'Vestra@123' });
  // The home opens only after the answer has been handled, which may take some turns of the event
  // loop, so the test waits for the call.
  await vi.waitFor(() => expect(abrirComoRaiz).toHaveBeenCalledWith('/'));
});

it('stays when the sign-up is refused, and shows why under the field', async () => {
  const notifications = { senha: 'Escolha outra senha.' };
  register.mockReturnValue(of({ data: null, hasNotifications: true, notifications }));
  comSenha('Vestra@123');
  // A timer runs after the promise callbacks that are already queued, so the refusal has been
  // handled before the page is rendered and read.
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();

  expect(fixture.nativeElement.textContent).toContain('Escolha outra senha.');
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});

it('takes any password where the tenant says so, also one that was typed before', async () => {
  // With five small letters this password has no capital, digit or special character and is too
  // short, so the strict rules stop it before register is called.
  comSenha('fraca');
  expect(register).not.toHaveBeenCalled();

  configuracao.next({ data: { habilitarSenhaForteCadastroRecuperacao: false } });
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).not.toContain('Mínimo 8 caracteres');

  register.mockReturnValue(of({ data: null }));
  // Nothing is typed again: the password already in the field must have become valid through the
  // settings alone. The list of calls then holds this one submission, not the refused one before
  // it.
  fixture.componentInstance.onSubmit();
  expect(register.mock.calls).toEqual([[{ ...usuario, senha: 'fraca' }]]);
});
