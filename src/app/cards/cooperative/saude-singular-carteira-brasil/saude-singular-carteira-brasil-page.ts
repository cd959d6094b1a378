/*
 * Shows the selected person's card and, on a second tab, the care token. The card number is the
 * root of the state: a new number reloads the card and its configuration and puts the tab, the
 * card's side and the token back to their start. The configuration also tells whether the card is
 * refused, and the request for the card waits for that answer. The token tab goes through the
 * location permission before a token appears. If the offline menu has opened the page, only the
 * stored copy is read, without configuration or token.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  resource,
  signal,
  untracked,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, defer, first, map, switchMap, throwError } from 'rxjs';

import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { copiaENovo } from '#core/http/copia-e-novo';
import { exigirDados } from '#core/http/dados-da-resposta';
import { deixarLivreDurante } from '#core/http/loader-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { estaAVista } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { situacaoParada } from '#ui/display/cards/paciente/paciente';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CartaoVestraService } from '../../cartao-vestra-service';
import type { DadosCartaoVestra } from '../../dados-cartao-vestra';
import { CartaoACaminhoComponent } from '../../shared/cartao-a-caminho-component';
import { copiarNumero } from '../../shared/copiar-numero';
import { protegerTela } from '../../shared/proteger-tela';
import { VirarCartaoComponent } from '../../shared/virar-cartao/virar-cartao-component';
import { ConfiguracaoDoCartaoService } from '../configuracao-do-cartao-service';
import { FrenteCartaoComponent } from '../frente-cartao/frente-cartao-component';
import { GerarTokenComponent } from '../gerar-token/gerar-token-component';
import { LocalizacaoDoTokenService } from '../localizacao-do-token-service';
import { VersoCartaoComponent } from '../verso-cartao/verso-cartao-component';

/** The card of the selected beneficiary in the national layout, and its care token. */
@Component({
  selector: 'produtos-saude-singular-carteira-brasil',
  imports: [
    CartaoACaminhoComponent,
    CustomSegmentComponent,
    FalhaComponent,
    FrenteCartaoComponent,
    GenericHeaderComponent,
    GerarTokenComponent,
    IonContent,
    IonFooter,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    VersoCartaoComponent,
    VirarCartaoComponent,
  ],
  templateUrl: './saude-singular-carteira-brasil-page.html',
  styleUrl: '../../shared/pagina-do-cartao.scss',
  host: { line: 'plano' },
})
export class SaudeSingularCarteiraBrasilPage {
  private readonly cartaoVestraService = inject(CartaoVestraService);
  private readonly configuracaoService = inject(ConfiguracaoDoCartaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly localizacaoService = inject(LocalizacaoDoTokenService);
  private readonly rede = inject(NetworkAvaliableService);

  readonly numeroCarteira = input.required<string>();
  /**
   * "S" if the menu of the offline mode has opened the page. It then shows only the card stored on the phone.
   */
  readonly isNavigationModoOffline = input<string>();

  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  /**
   * The person picked in the store wins over the number in the page's input, which serves as long
   * as there is no selection.
   */
  protected readonly carteira = computed(
    () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira ?? this.numeroCarteira(),
  );
  protected readonly situacao = computed(() =>
    situacaoParada(this.selecao()?.beneficiarioSelecionado, this.selecao()?.planoSelecionado),
  );
  protected readonly abertaOffline = computed(() => this.isNavigationModoOffline() === 'S');
  private readonly conexao = toSignal(this.rede.getBehavior());
  /**
   * `conexao` makes this recompute when the network service emits. It is undefined before the
   * first value, which doesn't count as offline: `checarSeOnline` then decides alone.
   */
  protected readonly online = computed(
    () => this.conexao() !== false && this.rede.checarSeOnline(),
  );

  protected readonly cartao = recurso({
    params: this.carteira,
    stream: ({ params }) => this.recuperarDadosCartao(params),
  });
  /**
   * Idle while its params are undefined, so the phone's storage is only asked about the card after
   * loading it has failed.
   */
  private readonly venceu = resource({
    params: () => (this.cartao.status() === 'error' ? this.carteira() : undefined),
    loader: ({ params }) => this.cartaoVestraService.jaFoiGuardado(params),
  });
  /**
   * Until `venceu` has answered, its value is undefined and the text for a card that was never
   * stored is shown.
   */
  protected readonly falha = computed(() => {
    if (!this.abertaOffline() && this.online())
      return 'Não foi possível carregar o cartão no momento';
    return this.venceu.value()
      ? 'O prazo do cartão guardado neste aparelho terminou. Conecte-se à internet por um momento para renová-lo.'
      : 'Este cartão ainda não está guardado neste aparelho. Abra-o uma vez com internet.';
  });
  private readonly secao = resource({
    params: () => (this.abertaOffline() ? undefined : this.carteira()),
    loader: ({ params }) => this.configuracaoService.daCarteira(params),
  });
  /**
   * Only null means refused. The value is undefined while the configuration loads, and also when
   * the offline menu has opened the page, since `secao` then makes no request.
   */
  protected readonly negado = computed(() => this.secao.value() === null);
  /** Whether the selected card may be shown. The back end is asked for the card only once this is known. */
  private readonly permissao = toObservable(
    computed(() => ({
      carteira: this.carteira(),
      sabida: this.secao.status() === 'resolved',
      negado: this.negado(),
    })),
  );
  protected readonly configuracao = computed(
    () => this.secao.value() ?? this.configuracaoService.guardada(),
  );

  protected readonly segmentOptions = [
    { value: 'cartao', label: 'Meu Cartão' },
    { value: 'token', label: 'QRCode/Token' },
  ];
  /** Without network there is no new token, but the one on the screen is valid until it expires. */
  protected readonly usaToken = computed(
    () =>
      !!this.configuracao().habilitarToken &&
      !this.abertaOffline() &&
      (this.online() || this.exibirToken()),
  );
  /** When another person is selected, their card begins on its front, without a token. */
  protected readonly tab = linkedSignal<unknown, unknown>({
    source: this.carteira,
    computation: () => 'cartao',
  });
  protected readonly showVerso = linkedSignal({ source: this.carteira, computation: () => false });
  /**
   * Set at the end of `tabChange`, so choosing the token tab doesn't yet show a token while the
   * permission is being settled.
   */
  protected readonly exibirToken = linkedSignal({
    source: this.carteira,
    computation: () => false,
  });
  protected readonly noToken = computed(
    () => this.usaToken() && this.tab() === 'token' && this.exibirToken(),
  );
  protected readonly permiteLocalizacao = signal(false);

  protected readonly copiarCodigoCartao = copiarNumero();
  private readonly naTela = protegerTela(() => !!this.configuracao().habilitarCapturaDeTela);

  constructor() {
    this.eventLoggerService.log('cartao_virtual');
    deixarLivreDurante(estaAVista());

    const bloquearComponentService = inject(BloquearComponentService);
    // `untracked` keeps signals read while the modal opens from becoming dependencies, which could
    // open it again.
    effect(() => {
      if (this.negado()) untracked(() => void bloquearComponentService.openModalError());
    });

    const modalService = inject(ModalService);
    // This gives a string, so the effect below runs again only when the text itself changes, not
    // on every change of network or configuration.
    const mensagemOffline = computed(() => {
      const { habilitarModoOffline, habilitarMensagemCartaoOffline, mensagemCartaoOffline } =
        this.configuracao();
      const semRede = this.abertaOffline() || (habilitarModoOffline && !this.online());
      return (semRede && habilitarMensagemCartaoOffline && mensagemCartaoOffline) || '';
    });
    effect(() => {
      // `noToken` is read untracked: a message held back for the token doesn't pop up later just
      // because the member leaves that tab.
      const description = mensagemOffline();
      // Don't cover the token: a receptionist may be reading it.
      if (!description || untracked(this.noToken)) return;
      const actions = [{ label: 'Continuar', type: 'dismiss' as const }];
      untracked(() => void modalService.presentModal({ title: 'Atenção', description, actions }));
    });
  }

  /**
   * Ionic can keep a page alive beneath the one opened over it, so the flag follows the view hooks
   * and not the life of the component.
   */
  ionViewWillEnter(): void {
    this.naTela.set(true);
  }

  ionViewWillLeave(): void {
    this.naTela.set(false);
  }

  /**
   * The tab changes at once, but the token waits for the location. If `permitida` says no and
   * `gerarTokenGeo` is set, the token comes without a location. If it isn't set, the member is
   * asked, and a refusal leads back to the card.
   */
  protected async tabChange(tab: unknown): Promise<void> {
    this.tab.set(tab);
    if (tab !== 'token') return;
    const carteira = this.carteira();
    if (await this.localizacaoService.permitida()) this.permiteLocalizacao.set(true);
    if (!this.configuracao().gerarTokenGeo && !this.permiteLocalizacao()) {
      this.permiteLocalizacao.set(await this.localizacaoService.pedir(this.configuracao()));
      if (!this.permiteLocalizacao()) this.tab.set('cartao');
    }
    // The member may have changed the tab or the person during the awaits. The tab alone isn't
    // enough: the token tab may have been chosen again for another card, and that call must settle
    // its own case.
    if (this.tab() !== 'token' || carteira !== this.carteira()) return;
    this.eventLoggerService.log('cartao_virtual_gerar_token');
    this.exibirToken.set(true);
  }

  /**
   * From the offline menu, the stored copy is the only source and a missing one is an error.
   * Otherwise `copiaENovo` gets ways to read and delete the copy, and a request that waits for the
   * permission. The card number is compared because `toObservable` emits from an effect: just
   * after a change of person, its latest value can still belong to the previous card.
   */
  private recuperarDadosCartao(carteira: string): Observable<DadosCartaoVestra> {
    const servico = this.cartaoVestraService;
    const copia = async () => (await servico.recuperarDadosDoCache(carteira))?.data;
    if (this.abertaOffline()) return defer(copia).pipe(map(exigirCartao));
    const novo = servico.recuperarDadosDoCartaoSomenteDaApi(carteira, '', '', false, false).pipe(
      map((resposta) => {
        // Only an answer with a beneficiary's name replaces the stored copy, so an empty one can't
        // overwrite a usable card. The write isn't awaited and doesn't delay the screen.
        if (resposta.data?.nomeBeneficiario) void servico.setarCache(carteira, resposta);
        return exigirDados(resposta);
      }),
    );
    return copiaENovo(
      { ler: copia, apagar: () => servico.esquecerCopia(carteira) },
      this.permissao.pipe(
        first((permissao) => permissao.sabida && permissao.carteira === carteira),
        switchMap(({ negado }) => (negado ? throwError(() => new Error('Cartão negado')) : novo)),
      ),
    );
  }
}

/**
 * Turns a missing copy into an error, so that `cartao` gets the status "error", which in turn
 * starts `venceu` and decides the text of `falha`.
 */
function exigirCartao(cartao: DadosCartaoVestra | null | undefined): DadosCartaoVestra {
  if (!cartao) throw new Error('Não há cartão para mostrar');
  return cartao;
}
