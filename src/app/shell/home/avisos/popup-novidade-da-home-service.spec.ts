import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { NewsService } from '#core/cms/news-service';
import type { PopupNovidade } from '#core/cms/popup-novidade';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { JanelasDaHomeService } from './janelas-da-home-service';
import { PopupNovidadeDaHomeService } from './popup-novidade-da-home-service';

describe('PopupNovidadeDaHomeService', () => {
  const presentModal = vi.fn<(props: ModalProps, tipo: string) => unknown>();
  const visualizacaoPopupNovidade = vi.fn(() => of({}));
  const obterSecaoPorId = vi.fn(() => of({ nome: 'Guia', linkExterno: 'https://x' }));
  const abriu = vi.fn();

  async function abrir(popup: Partial<PopupNovidade>, crm?: string): Promise<void> {
    const sessao = sessaoDeTeste();
    sessao.entrar('1', { crm });
    TestBed.configureTestingModule({
      providers: [
        PopupNovidadeDaHomeService,
        sessao.provider,
        { provide: AreaSecaoAcoesService, useValue: { onAcaoSecao: abriu } },
        { provide: AreaSecaoService, useValue: { obterSecaoPorId } },
        { provide: JanelasDaHomeService, useValue: { abrir: (janela: () => void) => janela() } },
        { provide: LinkExternoService, useValue: { abrirNavegadorExterno: abriu } },
        { provide: ModalService, useValue: { presentModal } },
        { provide: NavegacaoService, useValue: { avancar: abriu } },
        {
          provide: NewsService,
          useValue: {
            getPopupNovidade: () => of({ data: { idPopup: 4, ...popup } }),
            visualizacaoPopupNovidade,
          },
        },
      ],
    });
    await TestBed.inject(PopupNovidadeDaHomeService).obterPopupNovidade();
    await Promise.resolve();
  }

  beforeEach(() => {
    vi.clearAllMocks();
    presentModal.mockResolvedValue({
      onDidDismiss: () => Promise.resolve({ data: { ignorarPopup: true } }),
    });
  });

  const paraTodos = { publicoBeneficiario: true };
  const ateDuas = { ...paraTodos, possuiLimiteVisualizacao: true, quantidadeLimiteVisualizacao: 2 };
  it.each<[string, Partial<PopupNovidade>, string | undefined, boolean]>([
    ['everybody', paraTodos, undefined, true],
    ['doctors', { publicoCooperado: true }, '123', true],
    ['doctors, to others', { publicoCooperado: true }, undefined, false],
    ['chosen members', { distribuicaoDiferenciada: true }, undefined, true],
    ['nobody', {}, '123', false],
    ['who has had enough of it', { ...paraTodos, ignorarPopup: true }, undefined, false],
    ['doctors, who can not refuse it', { publicoCooperado: true, ignorarPopup: true }, '1', true],
    ['who may see it once more', { ...ateDuas, quantidadeVisualizacaoAtual: 1 }, undefined, true],
    ['who has seen it often', { ...ateDuas, quantidadeVisualizacaoAtual: 2 }, undefined, false],
  ])('shows what is for %s', async (_, popup, crm, mostra) => {
    await abrir(popup, crm);
    expect(presentModal).toHaveBeenCalledTimes(mostra ? 1 : 0);
  });

  it('tells the back end how often it was seen, and whether that was enough', async () => {
    await abrir({ ...paraTodos, quantidadeVisualizacaoAtual: 3 });
    await vi.waitFor(() =>
      expect(visualizacaoPopupNovidade).toHaveBeenCalledWith({
        idPopup: 4,
        publicoBeneficiario: true,
        quantidadeVisualizacaoAtual: 4,
        ignorarPopup: true,
      }),
    );
  });

  it.each<[string, Partial<PopupNovidade>, unknown]>([
    ['a site', { linkExterno: true, linkBotaoAcao: 'https://x' }, 'https://x'],
    ['a page', { linkBotaoAcao: '/orbel/news' }, '/orbel/news'],
    [
      'a section',
      { paginaApp: 'Profissional > Guia', idAreaPlanoSaudeSecao: 9 },
      expect.objectContaining({
        nome: 'Guia',
        rotaOpcoes: {
          queryParams: expect.objectContaining({ titulo: 'Guia', url: 'https://x' }) as object,
        },
      }),
    ],
  ])('leads to %s', async (_, popup, destino) => {
    await abrir({ ...paraTodos, customBotaoAcao: true, textoBotaoAcao: 'Ver', ...popup });
    presentModal.mock.lastCall![0].actions![0].callback!();
    await vi.waitFor(() => expect(abriu).toHaveBeenCalledWith(destino));
    if (popup.idAreaPlanoSaudeSecao)
      expect(obterSecaoPorId).toHaveBeenCalledWith(9, AreaInternaApp.PROFISSIONAL);
  });
});
