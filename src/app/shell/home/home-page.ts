import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  type Type,
  computed,
  effect,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { defer, tap } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { LoaderService } from '#core/http/loader-service';
import { ramoDaAba, temPaginasDoRamo } from '#core/member/linhas-do-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { anotarUso, aoVoltarComNovidade } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { haVersaoNova } from '#core/overlays/versao-nova';
import { ConfigStore } from '#core/settings/config-store';
import { LugarDosCartoesComponent } from '#ui/display/cards/orbel-home-cartao-virtual/lugar-dos-cartoes-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { acoesDoCabecalho } from '#ui/display/headers/main-header/acoes-do-cabecalho';
import { MainHeaderComponent } from '#ui/display/headers/main-header/main-header-component';
import { AcessoRapidoHomeComponent } from './acesso-rapido/acesso-rapido-home-component';
import { AcessoRapidoHomeStore } from './acesso-rapido/acesso-rapido-home-store';
import { AjudaComponent } from './ajuda/ajuda-component';
import { AtendimentosComponent } from './atendimentos/atendimentos-component';
import { LugarDosAvisosComponent, alturaDosAvisos } from './avisos/lugar-dos-avisos-component';
import { blocoTardio } from './bloco-tardio';
import { BoasVindasComponent } from './boas-vindas/boas-vindas-component';
import { AvisoOfflineComponent } from './cartao-offline/aviso-offline-component';
import { ClubeVantagensComponent } from './clube-vantagens/clube-vantagens-component';
import { CotacaoComponent } from './cotacao/cotacao-component';
import { DestaquesComponent } from './destaques/destaques-component';
import { destinoDoLink } from './destino-do-link';
import { HomeService } from './home-service';
import { InicioDaHomeService } from './inicio-da-home-service';
import { ServicosOdontoComponent } from './servicos-odonto/servicos-odonto-component';

export type HomesDeLinha = Partial<Record<TipoPlataforma, () => Promise<Type<unknown>>>>;

/**
 * The code of the member's cards. If it has loaded before the home opens, the first rendering already shows the
 * cards.
 */
let cartoesLidos: Type<unknown> | undefined;
const lerCartoes = () =>
  import('./cartoes/cartoes-component').then((m) => (cartoesLidos = m.CartoesComponent));
// Only the insurers' homes show cards.
if (ehSeguradora()) lerCartoes().catch(console.warn);

/**
 * The home: a header with the tabs of the products. Below it are the blocks of the services, or the home of a
 * product line.
 *
 * Each block is a component in a folder of its own, and its tag stands at its place in the template. A block
 * loads its data itself, with `carregarBloco`. What the blocks share is in `HomeService`, which they inject.
 * Until a block knows what to show, it keeps its place with `app-carregando`. A block without content renders
 * nothing, and leaves no gap.
 */
