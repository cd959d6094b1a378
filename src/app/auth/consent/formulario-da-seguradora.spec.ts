/*
 * Runs one scenario over the modal, the sign-up page and the settings page that share
 * `FormularioDaSeguradora`. Each row names the component, the write method, the expected body and
 * a check of how the screen ends. The scenario submits an incomplete form, then a complete one
 * that the server refuses, and then the same one again with success. The steps build on each
 * other, so their order matters.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AceitarTermoLgpdCadastroPage } from './aceitar-termo-lgpd-cadastro/aceitar-termo-lgpd-cadastro-page';
import { AceitarTermoLgpdConfiguracaoPage } from './aceitar-termo-lgpd-configuracao/aceitar-termo-lgpd-configuracao-page';
import { ConsentimentoLgpdModalComponent } from './consentimento-lgpd-modal/consentimento-lgpd-modal-component';
import type { FormularioDaSeguradora } from './formulario-da-seguradora';
import { LgpdServiceDezeviz } from './lgpd-service-dezeviz';

/**
 * A function, so that each call gives a fresh record and no answers carry over to another row. The
 * first purpose is already answered; the two with `null` still need a choice.
 */
const termo = () => ({
  id: 3,
  versao: '2.1',
  termoAssinado: false,
  segmentos: [],
  finalidadesTratamento: [
    { titulo: 'Ofertas', texto: 'E-mail', status: true },
    { titulo: 'Ofertas', texto: 'Parceiros', status: null },
    { titulo: 'Saúde', texto: 'Prevenção', status: null },
  ],
});
/**
 * Without an argument the spread adds nothing and the body has no `id`, as for a first signature.
 * `gravado(3)` keeps the `id`, as for an update.
 */
const gravado = (id?: number) => ({
  ...(id && { id }),
  versao: '2.1',
  termoAssinado: true,
  segmentos: [],
  finalidadesTratamento: [
    { id: 'finalidade0', titulo: 'Ofertas', texto: 'E-mail', status: true },
    { id: 'finalidade1', titulo: 'Ofertas', texto: 'Parceiros', status: false },
    { id: 'finalidade2', titulo: 'Saúde', texto: 'Prevenção', status: false },
  ],
});

const lgpd = {
  getTermoConsentimento: vi.fn(() => of({ data: termo() })),
  postTermoConsentimento: vi.fn(),
  putTermoConsentimento: vi.fn(),
};
const navegacao = { abrirComoRaiz: vi.fn(), voltarPara: vi.fn() };
const dismiss = vi.fn();

it.each<[Type<FormularioDaSeguradora>, 'post' | 'put', object, () => void]>([
  [
    ConsentimentoLgpdModalComponent,
    'post',
    gravado(),
    () => expect(dismiss).toHaveBeenCalledOnce(),
  ],
  [
    AceitarTermoLgpdCadastroPage,
    'post',
    gravado(),
    () => expect(navegacao.abrirComoRaiz).toHaveBeenCalledExactlyOnceWith('/insere-senha-pronto'),
  ],
  [
    AceitarTermoLgpdConfiguracaoPage,
    'put',
    gravado(3),
    () => expect(navegacao.voltarPara).toHaveBeenCalledExactlyOnceWith('/orbel/privacidade'),
  ],
])('%o sends the whole record once all is answered', async (pagina, metodo, corpo, conferir) => {
  vi.clearAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();
  const gravar = lgpd[`${metodo}TermoConsentimento`];
  // A refusal that arrives as a normal response: `data` is null and the message says why. It stays
  // in force until the mock is changed below.
  gravar.mockReturnValue(of({ data: null, hasNotifications: true, mensagem: 'Tente depois.' }));
  const sessao = sessaoDeTeste();
  const { useValue } = sessao.provider;
  // The pages wait for this promise before they load the term, so it has to be resolved for the
  // questions to appear.
  Object.defineProperty(useValue, 'currentUserPromisse', { value: Promise.resolve(null) });
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: AvisoService, useValue: { confirmar: vi.fn() } },
      { provide: FolhaService, useValue: {} },
      { provide: IonModalToken, useValue: { dismiss } },
      { provide: LgpdServiceDezeviz, useValue: lgpd },
      { provide: ModalService, useValue: {} },
      { provide: NavegacaoService, useValue: navegacao },
    ],
  });
  const fixture = TestBed.createComponent(pagina);
  const tela = fixture.nativeElement as HTMLElement;
  // Only the modal takes the record as an input. It must be set before the first rendering,
  // because the input is required.
  if (pagina === ConsentimentoLgpdModalComponent) {
    fixture.componentRef.setInput('termoConsentimento', termo());
  }
  const pronta = async () => {
    await fixture.whenStable();
    fixture.detectChanges();
  };
  const enviar = () => {
    fixture.componentInstance.onSubmit();
    return pronta();
  };
  await pronta();

  // A title that several purposes share is shown once.
  const titulos = [...tela.querySelectorAll('input-finalidade-tratamento .ui-row-title')];
  // The second purpose repeats the title before it, so its title element is empty.
  expect(titulos.map(({ textContent }) => textContent)).toEqual(['Ofertas', '', 'Saúde']);

  // Two purposes are unanswered and the box isn't ticked, so the submit shows the error and writes
  // nothing.
  await enviar();
  expect(gravar).not.toHaveBeenCalled();
  expect(tela.textContent).toContain('Escolha “Não” ou “Sim”');

  tela.querySelector<HTMLInputElement>('li-estou-ciente input')?.click();
  // Each question has two inputs, “Não” before “Sim”. Indexes 2 and 4 are therefore “Não” for the
  // second and third questions, while the first keeps its stored “Sim”.
  const opcoes = tela.querySelectorAll<HTMLInputElement>('botoes-sim-nao input');
  opcoes[2].click();
  opcoes[4].click();
  await enviar();
  expect(tela.textContent).toContain('Tente depois.');

  // After the refusal the answers are still in the form, so sending again needs no new input.
  gravar.mockReturnValue(of({ data: true }));
  await enviar();
  // Going through JSON drops keys that are undefined, such as the `id` that `criar` blanks. The
  // last call is the accepted one.
  expect(JSON.parse(JSON.stringify(gravar.mock.lastCall![0]))).toEqual(corpo);
  // The exit is expected exactly once in total, which also proves that the refused attempt didn't
  // leave the screen.
  conferir();
});
