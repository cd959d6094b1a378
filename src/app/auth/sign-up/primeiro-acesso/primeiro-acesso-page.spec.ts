/*
 * Submits a CPF on the first page of a sign-up and checks where each kind of answer leads.
 * `enviar` sets up the tenant and the stubs, renders the page, submits and returns its text. Tests
 * must set `chaves` and `habilitarRecuperacaoSenha` before calling it, since the page reads the
 * settings when it starts. The outcome shows in the navigation, in the window or in the page's own
 * text.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { faculdadevestra } from '../../../../../tenants/faculdadevestra';
import { odonto } from '../../../../../tenants/odonto';
import { singular } from '../../../../../tenants/singular';
import { PrivacidadeService } from '../../consent/privacidade-service';
import { PrimeiroAcessoPage } from './primeiro-acesso-page';

/**
 * Shared by the whole file, so `beforeEach` has to reset them; otherwise `lastCall` could come
 * from an earlier case.
 */
const firstAccess = vi.fn();
const setReenviarCadastro = vi.fn();
const avancar = vi.fn();
const presentModal = vi.fn();
/** Null: the settings can't be read. */
let chaves: { chave: string; valor: string }[] | null;
let habilitarRecuperacaoSenha: boolean;
let fixture: ComponentFixture<PrimeiroAcessoPage>;

async function enviar(tenant: object, data: object): Promise<string> {
  // Must precede the creation of the page, whose field initialisers read the environment.
  Object.assign(environment, tenant);
  firstAccess.mockReturnValue(of({ data }));
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      {
        provide: AuthService,
        useValue: {
          currentUser: of(null),
          setUsuarioValues: vi.fn(),
          setReenviarCadastro,
          firstAccess,
        },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          // `chaves` is read at the moment of the call. Null makes the request fail and so
          // exercises the page's defaults.
          obterConfiguracaoApp: () =>
            chaves ? of({ data: chaves }) : throwError(() => new Error('500')),
          getConfiguracaoAutenticacaoApp: () => of({ data: { habilitarRecuperacaoSenha } }),
        },
      },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { avancar } },
      {
        provide: PrivacidadeService,
        useValue: { buscarPoliticaPrivacidade: () => of({ exibirNoCadastroRapido: false }) },
      },
    ],
  });
  fixture = TestBed.createComponent(PrimeiroAcessoPage);
  await fixture.whenStable();
  fixture.componentInstance.form.setValue({ cpf: '529.982.247-25' });
  fixture.componentInstance.onSubmit();
  // Submitting returns before the answer has been dealt with. This timer lets the pending promises
  // run before the page is read.
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).textContent ?? '';
}

beforeEach(() => {
  vi.resetAllMocks();
  // The reset above also removes prepared answers, so the window's answer is prepared anew for
  // each test.
  presentModal.mockResolvedValue({ dismiss: vi.fn() });
  chaves = [];
  habilitarRecuperacaoSenha = true;
});

/**
 * Closes the sign-up to people who aren't beneficiaries yet.
 */
const semPotenciais = { chave: 'habilitarCadastroPotencialCliente', valor: 'false' };
const conhecido = { cpf: '52998224725' };

// The last column is either the route or a piece of the window's text. The college case expects
// the invitation despite `semPotenciais`, because the page tests `rn_login` before that setting.
it.each([
  ['anybody new', singular, [], { primeiroAcesso: true }, '/dados-validacao'],
  [
    'a beneficiary',
    singular,
    [semPotenciais],
    { primeiroAcesso: true, usuario: conhecido },
    '/dados-validacao',
  ],
  [
    'a stranger, where only beneficiaries may',
    singular,
    [semPotenciais],
    { primeiroAcesso: true },
    'Agradecemos',
  ],
  [
    'anybody new at the college',
    faculdadevestra,
    [semPotenciais],
    { primeiroAcesso: true },
    'Você precisa',
  ],
  ['anybody new of the dental app', odonto, [], { primeiroAcesso: true }, 'Você precisa'],
  [
    'a pending sign-up',
    singular,
    [],
    { aguardandoConfirmacao: true, usuario: conhecido },
    '/insere-codigo',
  ],
])('leads %s on', async (_, tenant, configuracao, data, destino) => {
  chaves = configuracao;
  await enviar(tenant, data);

  const { title = '', description = '' } = (presentModal.mock.lastCall?.[0] ?? {}) as ModalProps;
  // A route wins if there was any navigation; otherwise the window's title and description are
  // compared. A case that wrongly navigates therefore fails with the route it took.
  expect(avancar.mock.lastCall?.[0] ?? `${title}${String(description)}`).toContain(destino);
  // Only a pending sign-up may ask for the registration to be sent again.
  expect(setReenviarCadastro).toHaveBeenCalledTimes(destino === '/insere-codigo' ? 1 : 0);
});

it.each([
  [true, 'redefina sua senha'],
  [false, singular.mensagemRecuperacaoSenhaOFFPrimeiroAcesso],
])('tells who has an account so; recovery is open: %s', async (aberta, texto) => {
  // Reading the settings fails on purpose below, and the page reports that by a warning, which is
  // silenced here.
  vi.spyOn(console, 'warn').mockReturnValue();
  chaves = null;
  habilitarRecuperacaoSenha = aberta;
  const pagina = await enviar(singular, { primeiroAcesso: false, usuario: conhecido });

  expect(pagina).toContain(texto);
  // Checks both directions: the hint about a new password must also be absent when recovery is
  // closed.
  expect(pagina.includes('redefina sua senha')).toBe(aberta);
});
