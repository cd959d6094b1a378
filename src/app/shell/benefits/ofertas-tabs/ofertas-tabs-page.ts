import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { filter, firstValueFrom } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { EventLoggerService } from '#core/device/event-logger-service';
import { exigirLista, semSegurar } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { LoaderService } from '#core/http/loader-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { aoReabrir, estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { mostrarNaFila } from '#ui/controls/scroll/mostrar-na-fila';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { TabsComponent, semBarraDeAbas } from '#ui/display/tabs/tabs-component';
import { ExclusivoCooperadosComponent } from '../exclusivo-cooperados/exclusivo-cooperados-component';
import type { ConfiguracaoVantagemImagem, ConfiguracaoVantagemMenu } from '../oferta';
import { OfertaService } from '../oferta-service';
import { OfertaStore } from '../oferta-store';
import { OfertasClubeVantagensComponent } from '../ofertas-clube-vantagens/ofertas-clube-vantagens-component';
import { OfertasDescontosMedicamentosComponent } from '../ofertas-descontos-medicamentos/ofertas-descontos-medicamentos-component';
import { ParceirosComponent } from '../parceiros/parceiros-component';
import { ProgramasComponent } from '../programas/programas-component';
import { TipoOferta } from '../tipo-oferta';

/** The benefits: a picture, a row of tabs, and the content of the chosen tab. */
@Component({
  selector: 'ofertas-tabs',
  imports: [
    CarregandoComponent,
    EventLoggerClickDirective,
    ExclusivoCooperadosComponent,
    GenericHeaderComponent,
    IonContent,
    OfertasClubeVantagensComponent,
    OfertasDescontosMedicamentosComponent,
    ParceirosComponent,
    ProgramasComponent,
    SumirSeFalharDirective,
  ],
  templateUrl: './ofertas-tabs-page.html',
  styleUrl: './ofertas-tabs-page.scss',
})
export class OfertasTabsPage {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly falhasAContar = inject(FalhasAContar);
  private readonly loaderService = inject(LoaderService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly ofertaService = inject(OfertaService);
  private readonly ofertaStore = inject(OfertaStore);
  private readonly router = inject(Router);
  protected readonly exibirVoltar = semBarraDeAbas();
  private readonly aVista = estaAVista();
  private readonly foraDasAbas = !inject(TabsComponent, { optional: true });
  private readonly dezeviz = environment.tenant === 'dezeviz';

  /** The tab to show, from the URL. */
  readonly tab = input<string>();

  private readonly fila = viewChild<ElementRef<HTMLElement>>('fila');
  private readonly clube = viewChild<OfertasClubeVantagensComponent>('clube');
  /**
   * Inside the main tabs, their page already loads the member's areas. Elsewhere this page has to load them.
   */
  private readonly areas = areasDoMembro(() => this.foraDasAbas);
  private readonly areasConhecidas = toObservable(this.areas);

  /** Whether the member can sign up a relative for a programme. */
  protected readonly temFamilia = toSignal(
    inject(SelecaoBeneficiarioStoreService).select('permitirTroca'),
  );

  /** The tab on screen; "home" until one is chosen. */
  protected readonly page = signal(this.dezeviz ? 'parceiros' : 'programas');
  protected readonly carregouProgramasCooperado = signal(false);
  /**
   * Stays false if the member leaves the page before everything has loaded: the club opens by itself, and would
   * cover the page where the member is then.
   */
  protected readonly pronta = linkedSignal<boolean, boolean>({
    source: computed(() => this.carregouProgramasCooperado() && this.aVista()),
    computation: (agora, antes) => agora || !!antes?.value,
  });
  protected readonly configuracaoImagem = signal<ConfiguracaoVantagemImagem | null>(null);
  private readonly configuracaoMenu = signal(new Map<TipoOferta, ConfiguracaoVantagemMenu>());
  private readonly existeProgramasCooperado = signal(false);
  private readonly chaves = signal(new Map<string, string>());
  private primeiraVez = true;

  private readonly isProfessonal = computed(
    () => !!this.areas()?.includes(AreaInternaApp.PROFISSIONAL),
  );
  protected readonly itens = computed(() =>
    [
      {
        ...item('exclusivocooperados', 'user-md', 'Exclusivo para Cooperados'),
        exibir: !this.dezeviz && this.isProfessonal() && this.existeProgramasCooperado(),
      },
      {
        ...item('programas', 'thumbs-up', this.titulo(TipoOferta.Programa, 'Programas')),
        // Insurers have no programmes, whatever the setting says.
        exibir: this.estaLigada('programas') && !(this.dezeviz && this.chaves().size),
      },
      {
        ...item('parceiros', 'ticket-alt', this.titulo(TipoOferta.Parceiro, 'Parceiros')),
        exibir: this.estaLigada('parceiros'),
      },
      {
        ...item('clube', 'gift-card', this.titulo(TipoOferta.ClubeVantagem, 'Clube de Vantagens')),
        exibir: this.estaLigada('clubeVantagens'),
        evento: 'click_clube_vantagens_SV',
      },
      {
        ...item(
          'descontos',
          'capsules',
          this.titulo(TipoOferta.DescontoMedicamento, 'Desconto em Medicamentos'),
        ),
        exibir: this.estaLigada('descontoMedicamentos'),
      },
    ].filter(({ exibir }) => exibir),
  );
  protected readonly heroi = this.dezeviz
    ? 'assets/img/ofertas/mulher-sorrindo-fundo-azul-black.png'
    : 'assets/img/ofertas/ofertas.png';
  protected readonly voltar: HeaderAction = {
    icon: 'fal fa-times',
    label: '',
    fn: () => this.navegacaoService.voltarPara('/orbel/home'),
  };

  constructor() {
    const eventLoggerService = inject(EventLoggerService);
    eventLoggerService.logPageView('ofertas');
    if (this.dezeviz) eventLoggerService.logScreenView('vantagens_inicio_programas');

    this.abrirParametro();
    void this.carregar();
    aoReabrir(() => {
      this.abrirParametro();
      // A link has opened this page again, not the back button: show the tab that its URL names.
      if (this.router.lastSuccessfulNavigation()?.extras.info) this.abrirTab();
      this.setarTabsExclussivoCooperados();
    });
    afterRenderEffect(() => {
      this.page();
      this.itens();
      mostrarNaFila(this.fila()?.nativeElement.querySelector('[aria-current]'));
    });
  }

  protected abrir(pagina: string): void {
    void this.navegacaoService.avancar(`/ofertas/${pagina}`);
  }

  /** Chooses the tab only after everything has loaded that decides which tabs there are. */
  private async carregar(): Promise<void> {
    await Promise.all([this.lerConfiguracoes(), this.lerChaves(), this.verificarProgramas()]);
    this.abrirTab();
    this.setarTabsExclussivoCooperados();
    this.carregouProgramasCooperado.set(true);
  }

  private async lerConfiguracoes(): Promise<void> {
    await this.ofertaStore.obterConfiguracoes();
    const { configuracaoVantagemImagem, configuracoesVantagemMenu } =
      this.ofertaStore.getSnapshot();
    this.configuracaoImagem.set(configuracaoVantagemImagem);
    this.configuracaoMenu.set(new Map(configuracoesVantagemMenu.map((menu) => [menu.tipo, menu])));
  }

  private async lerChaves(): Promise<void> {
    try {
      const { data } = await firstValueFrom(
        semSegurar(this.configuracaoService.obterConfiguracaoApp()),
      );
      this.chaves.set(new Map(data?.map(({ chave, valor }) => [chave, valor])));
    } catch (error) {
      console.warn('Abas das vantagens não configuradas:', error);
    }
  }

  private async verificarProgramas(): Promise<void> {
    try {
      const programas = exigirLista(
        await firstValueFrom(semSegurar(this.ofertaService.getOfertasPrograma())),
      );
      if (!programas.some(({ exclusivoCooperado }) => exclusivoCooperado)) return;
    } catch (error) {
      // There may be programmes for doctors: show their tab, which loads them again and reports a failure.
      this.falhasAContar.assumir(motivoDaFalha(error));
      console.warn('Programas não carregados:', error);
    }
    this.existeProgramasCooperado.set(true);
    // The tab for doctors comes first, and only cooperatives have doctors: wait until the member's areas are
    // known. If the member's plans take too long to load, the tab appears later.
    if (!ehSeguradora()) {
      const areas = this.areasConhecidas.pipe(filter(Boolean));
      await firstValueFrom(semSegurar(areas)).catch(() => undefined);
    }
  }

  /** Shows the tab that `OfertasParametroGuard` has read from the URL. */
  private abrirParametro(): void {
    const { parametro } = this.loaderService;
    if (parametro) this.page.set(String(parametro));
    this.loaderService.parametro = null;
  }

  private abrirTab(): void {
    const tab = this.tab();
    if (!tab) return;
    this.page.set(tab);
    if (tab !== 'clube' || !this.dezeviz) return;
    // When the tab opens for the first time, the club opens by itself.
    if (!this.primeiraVez) this.openRedeParceriasClube();
    this.primeiraVez = false;
  }

  private openRedeParceriasClube(): void {
    this.clube()?.openRedeParcerias();
  }

  private setarTabsExclussivoCooperados(): void {
    if (this.existeProgramasCooperado() && this.isProfessonal()) {
      this.page.set('exclusivocooperados');
    } else if (!this.page() || this.page() === 'home') {
      const [primeiro] = this.itens();
      if (primeiro) this.page.set(primeiro.nome);
    }
  }

  /** A setting that is missing in the answer counts as switched on. */
  private estaLigada(chave: string): boolean {
    return (this.chaves().get(chave) ?? 'true') === 'true';
  }

  private titulo(tipo: TipoOferta, padrao: string): string {
    return this.configuracaoMenu().get(tipo)?.titulo || padrao;
  }
}

interface Item {
  nome: string;
  icone: string;
  label: string;
  evento?: string;
}

function item(nome: string, icone: string, label: string): Item {
  return { nome, icone: `fal fa-${icone}`, label };
}
