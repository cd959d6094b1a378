import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, type Observable, of, throwError } from 'rxjs';

import { DdiService } from '#core/cms/ddi-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { TentarOutraFormaDezevizPage } from './tentar-outra-forma-dezeviz-page';

const EMAILS = 'Você tem acesso a um dos e-mails abaixo?';
const TELEFONES = 'Você tem acesso a um dos telefones abaixo?';
const NENHUM = 'Infelizmente não conseguimos te ajudar por este canal';

const avancar = vi.fn();
const validarEmailTelefoneCadastrado = vi.fn();
let fixture: ComponentFixture<TentarOutraFormaDezevizPage>;
const pagina = () => fixture.nativeElement as HTMLElement;
const titulo = () => pagina().querySelector('h1')!.textContent.trim();

/**
 * Takes an Observable instead of plain data, so that a test can also make the request for the
 * contacts fail.
 */
async function abrir(contatos: Observable<object>): Promise<void> {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: { avancar } },
      {
        provide: DdiService,
        useValue: { getDdi: () => of({ data: [{ ddi: '55', pais: 'Brasil' }] }) },
      },
      {
        provide: AuthService,
        useValue: {
          currentUser: new BehaviorSubject({ usuario: { cpf: '52998224725' } }),
          buscarListaEmailTelefoneCadastro: () => contatos,
          validarEmailTelefoneCadastrado,
        },
      },
    ],
  });
  fixture = TestBed.createComponent(TentarOutraFormaDezevizPage);
  // Set before the first wait, so the CPF is there when the page first renders.
  fixture.componentRef.setInput('valueCPF', '52998224725');
  await fixture.whenStable();
}

async function tocar(nome: string): Promise<void> {
  // Looks in the footer only, where the buttons of the current screen are. A part of the label is
  // enough.
  const botoes = [...pagina().querySelectorAll<HTMLElement>('ion-footer button')];
  botoes.find((botao) => botao.textContent.includes(nome))!.click();
  await fixture.whenStable();
}

async function digitar(campo: string, texto: string): Promise<void> {
  const input = pagina().querySelector<HTMLInputElement>(`[formcontrolname=${campo}] input`)!;
  input.value = texto;
  // Reports the text as a paste, since it arrives whole and not key by key.
  input.dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
  await fixture.whenStable();
}

beforeEach(() => {
  vi.clearAllMocks();
  // Code 00 means that the back end has accepted the contact. Tests that need a refusal override
  // it for one call.
  validarEmailTelefoneCadastrado.mockReturnValue(of({ codigo: '00' }));
});

// The last two columns are the titles of the first screen and of the one after 'Não reconheço'. A
// null or absent list counts as empty. After a failed request both kinds are still asked for, as
// nothing is known about either.
it.each([
  ['both', of({ email: ['a**@b.c'], phones: ['(11) 9****'] }), EMAILS, TELEFONES],
  ['e-mails only', of({ email: ['a**@b.c'], phones: null }), EMAILS, NENHUM],
  ['phones only', of({ phones: ['(11) 9****'] }), TELEFONES, NENHUM],
  ['none', of({}), NENHUM, null],
  ['an unknown number', throwError(() => new Error('500')), EMAILS, TELEFONES],
])('leads a member with %s on record', async (_, contatos, primeira, segunda) => {
  await abrir(contatos);
  expect(titulo()).toBe(primeira);
  // The final screen has no button to press.
  if (!segunda) return;
  await tocar('Não reconheço');
  expect(titulo()).toBe(segunda);
});

it('sends the code to the e-mail that the member knows', async () => {
  await abrir(of({ email: ['a**@b.c'] }));
  await tocar('Sim, reconheço');
  // Holds for one call only: the first address is refused with 01, and the second gets the usual
  // 00.
  validarEmailTelefoneCadastrado.mockReturnValueOnce(of({ codigo: '01' }));
  await digitar('confirmEmail', 'outro@b.c');
  await tocar('Próximo');
  // A refused contact marks the field and keeps the member on the screen.
  expect(pagina().querySelector('[aria-invalid=true]')).not.toBeNull();
  expect(avancar).not.toHaveBeenCalled();

  await digitar('confirmEmail', 'ana@b.c');
  // Typing again must remove the error at once, before anything is sent.
  expect(pagina().querySelector('[aria-invalid=true]')).toBeNull();
  await tocar('Próximo');
  expect(validarEmailTelefoneCadastrado).toHaveBeenLastCalledWith(
    '52998224725',
    'ana@b.c',
    'email',
  );
  // Called exactly once, so the refused attempt hasn't navigated either.
  expect(avancar).toHaveBeenCalledExactlyOnceWith('/insere-senhatemp-dezeviz/email', {
    queryParams: { value: 'ana@b.c' },
  });
});

it('asks for a whole phone number before it sends anything', async () => {
  await abrir(of({ phones: ['(11) 9****'] }));
  await tocar('Sim, reconheço');
  await tocar('Próximo');
  expect(pagina().textContent).toContain('Digite o telefone.');
  // Ten digits, one short of a mobile number with its area code, so the page refuses it without
  // asking the back end.
  await digitar('confirmPhone', '1133334444');
  await tocar('Próximo');
  expect(pagina().textContent).toContain('Digite o número completo, com o DDD.');
  expect(validarEmailTelefoneCadastrado).not.toHaveBeenCalled();

  // The eleven digits are sent with the country code in front, as +5511987654321.
  await digitar('confirmPhone', '11987654321');
  await tocar('Próximo');
  expect(validarEmailTelefoneCadastrado).toHaveBeenCalledExactlyOnceWith(
    '52998224725',
    '+5511987654321',
    'phone',
  );
  // The phone travels in the navigation state, as the whole object reported by the field, while
  // the e-mail goes as a query parameter.
  expect(avancar).toHaveBeenCalledExactlyOnceWith('/insere-senhatemp-dezeviz/sms', {
    state: { valueNewEmailPhone: expect.objectContaining({ formattedPhone: '+5511987654321' }) },
  });
});
