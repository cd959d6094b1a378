/*
 * Tests the page that collects the personal data of a new member, with its services replaced by
 * mocks that are shared by the tests. Each test calls `abrir` to choose the known user and the
 * tenant, fills in the form through `pagina`, and then looks at the mocks or at the text on the
 * screen. The tests cover where a minor or an adult is led, late or failed answers, which fields
 * are fixed, and the checks of the CPF and of the two e-mails. Subjects hold answers back wherever
 * their order matters.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, type Observable, Subject, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { faculdadevestra } from '../../../../../tenants/faculdadevestra';
import { odonto } from '../../../../../tenants/odonto';
import { singular } from '../../../../../tenants/singular';
import { DadosValidacaoPage } from './dados-validacao-page';

const avancar = vi.fn();
const presentModal = vi.fn();
const setUsuarioValues = vi.fn();
const buscarUsuario = vi.fn();
const chaveLigada = vi.fn<() => Observable<boolean>>();
/**
 * Replaced by each call of `abrir`; a test can emit on it later to imitate a change of the stored
 * user.
 */
let currentUser: BehaviorSubject<unknown>;
let fixture: ComponentFixture<DadosValidacaoPage>;
let pagina: DadosValidacaoPage;
/**
 * Joins runs of white space into one blank, so that line breaks in the template don't spoil a
 * comparison of text.
 */
const tela = () => fixture.nativeElement.textContent.replace(/\s+/g, ' ');

async function abrir(usuario: object | null, build = singular): Promise<void> {
  // Writes into the `environment` object that the page reads in `submit`. The change outlasts the
  // test, until the next `abrir` overwrites it.
  Object.assign(environment, build);
  // Null stays null, so the page finds no user; an object is wrapped as `{ usuario }`.
  currentUser = new BehaviorSubject<unknown>(usuario && { usuario });
  // Goes by the ending of the text, not by today's date: "05/03/1990" is of age and "05/03/2015"
  // is not, in whatever year the tests run.
  const idadeValida = (data: string) => data.endsWith('1990');
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: NavegacaoService, useValue: { avancar } },
      { provide: ModalService, useValue: { presentModal } },
      {
        provide: AuthService,
        useValue: { currentUser, setUsuarioValues, buscarUsuario, idadeValida },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          chaveLigada,
          getConfiguracaoAutenticacaoApp: () =>
            of({ data: { habilitarCadastroCRM: true, habilitarCadastroMatricula: false } }),
          // No settings are remembered, so the page depends on the answer above, which shows the
          // CRM field and not the matrícula.
          lerUltimaConfiguracaoAutenticacao: () => null,
        },
      },
    ],
  });
  fixture = TestBed.createComponent(DadosValidacaoPage);
  pagina = fixture.componentInstance;
  await fixture.whenStable();
}

/**
 * Valid in every required field, with the birth date of a minor. `crm` and `matricula` are
 * missing, so they keep their empty text.
 */
const preenchido = {
  cpf: '529.982.247-25',
  nome: 'Ana Lima',
  email: 'ana@exemplo.com.br',
  confirmaEmail: 'ana@exemplo.com.br',
  telefone: '(11) 98765-4321',
  dataNascimento: '05/03/2015',
  sexo: 'F',
};

beforeEach(() => {
  // This forgets the calls but not the return values, so the usual answer of the switch has to be
  // set again below.
  vi.clearAllMocks();
  chaveLigada.mockReturnValue(of(true));
});

// The columns are the tenant, the answer of the switch, the birth date and the route. A null route
// means that the window about the guardian is expected first.
it.each([
  ['a minor', singular, true, '05/03/2015', null],
  ['a minor at the college', faculdadevestra, true, '05/03/2015', null],
  ['an adult', singular, true, '05/03/1990', '/criar-senha'],
  ['a minor with a dental plan', odonto, true, '05/03/2015', '/criar-senha'],
  ['a minor where nobody checks', singular, false, '05/03/2015', '/criar-senha'],
])('leads %s on', async (_, build, ligada, dataNascimento, rota) => {
  chaveLigada.mockReturnValue(of(ligada));
  await abrir(null, build);
  pagina.form.patchValue({ ...preenchido, dataNascimento });
  pagina.onSubmit();
  await fixture.whenStable();

  if (rota) {
    expect(avancar).toHaveBeenCalledExactlyOnceWith(rota);
    expect(presentModal).not.toHaveBeenCalled();
  } else {
    // Nothing may be stored before the member has answered the window.
    expect(setUsuarioValues).not.toHaveBeenCalled();
    // The mock shows no window, so the test presses its button by calling the callback.
    presentModal.mock.calls[0][0].actions[0].callback();
    expect(avancar).toHaveBeenCalledExactlyOnceWith('/dados-responsavel');
  }
  // Holds on both ways: the data is stored exactly once, with the optional fields as empty text.
  expect(setUsuarioValues).toHaveBeenCalledExactlyOnceWith({
    ...preenchido,
    crm: '',
    matricula: '',
    dataNascimento,
  });
});

