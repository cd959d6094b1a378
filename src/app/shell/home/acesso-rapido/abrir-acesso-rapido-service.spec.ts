import { TestBed } from '@angular/core/testing';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { ModalProps } from '#core/models/modal-props';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { ModalService } from '#core/overlays/modal-service';
import { singular } from '../../../../../tenants/singular';
import { ExtratoProducaoMedicaService } from '../../../professional/extrato-producao-medica-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { AbrirAcessoRapidoService } from './abrir-acesso-rapido-service';
import type { AcessoRapido } from './acesso-rapido';
import { AcessoRapidoHomeStore } from './acesso-rapido-home-store';

describe('AbrirAcessoRapidoService', () => {
  const onAcaoSecao = vi.fn<(secao: Secao) => void>();
  const log = vi.fn();
  const emitir = vi.fn();
  const acessoProntoAtendimento = vi.fn();
  const presentModal = vi.fn<(props: ModalProps) => void>();
  const obterStatusSecao = vi.fn();
  const store = {
    selecionados: [] as AcessoRapido[],
    getSnapshot: () => store,
    setState: (parte: object) => Object.assign(store, parte),
    saveInStorage: vi.fn(),
  };
  const secoes = [
    { id: 1, nome: 'MENU', idsItensMenu: [2, 99] },
    { id: 2, nome: 'Site', habilitarSubLinkExterno: true },
  ];

  function abrir(acesso: Partial<AcessoRapido>, soEmPdf = false): Promise<void> {
    TestBed.configureTestingModule({
      providers: [
        { provide: AreaSecaoAcoesService, useValue: { onAcaoSecao } },
        {
          provide: AreaSecaoService,
          useValue: { obterSecoes: () => Promise.resolve({ data: secoes }), obterStatusSecao },
        },
        { provide: EventLoggerService, useValue: { log } },
        { provide: ModalService, useValue: { presentModal } },
        {
          provide: ExtratoProducaoMedicaService,
          useValue: {
            soEmPdf: () => Promise.resolve(soEmPdf),
            escolherPeriodoEApresentar: emitir,
          },
        },
        {
          provide: SaudeSeguradoraAtendimentoRemotoService,
          useValue: { acessoProntoAtendimento },
        },
        { provide: AcessoRapidoHomeStore, useValue: store },
      ],
    });
    return TestBed.inject(AbrirAcessoRapidoService).abrir({
      idAcessoRapido: 1,
      nome: 'X',
      ordem: 0,
      ...acesso,
    });
  }

  beforeEach(() => {
    vi.clearAllMocks();
    obterStatusSecao.mockResolvedValue({ data: { status: true } });
  });

  it('opens a shortcut as a section that knows its name and the way back', async () => {
    await abrir({ nome: 'Guia  Médico', rota: '["/guia"]', abriEmWebView: true });
    expect(log).toHaveBeenCalledWith('click_acesso_rapido_guia__médico');
    const [{ tipo, rotaOpcoes }] = onAcaoSecao.mock.lastCall!;
    expect(tipo).toBe(TipoAcaoSecao.Funcionalidade);
    expect(rotaOpcoes?.queryParams).toMatchObject({
      titulo: 'Guia  Médico',
      defaultHref: '/orbel/home',
      abrirEmWebView: true,
    });
    expect(obterStatusSecao).not.toHaveBeenCalled();
  });

  it.each<[string, Partial<AcessoRapido>, Partial<Secao>]>([
    ['a menu', { tipo: TipoAcaoSecao.Menu, idSecao: 1, nome: 'Outro' }, { idsItensMenu: [2] }],
    ['a link', { tipo: TipoAcaoSecao.Link, nome: 'site' }, { habilitarSubLinkExterno: true }],
  ])("knows of %s what the cooperative's sections say now", async (_, acesso, esperado) => {
    Object.assign(environment, singular);
    await abrir(acesso);
    expect(onAcaoSecao.mock.lastCall![0]).toMatchObject(esperado);
  });

  it.each<[string, Partial<AcessoRapido>, boolean, () => unknown]>([
    ['the statement, where it is a PDF', { idFuncionalidade: 12 }, true, () => emitir],
    ['the statement, where it is a page', { idFuncionalidade: 12 }, false, () => onAcaoSecao],
    ['emergency care', { idFuncionalidade: 105 }, false, () => acessoProntoAtendimento],
    ['the same by its id', { idAcessoRapido: 5975 }, false, () => acessoProntoAtendimento],
    [
      'the same by its name',
      { nome: 'Pronto Atendimento 24h' },
      false,
      () => acessoProntoAtendimento,
    ],
  ])('knows the own way to %s', async (_, acesso, soEmPdf, chamado) => {
    await abrir(acesso, soEmPdf);
    const feitos = [emitir, onAcaoSecao, acessoProntoAtendimento].filter((fn) => fn.mock.calls[0]);
    expect(feitos).toEqual([chamado()]);
  });

  it('says when a section is not available, and takes the shortcut away if asked', async () => {
    Object.assign(environment, singular);
    const fora = { idAcessoRapido: 5, nome: 'Fora', ordem: 0, idSecao: 2 };
    store.selecionados = [fora, { ...fora, idAcessoRapido: 6 }];
    obterStatusSecao.mockResolvedValue({ data: { status: false, mensagem: 'Volta amanhã.' } });
    await abrir(fora);
    const [{ description, actions }] = presentModal.mock.lastCall!;
    expect(description).toBe('Volta amanhã.');
    expect(onAcaoSecao).not.toHaveBeenCalled();

    actions!.find(({ label }) => label === 'Retirar do acesso rápido')!.callback!();
    expect(store.selecionados.map(({ idAcessoRapido }) => idAcessoRapido)).toEqual([6]);
    expect(store.saveInStorage).toHaveBeenCalledOnce();
  });

  it.each([
    ['fails', () => Promise.reject(new Error('500'))],
    ['takes too long', () => new Promise(() => undefined)],
  ])('opens a shortcut also when the question for its state %s', async (_, resposta) => {
    vi.useFakeTimers();
    Object.assign(environment, singular);
    vi.spyOn(console, 'warn').mockReturnValueOnce();
    obterStatusSecao.mockImplementation(resposta);
    void abrir({ idSecao: 2 });
    await vi.advanceTimersByTimeAsync(2000);
    expect(onAcaoSecao).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });
});
