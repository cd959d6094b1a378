import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of, throwError } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { DispositivoService } from '#core/device/dispositivo-service';
import type { AvaliacaoApp, ConfiguracaoAvaliacaoApp } from '#core/models/avaliacao-app';
import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { AvaliacaoModalComponent } from './avaliacao-modal-component';

const dismiss = vi.fn();
const abrirLoja = vi.fn();
const postAvaliacao = vi.fn<(avaliacao: AvaliacaoApp) => unknown>();
const titulos: unknown[] = [];

const pergunta = { titulo: '', descricao: '', exibirLabels: false };
const configuracao = {
  id: 3,
  apresentarModalAvalicaoLoja: true,
  perguntas: [
    { ...pergunta, id: 1, tipo: 1, obrigatoria: true, principal: true },
    { ...pergunta, id: 2, tipo: 3, obrigatoria: false, principal: false },
  ],
} as ConfiguracaoAvaliacaoApp;

async function abrir(resposta?: number, naLoja = true): Promise<HTMLElement> {
  const presentModal = ({ title, actions }: ModalProps) => {
    titulos.push(title);
    if (naLoja) void actions?.[0].callback?.();
    return Promise.resolve({ onDidDismiss: () => Promise.resolve({}) });
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AvaliacaoService, useValue: { postAvaliacao } },
      {
        provide: DispositivoService,
        useValue: { informacao: () => Promise.resolve({ versaoSistemaOperacional: '16' }) },
      },
      { provide: IonModalToken, useValue: { dismiss } },
      {
        provide: LinkExternoService,
        useValue: { abrirNavegadorExternoSemAlertaSaida: abrirLoja },
      },
      { provide: ModalService, useValue: { presentModal } },
    ],
  });
  const fixture = TestBed.createComponent(AvaliacaoModalComponent);
  fixture.componentRef.setInput('configuracao', configuracao);
  fixture.componentRef.setInput('funcionalidade', 1);
  fixture.componentRef.setInput('respostaPerguntaPrincipal', resposta);
  await fixture.whenStable();
  const modal: HTMLElement = fixture.nativeElement;
  modal.querySelector<HTMLElement>('.ui-button')!.click();
  await fixture.whenStable();
  return modal;
}

beforeEach(() => {
  vi.resetAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();
  titulos.length = 0;
  postAvaliacao.mockReturnValue(of({ data: true }));
});

it.each([
  ['leads who likes the app to the store', 5, true, true],
  ['takes no for an answer there', 4, false, false],
  ['leaves the others alone', 3, true, false],
])('%s', async (_, nota, naLoja, avaliouLoja) => {
  await abrir(nota, naLoja);
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalledOnce());
  expect(postAvaliacao.mock.lastCall![0]).toMatchObject({
    idConfiguracaoAvaliacaoApp: 3,
    funcionalidadeApp: 1,
    avaliouLoja,
    versaoApp: null,
    respostas: [{ idPerguntaAvaliacaoApp: 1, resposta: nota }, { resposta: '' }],
  });
  const loja = 'https://play.google.com/store/apps/details?id=br.com.vestra.dezeviz';
  expect(abrirLoja.mock.calls).toEqual(avaliouLoja ? [[loja]] : []);
  expect(titulos).toHaveLength(1);
});

it('sends it again after a failure, without the way to the store', async () => {
  postAvaliacao.mockReturnValueOnce(throwError(() => new Error('500')));
  const modal = await abrir(5);
  await vi.waitFor(() => expect(modal.querySelector('[role="alert"]')).not.toBeNull());
  modal.querySelector<HTMLElement>('.ui-button')!.click();
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalledOnce());
  expect(postAvaliacao.mock.lastCall![0].avaliouLoja).toBe(true);
  expect(titulos).toHaveLength(1);
});

it('sends nothing while a required answer is missing', async () => {
  const modal = await abrir();
  expect(modal.textContent).toContain('*Por favor, dê uma nota.');
  expect(postAvaliacao).not.toHaveBeenCalled();
});
