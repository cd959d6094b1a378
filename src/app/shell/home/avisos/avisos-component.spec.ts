/*
 * Renders `AvisosComponent` and checks which cards it shows and where they lead.
 * `PendenciasService` and `SnackbarStore` are the real ones, while the services that they and the
 * component ask are fakes. Tests set `termo` and the mocks, call `abrir`, then tap cards with
 * `tocar` and read the page again.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GuiaMedicoDezevizV2Service } from '../../../guides/insurer/guia-medico-dezeviz-v2-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { HomeService } from '../home-service';
import { AvisosComponent } from './avisos-component';
import { ConvitesDaHomeService } from './convites-da-home-service';
import { JanelasDaHomeService } from './janelas-da-home-service';
import { NaoLidasService } from './nao-lidas-service';
import { PendenciasService } from './pendencias-service';
import { PopupNovidadeDaHomeService } from './popup-novidade-da-home-service';
import { SnackbarsDaHomeService } from './snackbars-da-home-service';
import { TourDaHomeService } from './tour-da-home-service';

describe('AvisosComponent', () => {
  const avancar = vi.fn();
  const presentModal = vi.fn();
  const abrirFolha = vi.fn();
  // The state of the terms that the fake service reports. It is read at the time of the call, so
  // set it before `abrir`.
  let termo: number;
  let fixture: ComponentFixture<AvisosComponent>;

  // Ties card '11' to family '7', which the test of the offers expects to find in the plan as
  // `codigoFamilia`.
  const segurados = of({ data: [{ segurado: { codigo: '11', codFamilia: '7' } }] });
  // Two offers give two cards, in this order. The names are in capitals to show that the card
  // writes them as names.
  const ofertas = of({
    data: [
      { permissionFrom: { document: '2', name: 'ANA LIMA' } },
      { permissionFrom: { document: '3', name: 'JOSÉ LIMA' } },
    ],
  });

  // Without arguments nothing fails and everything is pending: two offers and the request for a
  // rating.
  async function abrir(
    dados: { segurados?: Observable<unknown>; avaliar?: boolean; areas?: number[] } = {},
  ): Promise<void> {
    const sessao = sessaoDeTeste();
    sessao.entrar('1');
    // The areas must be set, because the component shows nothing before they are known. Area 1
    // stands for a health plan here; the tests use 2 for a member without one.
    const home = {
      areas: signal(dados.areas ?? [1]),
      atualizacoes: signal(0),
      plataforma: signal(1),
    };
    const configuracao = { apresentarAvaliacaoHome: dados.avaliar ?? true };
    // Only the first plan belongs to the insured person above. Both have the same contract, so the
    // card number is what tells them apart.
    const planos = ['11', '99'].map((numeroCarteirinha) => ({
      numeroCarteirinha,
      planoNome: 'Nacional',
      numContrato: '5',
      planoCodigo: '6',
    }));
    // The component provides its own services, which providers of the module can't replace.
    // `overrideComponent` therefore sets the whole list anew and keeps only `PendenciasService` as
    // it is. The fake for the snackbars has to say that it is ready, or the component would keep
    // waiting for it.
    TestBed.configureTestingModule({
      providers: [
        sessao.provider,
        {
          provide: AvaliacaoService,
          useValue: { getConfiguracaoAvaliacao: () => of({ data: configuracao }) },
        },
        { provide: FolhaService, useValue: { abrir: abrirFolha } },
        {
          provide: GestaoPermissoesService,
          useValue: {
            GetPermissoesRecebidasStatus: () => ofertas,
            GetTermoStatus: () => of({ data: { status: termo } }),
          },
        },
        {
          provide: GuiaMedicoDezevizV2Service,
          useValue: { obterPlanoCarteirinha: () => of({ data: planos }) },
        },
        { provide: HomeService, useValue: home },
        { provide: ModalService, useValue: { presentModal, tem: () => true } },
        { provide: NavegacaoService, useValue: { avancar } },
        {
          provide: SaudeSeguradoraService,
          useValue: { getDadosSegurados: () => dados.segurados ?? segurados },
        },
      ],
    }).overrideComponent(AvisosComponent, {
      set: {
        providers: [
          PendenciasService,
          { provide: ConvitesDaHomeService, useValue: {} },
          { provide: JanelasDaHomeService, useValue: {} },
          { provide: NaoLidasService, useValue: {} },
          {
            provide: PopupNovidadeDaHomeService,
            useValue: { obterPopupNovidade: () => Promise.resolve() },
          },
          { provide: SnackbarsDaHomeService, useValue: { pronto: signal(true) } },
          { provide: TourDaHomeService, useValue: {} },
        ],
      },
    });
    fixture = TestBed.createComponent(AvisosComponent);
    await passar();
  }

  // Lets chained loading finish: a timer runs after the promises that are already due, and what
  // they start may need another round.
  async function passar(): Promise<void> {
    for (let i = 0; i < 3; i++) {
      await fixture.whenStable();
      await new Promise((pronto) => setTimeout(pronto));
    }
  }

  // Each card as its title, a space and its colour. The space stays where a card has no colour.
  const cartoes = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('app-card-dezeviz')].map((um) => {
      const cor = um.querySelector('.is-warning') ? 'amarelo' : '';
      return `${um.querySelector('.titulo')!.textContent.trim()} ${cor}`;
    });
  // The index counts the cards on the page, from 0, whatever their kind.
  async function tocar(indice: number): Promise<void> {
    fixture.nativeElement.querySelectorAll('app-card-dezeviz .titulo')[indice].click();
    await passar();
  }

  // The mocks are shared by all tests, so calls from an earlier one would otherwise count in the
  // next.
  beforeEach(() => {
    vi.clearAllMocks();
    termo = 1;
  });

  it('shows what the family offers, and one request for a rating', async () => {
    await abrir();
    expect(cartoes()).toEqual([
      'Permissões recebidas amarelo',
      'Permissões recebidas amarelo',
      'Avalie o aplicativo amarelo',
    ]);
    expect(fixture.nativeElement.textContent).toContain('Ana Lima compartilhou permissões');
  });

  // Of the three cards, the two offers go when the family request fails or the member has no
  // health plan. The rating depends on neither and goes only when it is switched off.
  it.each<[string, Parameters<typeof abrir>[0], number]>([
    ['the family can not be asked about', { segurados: throwError(() => new Error('500')) }, 1],
    ['the member has no health plan', { areas: [2] }, 1],
    ['nothing is pending', { areas: [2], avaliar: false }, 0],
  ])('shows the rest when %s', async (_, dados, quantos) => {
    await abrir(dados);
    expect(cartoes()).toHaveLength(quantos);
  });

  // In state 1 the tap goes straight to the page; in state 0 the terms are presented first, with
  // the same data.
  it.each([
    [1, false],
    [0, true],
  ])('leads to what is offered, with the terms in state %s', async (estado, pergunta) => {
    termo = estado;
    presentModal.mockResolvedValue({
      onDidDismiss: () => Promise.resolve({ data: { cancelled: false } }),
    });
    await abrir();
    // Card 1 is the second offer, hence document '3' below.
    await tocar(1);
    const plano = { nome: 'Nacional', contrato: '5', codigo: '6', codigoFamilia: '7' };
    const dados = expect.objectContaining({ plano, document: '3' }) as object;
    if (pergunta) expect(presentModal).toHaveBeenCalledWith(dados, 'termo-permissoes');
    else {
      expect(avancar).toHaveBeenCalledWith('/produtos/gestao-permissoes/gerenciar', {
        state: dados,
      });
    }
  });

  // The first tap gets nothing back from the sheet, as when it is closed without an answer, so the
  // card stays. The second gets a result, and even an empty list of answers removes the card.
  it('asks for no second rating', async () => {
    await abrir({ areas: [2] });
    await tocar(0);
    expect(cartoes()).toHaveLength(1);
    abrirFolha.mockResolvedValue({ respostas: [] });
    await tocar(0);
    expect(cartoes()).toHaveLength(0);
  });

  // The notice and the rating make two places, hence two dots. After closing the notice one place
  // is left, and the counter shows no dots for a single one.
  it('puts the notices of the home first, until they are closed', async () => {
    await abrir({ areas: [2] });
    const store = TestBed.inject(SnackbarStore);
    store.addSnackbar(store.snackbars.pendenciaFinanceiraOdonto);
    await passar();
    const pontos = () => fixture.nativeElement.querySelectorAll('app-notification-counter button');
    expect(pontos()).toHaveLength(2);
    fixture.nativeElement.querySelector('[aria-label^="Fechar aviso"]').click();
    await passar();
    expect(pontos()).toHaveLength(0);
  });
});
