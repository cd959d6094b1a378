/*
 * Decides, once per instance, which invitations to queue, from the visit count, the tenant, the
 * member's areas and what storage remembers. The constructor starts the visit count and sets up
 * effects that each wait for their conditions and then act a single time. contarVisita fills
 * visitas and vezDoBemEstar, and so releases the wellness and consultant invitations. Every window
 * goes through JanelasDaHomeService, which shows them in turn; the functions handed to it finish
 * only when the window is dismissed.
 */
import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ehSeguradora, environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { ModalProps } from '#core/models/modal-props';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { SaudeSeguradoraDadosCadastraisService } from '../../../lines/health/saude-seguradora-dados-cadastrais-service';
import { HomeService } from '../home-service';
import { VEZES_BEM_ESTAR, botoesDoConvite, conviteAoBemEstar } from './convite';
import { JanelasDaHomeService } from './janelas-da-home-service';

/** From this day on, the home no longer announces the income statement for the tax return. */
const FIM_IRPF = Date.UTC(2025, 5, 1);
const COM_INFORME: number[] = [
  AreaInternaApp.SEGURO_SAUDE,
  AreaInternaApp.ODONTO,
  AreaInternaApp.PREVIDENCIA,
];

/** On their first visits, new members have enough to look at. */
const VISITAS_ANTES_DA_LISEL = 2;

