/*
 * Tests the page for the guardian's code, with session, navigation and notices replaced by
 * doubles. Each code that the page wants checked gets a Subject of its own, so a test decides when
 * the back end answers, and can also let it fail or answer too late. The helpers type a code and
 * submit it, and the navigation mock tells whether the page went on.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, Subject, of } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { ConfirmarCadastroResponsavelPage } from './confirmar-cadastro-responsavel-page';

const usuario = {
  cpf: '90537264116',
  nome: 'Rafaela Monteiro',
  nomeResponsavel: 'Beatriz Monteiro',
  cpfResponsavel: '307.519.624-06',
  emailResponsavel: 'beatriz@exemplo.com.br',
};
const avancar = vi.fn();
const mostrar = vi.fn();
const confirmarCadastroResponsavelLegal = vi.fn();
let respostas: Record<string, Subject<object>>;
let fixture: ComponentFixture<ConfirmarCadastroResponsavelPage>;
const tela = () => fixture.nativeElement.textContent.replace(/\s+/g, ' ');

async function digitar(codigo: string): Promise<void> {
  fixture.componentInstance.form.setValue({ codigo });
  await fixture.whenStable();
}

/**
 * Clears the earlier calls first, so that the result tells only whether this very submission went
 * on to the next page.
 */
async function continuar(): Promise<boolean> {
  avancar.mockClear();
  fixture.componentInstance.onSubmit();
  await fixture.whenStable();
  return avancar.mock.calls.length > 0;
}

beforeEach(async () => {
  vi.clearAllMocks();
  Element.prototype.scrollIntoView = vi.fn();
  respostas = {};
  confirmarCadastroResponsavelLegal.mockReturnValue(
    of({
      data: { mensagem: 'Enviamos o código', emailResponsavelMascarado: 'be***z@exemplo.com' },
    }),
  );
  // The same object serves as the stream's value and as the snapshot, because the page reads the
  // record from the snapshot.
  const conta = { usuario };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: AvisoService, useValue: { mostrar } },
      {
        provide: AuthService,
        useValue: {
          currentUser: new BehaviorSubject(conta),
          currentUserValue: conta,
          confirmarCadastroResponsavelLegal,
          // The assignment is also the return value: the page subscribes to the very Subject that
          // the test finds under the code. Checking a code again replaces the entry, so the test
          // then answers the newest request.
          validarCodigoResponsavel: ({ codigoConfirmacaoInserido }: Record<string, string>) =>
            (respostas[codigoConfirmacaoInserido] = new Subject()),
        },
      },
    ],
  });
  fixture = TestBed.createComponent(ConfirmarCadastroResponsavelPage);
  await fixture.whenStable();
});

// No navigation runs in this test, so vemDeOutraPagina finds none and returns true. That is why
// creating the page is enough to send the code.
it('sends the code to the guardian when it opens', () => {
  expect(confirmarCadastroResponsavelLegal).toHaveBeenCalledExactlyOnceWith({
    nomeMenor: 'Rafaela Monteiro',
    cpfResponsavel: '307.519.624-06',
    nomeResponsavel: 'Beatriz Monteiro',
    emailResponsavel: 'beatriz@exemplo.com.br',
  });
  expect(mostrar).toHaveBeenCalledExactlyOnceWith('Enviamos o código', 6000);
  expect(tela()).toContain('be***z@exemplo.com');
});

it('goes on only with the very code that was accepted', async () => {
  await digitar('111111');
  // The check of 111111 has not been answered yet, and a code without an answer must not let the
  // page go on.
  expect(await continuar()).toBe(false);
  respostas['111111'].next({ hasNotifications: true, notifications: {} });
  await fixture.whenStable();
  expect(tela()).toContain('O código informado é inválido.');

  await digitar('123456');
  respostas['123456'].next({ data: true });
  expect(await continuar()).toBe(true);

  // The accepted code was 123456. Taking one digit away, or changing the last one, must each undo
  // the acceptance.
  await digitar('12345');
  expect(await continuar()).toBe(false);
  await digitar('123457');
  expect(await continuar()).toBe(false);
  // An answer that comes too late: the field holds another code.
  respostas['123456'].next({ data: true });
  expect(await continuar()).toBe(false);
});

it('checks the same code again after a failure', async () => {
  await digitar('123456');
  respostas['123456'].error(new Error('500'));
  await fixture.whenStable();
  expect(tela()).toContain('Por favor, tente novamente');

  // The first submission only checks the code again, which puts a new Subject in place of the
  // failed one. Once that one accepts the code, the second submission goes on.
  expect(await continuar()).toBe(false);
  respostas['123456'].next({ data: true });
  await fixture.whenStable();
  expect(tela()).not.toContain('Por favor, tente novamente');
  expect(await continuar()).toBe(true);
});
