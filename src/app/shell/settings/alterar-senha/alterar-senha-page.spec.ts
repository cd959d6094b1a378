import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { singular } from '../../../../../tenants/singular';
import { AlterarSenhaPage } from './alterar-senha-page';

const changePassword = vi.fn<(...args: unknown[]) => Observable<ApiResponse>>();
const voltarPara = vi.fn();
const voltarAoPerfil = vi.fn();
const mostrar = vi.fn();
const showToast = vi.fn();
let fixture: ComponentFixture<AlterarSenhaPage>;

async function abrir(senhaForte = true): Promise<AlterarSenhaPage> {
  const autenticacao = { habilitarSenhaForteCadastroRecuperacao: senhaForte };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: AuthService, useValue: { changePassword } },
      { provide: AvisoService, useValue: { mostrar } },
      {
        provide: ConfiguracaoService,
        useValue: { getConfiguracaoAutenticacaoApp: () => of({ data: autenticacao }) },
      },
      { provide: NavegacaoService, useValue: { voltarPara, voltarAoPerfil } },
      { provide: ToastDezevizService, useValue: { showToast } },
    ],
  });
  fixture = TestBed.createComponent(AlterarSenhaPage);
  await fixture.whenStable();
  return fixture.componentInstance;
}

async function enviar(senhaNova: string, senhaConfirma = senhaNova): Promise<void> {
  const pagina = fixture.componentInstance;
  pagina.form.setValue({ senha: 'Antiga@1', senhaNova, senhaConfirma });
  pagina.onSubmit();
  await fixture.whenStable();
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  vi.spyOn(console, 'warn').mockReturnValue();
  Element.prototype.scrollIntoView = vi.fn();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterEach(() => void vi.useRealTimers());

it.each([
  ['dezeviz', 'true', [['/orbel/seguranca-conta']], []],
  ['singular', 'false', [], [[]]],
])('goes back in %s once the password is changed', async (tenant, hideError, paginas, perfil) => {
  if (tenant === 'singular') Object.assign(environment, singular);
  changePassword.mockReturnValue(of({ data: true }));
  await abrir();
  await enviar('Nova@1234');
  await vi.advanceTimersByTimeAsync(2000);

  const troca = { senhaAtual: 'Antiga@1', senhaNova: 'Nova@1234' };
  expect(changePassword).toHaveBeenCalledExactlyOnceWith(troca, hideError);
  expect([voltarPara.mock.calls, voltarAoPerfil.mock.calls]).toEqual([paginas, perfil]);
  const sucesso = 'Senha alterada com sucesso!';
  expect(tenant === 'singular' ? mostrar.mock.lastCall![0] : showToast.mock.lastCall![0]).toEqual(
    tenant === 'singular' ? sucesso : expect.objectContaining({ title: sucesso, color: 'success' }),
  );
});

it.each<[string, Observable<ApiResponse>, string]>([
  [
    'a refusal',
    of({
      data: null,
      hasNotifications: true,
      mensagem: 'Senha atual incorreta.',
      notifications: { senha: 'Senha atual incorreta.' },
    }),
    'Senha atual incorreta.',
  ],
  ['no answer', throwError(() => new Error('500')), 'Não foi possível trocar'],
])('stays, and can send again, after %s', async (_, resposta, titulo) => {
  changePassword.mockReturnValue(resposta);
  const pagina = await abrir();
  await enviar('Nova@1234');
  expect(showToast).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ title: expect.stringContaining(titulo), color: 'danger' }),
  );
  expect(voltarPara).not.toHaveBeenCalled();
  if (titulo.startsWith('Senha'))
    expect(pagina.f.senha.errors).toEqual({ customValidator: titulo });

  await enviar('Outra@1234');
  expect(changePassword).toHaveBeenCalledTimes(2);
});

it.each([
  ['weak', true, 'Nova@12', 'Nova@12', 0],
  ['weak, where any will do', false, 'nova', 'nova', 1],
  ['typed differently', false, 'nova', 'novo', 0],
])('sends no password that is %s', async (_, senhaForte, nova, confirma, vezes) => {
  Object.assign(environment, singular);
  changePassword.mockReturnValue(of({ data: true }));
  await abrir(senhaForte);
  await enviar(nova, confirma);
  expect(changePassword).toHaveBeenCalledTimes(vezes);
});

it("says what the insurers' new password still lacks", async () => {
  const pagina = await abrir();
  pagina.form.patchValue({ senha: 'Antiga@1' });
  pagina.onSubmit();
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toContain('Campo obrigatório');
});
