/*
 * Tests a sign-up in two steps by filling the form and clicking the buttons in the footer, then
 * reading the text on the page. The session is a BehaviorSubject that the page's own saves write
 * to, so what it stores comes back to it as the current user. The clock is fixed, because the
 * messages about the date of birth depend on today.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, of } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { DadosValidacaoDezevizPage } from './dados-validacao-dezeviz-page';

const abrirComoRaiz = vi.fn();
const presentModal = vi.fn();
const register = vi.fn();
let fixture: ComponentFixture<DadosValidacaoDezevizPage>;
let pagina: DadosValidacaoDezevizPage;
/**
 * Runs of blanks become one, so that line breaks in the templates don't matter to the expected
 * texts.
 */
const tela = () => fixture.nativeElement.textContent.replace(/\s+/g, ' ');

/**
 * Finds the button by a part of its label, and only in the footer. If there is none, the click
 * throws and the test fails there.
 */
async function tocar(nome: string): Promise<void> {
  const botoes: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('ion-footer button')];
  botoes.find((botao) => botao.textContent.includes(nome))!.click();
  await fixture.whenStable();
}

beforeEach(async () => {
  vi.clearAllMocks();
  // Months count from zero, so this is 20 May 2026, 23:30 local time. In a time zone behind UTC,
  // such as UTC-3, it is already 21 May in UTC, so a check that used the UTC date would be caught.
  // Only Date is faked: real timers keep running, and waiting for the page still works.
  vi.useFakeTimers({ now: new Date(2026, 4, 20, 23, 30), toFake: ['Date'] });
  Element.prototype.scrollIntoView = vi.fn();
  const currentUser = new BehaviorSubject<object>({ usuario: { cpf: '62309481769' } });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      { provide: ModalService, useValue: { presentModal } },
      { provide: LinkExternoService, useValue: {} },
      {
        provide: AuthService,
        useValue: {
          currentUser,
          register,
          setReenviarCadastro: vi.fn(),
          // Replaces the whole value, as a session would after a save, and tells the page's
          // subscriptions at once.
          setUsuarioValues: (usuario: object) => currentUser.next({ usuario }),
        },
      },
    ],
  });
  fixture = TestBed.createComponent(DadosValidacaoDezevizPage);
  pagina = fixture.componentInstance;
  await fixture.whenStable();
});

afterEach(() => vi.useRealTimers());

it('takes dates of birth that cannot be, but says so', async () => {
  pagina.form.patchValue({ nome: 'Sandra', sexo: 'N' });
  // Today, tomorrow, yesterday and today again: the third date shows that the message goes away,
  // and the last brings it back, so that the step after the loop is taken with a warning on the
  // page.
  for (const [data, aviso] of [
    ['20/05/2026', 'A data que você inseriu é a data de hoje'],
    ['21/05/2026', 'A data que você inseriu é posterior à data de hoje'],
    ['19/05/2026', null],
    ['20/05/2026', 'A data que você inseriu é a data de hoje'],
  ]) {
    pagina.form.patchValue({ dataNascimento: data });
    await fixture.whenStable();
    expect(/A data que você inseriu é (posterior à|a) data de hoje/.exec(tela())?.[0]).toBe(
      aviso ?? undefined,
    );
  }
  await tocar('Próximo');
  expect(tela()).toContain('Passo 2 de 2');
});

describe('the second step', () => {
  // Walks through the obstacles on the way: an empty first step doesn't go on, and the second one
  // sends nothing until the declaration is ticked. Each test below then starts with a complete
  // form, one click away from sending.
  beforeEach(async () => {
    await tocar('Próximo');
    expect(tela()).toContain('Passo 1 de 2');
    pagina.form.patchValue({ nome: 'Sandra', dataNascimento: '25/02/1971', sexo: 'F' });
    await tocar('Próximo');
    pagina.form.patchValue({ telefone: '(11) 98765-4321', email: 'san dra@exemplo.com ' });
    await tocar('Criar conta');
    expect(tela()).toContain('Você precisa declarar conhecimento da Política');
    expect(register).not.toHaveBeenCalled();
    pagina.form.patchValue({ termo: true });
  });

  it('sends the sign-up, without the blanks in the e-mail', async () => {
    register.mockReturnValue(of({ data: {} }));
    await tocar('Criar conta');
    // Comparing the JSON texts also checks the order of the keys, which comparing the objects
    // would not. The e-mail was typed with a blank inside and one at the end, and both must be
    // gone.
    expect(JSON.stringify(register.mock.calls[0][0])).toBe(
      JSON.stringify({
        cpf: '62309481769',
        nome: 'Sandra',
        email: 'sandra@exemplo.com',
        telefone: '(11) 98765-4321',
        dataNascimento: '25/02/1971',
        sexo: 'F',
        termo: true,
      }),
    );
    expect(abrirComoRaiz).toHaveBeenCalledExactlyOnceWith('/insere-codigo');
  });

  // The refusals name a field typed in this step, the CPF that came from the session, and a name
  // that the test fills nowhere. In each case the text must appear and the page must stay.
  it.each([
    ['email', 'E-mail em uso.'],
    ['cpf', 'Já existe uma conta com este CPF.'],
    ['outro', 'Cadastro indisponível.'],
  ])('shows a refusal that names "%s"', async (campo, texto) => {
    const notifications = { [campo]: texto };
    register.mockReturnValue(of({ data: null, hasNotifications: true, notifications }));
    await tocar('Criar conta');
    expect(tela()).toContain(texto);
    expect(abrirComoRaiz).not.toHaveBeenCalled();
  });
});