it('lets no minor go on while nobody knows whether a guardian is needed', async () => {
  // Fails only the first time. The second `onSubmit` gets the usual answer, true, and so reaches
  // the window.
  chaveLigada.mockReturnValueOnce(throwError(() => new Error('503')));
  await abrir(null);
  pagina.form.patchValue(preenchido);
  pagina.onSubmit();
  await fixture.whenStable();
  expect(avancar).not.toHaveBeenCalled();
  expect(tela()).toContain('Não foi possível continuar agora');

  pagina.onSubmit();
  await fixture.whenStable();
  expect(presentModal).toHaveBeenCalledOnce();
});

it('waits for the setting before a minor goes on without a guardian', async () => {
  const resposta = new Subject<boolean>();
  chaveLigada.mockReturnValue(resposta);
  await abrir(null);
  pagina.form.patchValue(preenchido);
  pagina.onSubmit();
  // Submitting again while the answer is pending must not open a second window.
  pagina.onSubmit();
  await Promise.resolve();
  expect(avancar).not.toHaveBeenCalled();

  resposta.next(true);
  resposta.complete();
  await fixture.whenStable();
  expect(presentModal).toHaveBeenCalledOnce();
});

it('leads nobody on who has left while the setting loads', async () => {
  const resposta = new Subject<boolean>();
  chaveLigada.mockReturnValue(resposta);
  await abrir(null);
  pagina.form.patchValue(preenchido);
  pagina.onSubmit();
  fixture.destroy();
  // False would lead a minor straight to the password page, so a subscription that outlived the
  // page would show up as a call of `avancar`.
  resposta.next(false);
  resposta.complete();
  // Lets pending promises settle first; without it the check could pass too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect(avancar).not.toHaveBeenCalled();
});

it('fixes what the member has told before, but not what is typed here', async () => {
  await abrir({ cpf: '52998224725', crm: '' });
  const fixos = () =>
    ['CPF', 'CRM'].filter((rotulo) =>
      [...fixture.nativeElement.querySelectorAll('.is-fixed')].some((campo: HTMLElement) =>
        campo.textContent?.includes(rotulo),
      ),
    );
  expect(fixos()).toEqual(['CPF']);

  pagina.form.patchValue({ crm: '104233' });
  // Sends back what the page itself holds. The CRM equals the one in the field, so it must stay
  // open to changes.
  currentUser.next({ usuario: pagina.form.getRawValue() });
  await fixture.whenStable();
  expect(fixos()).toEqual(['CPF']);

  // "555" differs from the "104233" in the field, so it was told elsewhere and gets fixed.
  currentUser.next({ usuario: { cpf: '52998224725', crm: '555' } });
  await fixture.whenStable();
  expect(fixos()).toEqual(['CPF', 'CRM']);
});

it('tells whose account exists already, by the latest answer for what the field holds', async () => {
  await abrir(null);
  // One subject for each request, so that the first can answer after the second.
  const respostas = [new Subject(), new Subject()];
  buscarUsuario.mockReturnValueOnce(respostas[0]).mockReturnValueOnce(respostas[1]);
  const sair = async (cpf: string) => {
    pagina.form.patchValue({ cpf });
    await fixture.whenStable();
    fixture.nativeElement
      .querySelector('[formcontrolname=cpf] input')
      .dispatchEvent(new FocusEvent('blur'));
  };
  const avisado = async () => {
    await fixture.whenStable();
    return tela().includes('Parece que já existe um usuário cadastrado com esse CPF');
  };

  await sair('529.982.247-25');
  respostas[0].next({ data: { primeiroAcesso: false, usuario: {} } });
  expect(await avisado()).toBe(true);
  await sair('623.094.817-69');
  respostas[1].next({ data: { primeiroAcesso: true } });
  expect(await avisado()).toBe(false);
  // A late answer about the first CPF, while the field holds the second: it must not bring the
  // warning back.
  respostas[0].next({ data: { primeiroAcesso: false, usuario: {} } });
  expect(await avisado()).toBe(false);

  // Too short to be a CPF, so no third request may be sent.
  await sair('123');
  expect(buscarUsuario).toHaveBeenCalledTimes(2);
});

it('keeps the two e-mails alike, whichever is changed', async () => {
  await abrir(null);
  const { email, confirmaEmail } = pagina.f;
  confirmaEmail.setValue('ana@exemplo.com');
  // Changes only the first field, yet the error has to appear on the second.
  email.setValue('ana@exemplo.com.br');
  expect(confirmaEmail.errors).toEqual({ templateValidator: 'E-mail não corresponde.' });
  email.setValue('ana@exemplo.com');
  expect(confirmaEmail.valid).toBe(true);
});
