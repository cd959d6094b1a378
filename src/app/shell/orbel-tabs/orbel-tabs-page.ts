import { Component, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { ehSeguradora, ehSingular } from '#core/config/environment';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import { TabsComponent } from '#ui/display/tabs/tabs-component';
import { ItemTabsComponent } from '#ui/display/widgets/item-tabs/item-tabs-component';
import { BackdropDirective } from '#ui/overlays/backdrop/backdrop-directive';
import { PrimeiroAcessoComponent } from './primeiro-acesso/primeiro-acesso-component';

const CHAVE = 'abasDoMenu';

interface AbaDoMenu {
  rota: string;
  label: string;
  icone: string;
  evento: string;
}

/** The frame of the main tabs, which stays while the member moves between them. */
@Component({
  selector: 'orbel-tabs',
  imports: [
    BackdropDirective,
    EventLoggerClickDirective,
    IonTabBar,
    IonTabButton,
    ItemTabsComponent,
    PrimeiroAcessoComponent,
    TabsComponent,
  ],
  templateUrl: './orbel-tabs-page.html',
})
export class OrbelTabsPage {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly cooperado = ehSingular() && !!inject(AuthService).currentUserValue?.usuario.crm;

  private readonly configuracoes = recurso({
    stream: () => this.configuracaoService.obterConfiguracaoApp(),
  });
  private readonly chaves = computed(() => {
    const lidas = valorDe(this.configuracoes)?.data;
    return lidas && new Map(lidas.map(({ chave, valor }) => [chave, valor]));
  });

  /** The tab on screen. Buttons that appear after the tab has opened need it too. */
  protected readonly aberta = signal('home');
  private readonly areas = areasDoMembro(() => this.aberta() !== 'home');

  /** Insurers may hide the tab bar: theirs appears only after the settings have loaded. */
  protected readonly exibirNavbar = computed(() => {
    const chaves = this.chaves();
    return chaves ? (chaves.get('exibirNavbar') ?? 'true') === 'true' : !ehSeguradora();
  });
  /** True if the tab bar is certainly hidden: then the tabs show a back button of their own. */
  protected readonly semBarra = computed(
    () => !this.exibirNavbar() && this.configuracoes.status() !== 'loading',
  );
  /**
   * The tabs of the last visit. They are shown until the settings arrive: a tab that appeared later would move
   * the others.
   */
  private readonly anteriores = lerListaLocal<AbaDoMenu>(CHAVE) ?? [];
  private readonly sabeQuais = semEsperarDemais(() => this.configuracoes.status() !== 'loading');
  protected readonly abas = computed(() => {
    const chaves = this.chaves();
    if (!chaves && (this.anteriores.length || !this.sabeQuais())) return this.anteriores;
    // The tab is there as soon as either the areas or the settings say so: the settings may reach `areas` much later
    // than this page.
    const profissional =
      this.areas()?.includes(AreaInternaApp.PROFISSIONAL) ||
      (this.cooperado && chaves?.get('profissional') === 'true');
    const produtos = chaves?.get('homeMenuTextoProdutos') || 'Produtos';
    return [
      aba('home', 'Início', 'home', 'inicio'),
      ...(profissional
        ? [aba('professional', 'Profissional', 'briefcase-medical', 'profissional')]
        : []),
      aba('product', produtos, 'id-card', 'produtos'),
      ...(chaves?.get('menuVantagens') === 'true'
        ? [aba('ofertas', 'Vantagens', 'gift', 'vantagens')]
        : []),
      aba('news', 'Novidades', 'newspaper', 'novidades'),
    ];
  });

  constructor() {
    effect(() => {
      // Without areas the session may have ended: store nothing that the next member would see.
      if (this.chaves() && this.areas()) gravarLocal(CHAVE, this.exibirNavbar() ? this.abas() : []);
    });
    // If the settings failed to load, try again: without them an insurer's member has no tab bar.
    const tentar = () => {
      if (this.configuracoes.status() === 'error') this.configuracoes.reload();
    };
    aoVoltar(tentar);
    inject(NetworkAvaliableService).getBehavior().pipe(takeUntilDestroyed()).subscribe(tentar);
  }
}

function aba(rota: string, label: string, icone: string, evento: string): AbaDoMenu {
  return { rota, label, icone: `fal fa-${icone}`, evento: `click_menu_${evento}_SV` };
}
