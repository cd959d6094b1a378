/*
 * Renders the last page of a sign-up or recovery with stubbed services, clicks its button and
 * checks what follows. `abrir` builds the test bed, hands the given records to the page as inputs
 * and returns the rendered element together with the `login` and `abrirComoRaiz` mocks. The tests
 * then compare the title, the credentials sent and the navigation.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { odonto } from '../../../../../tenants/odonto';
import { InsereSenhaProntoPage } from './insere-senha-pronto-page';

/**
 * A CPF and a password without a temporary password are what the page takes for a recovery.
 */
const recuperacao = { cpf: '52998224725', senha: 'Vestra@123' };
/**
 * Adding `senhaTemporaria` to the same CPF and password turns the case into a first access, so no
 * log-in may be sent.
 */
const primeiroAcesso = { ...recuperacao, senhaTemporaria: '123456' };

// The columns are the case name, the inputs, the first kind of log-in in the settings, the
// expected title and the expected `tipoCredencial`. An undefined last column means that `login`
// must not be called.
it.each([
  ['a sign-up', {}, 1, 'Cadastro concluído', undefined],
  ['a first access', primeiroAcesso, 1, 'Cadastro concluído', undefined],
  ['a recovery', recuperacao, 1, 'Esqueci a senha', 1],
  // This page only knows the CPF, so it logs in by CPF.
  ['a recovery of somebody who logs in by CRM', recuperacao, 2, 'Esqueci a senha', 1],
])('ends %s', async (_, registros, tipo, titulo, tipoDoLogin) => {
  // The tenant has to be in the shared environment before `abrir` creates the page, which reads
  // `nomeTenant` while it is constructed.
  Object.assign(environment, odonto);
  const { pagina, login, abrirComoRaiz } = await abrir(registros, tipo);
  expect(pagina.querySelector('.titulo-da-barra')?.textContent?.trim()).toBe(titulo);
  expect(pagina.querySelector('h1')?.textContent).toContain('todos os Canais da Vestra Odonto');

  pagina.querySelector<HTMLElement>('dezeviz-button button')!.click();
  await vi.waitFor(() => expect(abrirComoRaiz).toHaveBeenCalledWith('/'));
  const credenciais = { cpf: '52998224725', senha: 'Vestra@123', tipoCredencial: tipoDoLogin };
  // Comparing the whole list of calls also catches a second log-in, or one after a sign-up.
  expect(login.mock.calls).toEqual(tipoDoLogin ? [[credenciais]] : []);
});

it('stays after a recovery that logs nobody in', async () => {
  const { pagina, login, abrirComoRaiz } = await abrir(recuperacao, 1);
  // Changing the answer after rendering is early enough, because the page calls `login` only on
  // the click.
  login.mockReturnValue(of({ data: { token: '' } }));
  pagina.querySelector<HTMLElement>('dezeviz-button button')!.click();
  await vi.waitFor(() => expect(pagina.textContent).toContain('Não foi possível continuar agora'));
  // Checked after the message has appeared, when the answer has already been handled.
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});

async function abrir(registros: object, tipo: number) {
  const login = vi.fn(() => of({ data: { token: 'x' } }));
  const abrirComoRaiz = vi.fn();
  // With `autenticacaoPersonalizada` on, the page's choice depends on `tipo` alone.
  const configuracao = { autenticacaoPersonalizada: true, formaLogins: [{ tipo, descricao: '' }] };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: AuthService, useValue: { currentUser: of(null), login } },
      {
        provide: ConfiguracaoService,
        useValue: { getConfiguracaoAutenticacaoApp: () => of({ data: configuracao }) },
      },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
    ],
  });
  const fixture = TestBed.createComponent(InsereSenhaProntoPage);
  for (const [nome, valor] of Object.entries(registros)) fixture.componentRef.setInput(nome, valor);
  await fixture.whenStable();
  return { pagina: fixture.nativeElement as HTMLElement, login, abrirComoRaiz };
}