@Component({
  selector: 'app-home',
  imports: [
    AcessoRapidoHomeComponent,
    AjudaComponent,
    AtendimentosComponent,
    AvisoOfflineComponent,
    BoasVindasComponent,
    ClubeVantagensComponent,
    CotacaoComponent,
    DestaquesComponent,
    EsperaComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LugarDosAvisosComponent,
    LugarDosCartoesComponent,
    MainHeaderComponent,
    NgComponentOutlet,
    ServicosOdontoComponent,
  ],
  templateUrl: './home-page.html',
  styleUrl: './home-page.scss',
  providers: [HomeService],
})
export class HomePage {
  private readonly avisoService = inject(AvisoService);
  private readonly configStore = inject(ConfigStore);
  private readonly loaderService = inject(LoaderService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly home = inject(HomeService);

  /** From the URL: the tab to show, and the feature that a link from outside names. */
  readonly idPlataforma = input<string | number>();
  readonly rota = input<string>();
  /**
   * From the route's data: the homes of the product lines. They are normal pages, but hide their own header
   * here.
   */
  readonly homesDeLinha = input<HomesDeLinha>();

  protected readonly seguradora = ehSeguradora();
  protected readonly isDezeviz = environment.tenant === 'dezeviz';
  protected readonly isOdonto = environment.tenant === 'odonto';
  protected readonly temLugarDosAvisos = alturaDosAvisos() > 0;
  /** If the welcome already greets the member, the header shows the tenant's name instead of a greeting. */
  private readonly boasVindas = viewChild(BoasVindasComponent);
  protected readonly titulo = computed(() =>
    this.boasVindas()?.aberta() && !this.naLinha() ? environment.nomeTenant : '',
  );
  private readonly configuracaoUsuario = toSignal(this.configStore.select('configuracaoUsuario'));
  protected readonly foto = computed(() => this.configuracaoUsuario()?.fotoPerfil);

  private readonly acoesDaPagina = acoesDoCabecalho(
    this.abrir('/orbel/notificacoes'),
    ...(ehSeguradora() ? [] : [this.abrir('/sac')]),
    this.abrir('/orbel/configuracao'),
  );
  protected readonly actions = computed(() => {
    const [notificacoes, ...outras] = this.acoesDaPagina;
    return [{ ...notificacoes, news: this.home.naoLidas() }, ...outras];
  });

  /** The tab shows the home of a product line. */
  protected readonly naLinha = computed(() => {
    const ramo = ramoDaAba[this.home.plataforma()];
    return !!ramo && temPaginasDoRamo(ramo);
  });
  protected readonly homeDaLinha = recurso({
    params: () => this.homesDeLinha()?.[this.home.plataforma()],
    stream: ({ params: carregar }) =>
      defer(carregar).pipe(tap({ error: (erro) => void this.renovarSePreciso(erro) })),
  });

  protected readonly avisos = blocoTardio(() =>
    import('./avisos/avisos-component').then((m) => m.AvisosComponent),
  );
  protected readonly cartoes = recurso<Type<unknown> | undefined, true | undefined>({
    defaultValue: cartoesLidos,
    params: () => this.seguradora || undefined,
    stream: () => defer(lerCartoes),
  });

  constructor() {
    const inicio = inject(InicioDaHomeService);
    inicio.iniciar();
    aoVoltarComNovidade(() => {
      inicio.atualizarNotificacoes();
      void this.home.atualizar();
    }, inject(AcessoRapidoHomeStore).falhou);
    this.carregarAreas();
    anotarUso(this.home.emUso);
    // The browser's forward button closes the page without `ionViewWillLeave`.
    inject(DestroyRef).onDestroy(() => this.loaderService.deixarLivre(this, false));
    effect(() => {
      const tipo = Number(this.idPlataforma());
      const destino = destinoDoLink(this.rota() ?? '');
      if (tipo || destino) void untracked(() => this.seguirLink(tipo as TipoPlataforma, destino));
    });
  }

  ionViewWillEnter(): void {
    this.loaderService.deixarLivre(this, true);
    void this.home.acompanhar();
  }

  ionViewWillLeave(): void {
    this.loaderService.deixarLivre(this, false);
    this.home.pausar();
  }

  protected platformChange(tipo: TipoPlataforma): void {
    this.home.plataforma.set(tipo);
  }

  /**
   * If the home of a product line is missing because of a new version of the app, loads that version. After any
   * other failure, the message in its place is enough.
   */
  private async renovarSePreciso(erro: unknown): Promise<void> {
    if (await haVersaoNova().catch(() => false)) await this.avisoService.naoAbriu(erro);
  }

  private async seguirLink(tipo: TipoPlataforma | 0, destino?: string): Promise<void> {
    if (tipo) this.platformChange(tipo);
    // Remove the parameters from the URL first, so that the same link works a second time.
    await this.navegacaoService.avancar('/orbel/home', { replaceUrl: true });
    if (destino) await this.navegacaoService.avancar(destino);
  }

  protected async pullToRefresh({ target }: Event): Promise<void> {
    await this.home.atualizar();
    await (target as HTMLIonRefresherElement).complete();
  }

  /**
   * Loads the member's products again when a cooperative's tabs arrive: they may show that the member has
   * insurance products too.
   */
  private carregarAreas(): void {
    const plataformas = toSignal(this.configStore.select('plataformas'));
    const deSeguros: TipoPlataforma[] = [TipoPlataforma.Odonto, TipoPlataforma.Vozodiz];
    const comSeguros = computed(
      () =>
        !ehSeguradora() &&
        !!plataformas()?.some(({ tipo, ativo }) => ativo && deSeguros.includes(tipo)),
    );
    effect(() => {
      comSeguros();
      void untracked(() => this.home.carregarAreas());
    });
  }

  private abrir(rota: string): () => Promise<boolean> {
    return () => this.navegacaoService.avancar(rota);
  }
}
