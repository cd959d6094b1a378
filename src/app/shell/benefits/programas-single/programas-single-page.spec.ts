import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { dezeviz } from '../../../../../tenants/dezeviz';
import { singular } from '../../../../../tenants/singular';
import { ExclusivoCooperadosPage } from '../exclusivo-cooperados-single/exclusivo-cooperados-page';
import { OfertaService } from '../oferta-service';
import { ProgramasSinglePage } from './programas-single-page';

const abrirNavegadorInterno = vi.fn();
const logSelectContent = vi.fn();
const enviar = vi.fn<() => Observable<unknown>>();
const showModalError = vi.fn();
/** What the member fills in; undefined if the window is closed. */
let formulario: { email: string } | undefined;
const presentModal = vi.fn<(props: ModalProps) => Promise<unknown>>(async () => ({
  onDidDismiss: async () => ({ data: formulario }),
}));

beforeEach(() => {
  vi.clearAllMocks();
  formulario = { email: 'ana@x.com' };
});

async function abrir(pagina: Type<unknown>, html: string) {
  const sessao = sessaoDeTeste();
  sessao.entrar('1', { email: 'ana@casa.com' });
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: NavegacaoService, useValue: {} },
      { provide: LinkExternoService, useValue: { abrirNavegadorInterno } },
      { provide: EventLoggerService, useValue: { logPresentOffer: vi.fn(), logSelectContent } },
      { provide: ModalService, useValue: { presentModal, showModalError } },
      {
        provide: OfertaService,
        useValue: {
          getDataView: () => ({ id: 1, titulo: 'Viver Bem', descricao: html }),
          pushEnviarSolicitacaoCadastroPrograma: enviar,
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(pagina);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

const botao = (tipo: string) =>
  `<a id="inscricao_button" data-tipo="${tipo}" data-url="https://b"><b>Quero</b></a>`;

it('opens links and buttons of the description beside the app', async () => {
  const links = '<a href="https://um">1</a><a href="https://dois"><i>2</i></a>';
  const tela = await abrir(ExclusivoCooperadosPage, links + botao('link'));
  for (const alvo of tela.querySelectorAll('app-descricao-da-oferta :is(a[href], i, b)')) {
    if (alvo.children.length) continue;
    const ficou = !alvo.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
    expect(ficou).toBe(true);
  }
  expect(abrirNavegadorInterno.mock.calls.flat()).toEqual([
    'https://um',
    'https://dois',
    'https://b',
  ]);
  expect(logSelectContent.mock.calls).toEqual([
    ['Ofertas_Parceiros_Parceiro', 'https://um'],
    ['Ofertas_Parceiros_Parceiro', 'https://dois'],
  ]);
});

it('lets the keyboard press the button', async () => {
  const tela = await abrir(ProgramasSinglePage, botao('link'));
  const alvo = tela.querySelector<HTMLElement>('#inscricao_button')!;
  expect([alvo.role, alvo.tabIndex]).toEqual(['button', 0]);
  alvo.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  expect(abrirNavegadorInterno).toHaveBeenCalledExactlyOnceWith('https://b');
});

const perdidos = 'Podemos ter perdido seus dados devido à instabilidade na internet';
const recusa = { data: null, mensagem: 'Vagas esgotadas', hasNotifications: true };

it.each<[string, typeof singular, Observable<unknown>, string | undefined, string | undefined]>([
  ['confirms', singular, of({ data: 'Até logo' }), 'Até logo', undefined],
  [
    'takes the message for want of data',
    singular,
    of({ data: '', mensagem: 'Ok' }),
    'Ok',
    undefined,
  ],
  ['doubts an empty answer', singular, of({ data: null }), undefined, perdidos],
  ['leaves a refusal to the general window', singular, of(recusa), undefined, undefined],
  ['tells a refusal itself where there is none', dezeviz, of(recusa), undefined, 'Vagas esgotadas'],
  [
    'takes no refusal for a yes that has its words in the data',
    singular,
    of({ data: 'Já inscrito', hasNotifications: true }),
    undefined,
    'Já inscrito',
  ],
  ['tells a failure there too', dezeviz, throwError(() => new Error('0')), undefined, perdidos],
])('%s after the sign-up', async (_, tenant, resposta, sucesso, erro) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  Object.assign(environment, tenant);
  enviar.mockReturnValue(resposta);
  const tela = await abrir(ProgramasSinglePage, botao('email'));
  tela.querySelector('b')!.click();
  tela.querySelector('b')!.click();
  await vi.waitFor(() => expect(enviar).toHaveBeenCalledOnce());
  await new Promise((resolve) => setTimeout(resolve));

  const [[pergunta], [resultado] = []] = presentModal.mock.calls;
  expect(pergunta.inputs?.[0].value).toBe('ana@casa.com');
  expect(resultado?.description).toBe(sucesso);
  expect(showModalError.mock.calls[0]?.[0]).toBe(erro);
});

it('sends nothing for who closes the form', async () => {
  formulario = undefined;
  const tela = await abrir(ProgramasSinglePage, botao('email'));
  tela.querySelector('b')!.click();
  await new Promise((resolve) => setTimeout(resolve));
  expect(presentModal).toHaveBeenCalledOnce();
  expect(enviar).not.toHaveBeenCalled();
});