/** Opens windows that invite members to features which they may not know yet. */
@Injectable()
export class ConvitesDaHomeService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly dadosCadastraisService = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly home = inject(HomeService);
  private readonly janelas = inject(JanelasDaHomeService);
  private readonly lgpdServiceBrantis = servicoAoUsar(() =>
    import('../../../auth/consent/lgpd-service-brantis').then((m) => m.LgpdServiceBrantis),
  );
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly plataformas = toSignal(inject(ConfigStore).select('plataformas'));

  /** How often the home was opened before this time. */
  private readonly visitas = signal<number | undefined>(undefined);
  /** Whether the wellness area is offered on this visit. */
  private readonly vezDoBemEstar = signal(false);

  constructor() {
    // Offline, nothing starts: no visit is counted and no effect is created, even if the
    // connection returns during the life of this instance.
    if (!this.home.online()) return;
    void this.contarVisita();
    // The effect runs again whenever a signal read by quando changes, until quando is true. It
    // destroys itself before fazer runs, so later changes can't open the same window twice. vigia
    // is already assigned by then, because an effect first runs after the constructor's code, not
    // inside the effect call.
    const umaVez = (quando: () => boolean | undefined, fazer: () => void) => {
      const vigia = effect(() => {
        if (!quando()) return;
        vigia.destroy();
        untracked(fazer);
      });
    };
    if (environment.tenant === 'dezeviz') void this.verificarRevisaoDadosCadastrais();
    umaVez(
      () => ehSeguradora() && Date.now() < FIM_IRPF && this.tem(...COM_INFORME),
      () => this.modalIRPF(),
    );
    umaVez(
      () =>
        this.vezDoBemEstar() &&
        this.home.configurada() &&
        this.home.valor('exibirModalBemEstar') === 'true' &&
        this.plataformas()?.some(({ tipo, ativo }) => ativo && tipo === TipoPlataforma.BemEstar),
      () => void this.exibirModalConhecerBemEstar().catch(console.warn),
    );
    // visitas stays undefined, and so counts as 0, until storage has been read, and for good when
    // contarVisita returns early. Members whose visits aren't counted are therefore never
    // introduced to the consultant.
    umaVez(
      () =>
        environment.tenant === 'odonto' &&
        (this.visitas() ?? 0) >= VISITAS_ANTES_DA_LISEL &&
        this.tem(AreaInternaApp.ODONTO),
      () => void this.verificarExibicaoModalConhecerLisel(),
    );
  }

  private async verificarRevisaoDadosCadastrais(): Promise<void> {
    if (!this.usuario || !this.modalService.tem('revisao-dados-cadastrais')) return;
    const dados = await dadosOuNada(
      this.dadosCadastraisService.getDadosEnriquecimento(this.usuario.cpf),
    );
    const dadosDesatualizados = dados?.filter(({ data }) => !data.confirmed);
    if (!dadosDesatualizados?.length) return;
    this.janelas.abrir(async () => {
      const modal = await this.modalService.presentModal(
        { dadosDesatualizados },
        'revisao-dados-cadastrais',
        false,
      );
      await modal.onDidDismiss();
    }, 'revisao-dados-cadastrais');
  }

  /**
   * False while the areas are still unknown, so the effects that call this wait for them; one
   * shared area is enough.
   */
  private tem(...areas: number[]): boolean {
    return !!this.home.areas()?.some((area) => areas.includes(area));
  }

  private modalIRPF(): void {
    const callback = () => this.navegacaoService.avancar('/produtos/relatorio-informe-valores');
    this.apresentar(
      {
        title: 'Seu Informe de Rendimentos está disponível!',
        description: 'Não deixe de fazer sua declaração do imposto de renda.',
        imagerUrl: 'assets/img/2020/home/icon-irpf.svg',
        actions: [
          { label: 'Acessar agora', type: 'callback', color: 'tertiary', expand: 'full', callback },
        ],
      },
      false,
    );
  }

  /**
   * The stored number is read before it is raised, so visitas means earlier visits: with 14
   * stored, 15 is written, visitas becomes 14 and VEZES_BEM_ESTAR matches. A missing value counts
   * as 0. Where ehSeguradora holds, the wellness turn never comes, though the visit is still
   * counted.
   */
  private async contarVisita(): Promise<void> {
    if (environment.rn_tembemestar !== 'true' || this.usuario?.isUsuarioMenor17) return;
    const antes = (await this.armazenamento.get<number>('jaExibiuModalConhecerBemEstar')) ?? 0;
    const jaAcessou = await this.armazenamento.get('jaAcessouBemEstar');
    void this.armazenamento.set('jaExibiuModalConhecerBemEstar', antes + 1);
    this.visitas.set(antes);
    this.vezDoBemEstar.set(!jaAcessou && !ehSeguradora() && VEZES_BEM_ESTAR.includes(antes));
  }

  /** Invites only members who have accepted the privacy policy. */
  private async exibirModalConhecerBemEstar(): Promise<void> {
    const lgpdServiceBrantis = await this.lgpdServiceBrantis();
    // The visit was counted before this check, so a turn missed for want of acceptance isn't given
    // back: after the third visit, the next turn is the fifteenth.
    if (!(await dadosOuNada(lgpdServiceBrantis.getPoliticaPrivacidade()))) return;
    this.apresentar(conviteAoBemEstar(() => this.navegacaoService.avancar('/zad-iziro/home')));
  }

  /** The virtual consultant for oral health introduces herself once, to members who haven't used her yet. */
  private async verificarExibicaoModalConhecerLisel(): Promise<void> {
    const conhece = await this.armazenamento.get('acessouAvaliacaoChatbot');
    const convidado = await this.armazenamento.get('convidadoConhecerLisel');
    // If another window is open or waiting, the introduction is skipped for this visit. Nothing is
    // stored then, so a later visit can try again.
    if (conhece || convidado || !(await this.janelas.estaLivre())) return;
    this.exibirModalConhecerLisel();
  }

  /**
   * convidadoConhecerLisel is stored when the window gets its turn, not when it is queued, so a
   * member who leaves before that can be invited later.
   */
  private exibirModalConhecerLisel(): void {
    const log = (evento: string) => this.eventLoggerService.log(evento);
    this.apresentar(
      {
        title: '<br />Olá, vamos conhecer a Lisel, sua consultora virtual de saúde bucal?',
        description:
          '<br /><span class="font-size-12">Responda algumas perguntas e descubra<br /> como está a saúde da sua boca!</span>',
        imagerUrl: 'assets/img/2020/home/Lisel_POSE_B_FLAT.png',
        actions: botoesDoConvite(
          () => {
            log('click_conhecer_lisel_SV');
            void this.navegacaoService.avancar('/produtos/avaliacao-saude-bucal');
          },
          () => log('click_rejeitar_conhecer_lisel_SV'),
        ),
      },
      true,
      'alert-column',
      () => void this.armazenamento.set('convidadoConhecerLisel', true),
    );
  }

  private apresentar(
    props: ModalProps,
    fechaComToqueFora = true,
    tipo: 'alert' | 'alert-column' = 'alert',
    aoAbrir?: () => void,
  ): void {
    // JanelasDaHomeService keeps the next window back until this promise settles, hence the wait
    // for onDidDismiss. tipo is passed twice: to load the window's code beforehand and to present
    // it.
    this.janelas.abrir(async () => {
      aoAbrir?.();
      const modal = await this.modalService.presentModal(props, tipo, fechaComToqueFora);
      await modal.onDidDismiss();
    }, tipo);
  }
}
