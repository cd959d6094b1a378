import {
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  resource,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerService } from '#core/device/event-logger-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { lerPonto } from '../../shared/contato-do-prestador-service';
import { ListaOuMapaComponent } from '../../shared/lista-ou-mapa-component';
import {
  MapaDeResultadosComponent,
  type PontoDeResultado,
} from '../../shared/mapa-de-resultados-component';
import { SEM_FAVORITOS } from '../avisos';
import { GuiaMedicoCredenciadoCardComponent } from '../credenciado-card/guia-medico-credenciado-card-component';
import { pontoDoCredenciado } from '../dados-do-credenciado';
import type { Ordenacao } from '../expressoes-de-busca';
import { GuiaMedicoFavoritosService } from '../guia-medico-favoritos-service';
import type { Credenciado } from '../guia-medico-models';
import { qualificacoesDoGuia } from '../guia-medico-service';
import { ResultadoFiltroStoreService } from '../resultado-filtro-store-service';
import { getAreasMedicas } from '../tipo-area-medica';
import { BuscaDeCredenciados } from './busca-de-credenciados';

const ORDENS: { value: Ordenacao; label: string }[] = [
  { value: 'Favorito', label: 'Favorito' },
  { value: 'Agendamento', label: 'Aceita agendamento' },
  { value: 'Menor distância', label: 'Menor distância' },
  { value: 'A a Z (alfabeticamente)', label: 'A a Z (alfabeticamente)' },
  { value: 'Z a A (alfabeticamente)', label: 'Z a A (alfabeticamente)' },
];

/** What the search found, as a list or on a map. */
@Component({
  selector: 'app-resultados',
  imports: [
    CarregandoComponent,
    EstadoDaListaComponent,
    GenericHeaderComponent,
    GuiaMedicoCredenciadoCardComponent,
    IonContent,
    IonFooter,
    ListaOuMapaComponent,
    MapaDeResultadosComponent,
    VazioComponent,
  ],
  templateUrl: './resultados-page.html',
  styleUrl: '../../shared/resultados.scss',
  host: { line: 'plano' },
})
export class ResultadosPage {
  private readonly favoritosService = inject(GuiaMedicoFavoritosService);
  private readonly filtroStore = inject(ResultadoFiltroStoreService);
  private readonly folhaService = inject(FolhaService);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);

  protected readonly busca = new BuscaDeCredenciados();
  protected readonly todasQualificacoes = qualificacoesDoGuia();
  protected readonly verMapa = signal(false);
  protected readonly centro = { lat: -19.919157, lng: -43.938547 };

  protected readonly nacional = computed(() => !!this.busca.configuracao()?.nacional);
  protected readonly nomeDaOrdem = computed(
    () => ORDENS.find(({ value }) => value === this.busca.ordem())?.label,
  );
  /** True while a new search is loading: the page must not show the rows of the last one. */
  protected readonly recomecando = linkedSignal<[unknown, string], boolean>({
    source: () => [this.busca.filtro(), this.busca.paginas.status()],
    computation: ([filtro, status], antes) =>
      status === 'loading' && (!antes || antes.value || antes.source[0] !== filtro),
  });

  protected readonly filtrosAplicados = computed(() => {
    const {
      areasMedicas,
      opcoes,
      qualificacao,
      nomeProfissional,
      especialidade,
      nomeEspecialidade,
    } = this.busca.filtro();
    const { pesquisa } = this.filtroStore.getSnapshot();
    return [
      // The name and specialty of the search itself don't count as filters, since only another search changes
      // them.
      ...(nomeProfissional && nomeProfissional !== pesquisa.nomeProfissional
        ? [{ label: `Nome: ${nomeProfissional}` }]
        : []),
      ...(especialidade && especialidade !== pesquisa.especialidade
        ? [{ label: nomeEspecialidade }]
        : []),
      ...getAreasMedicas(this.nacional()).filter(({ value }) => areasMedicas?.includes(value)),
      ...(opcoes ?? []).filter(({ selecionado }) => selecionado),
      ...(this.todasQualificacoes() ?? [])
        .filter(({ codigo }) => codigo === qualificacao)
        .map(({ nome }) => ({ label: nome })),
    ].map(({ label }) => label);
  });

  protected readonly acoes = computed(() =>
    this.verMapa() ? [] : [{ icon: 'fal fa-sliders-h', fn: () => this.abrirFiltro() }],
  );

  private readonly posicao = resource({
    params: () => this.verMapa() || undefined,
    loader: () => this.geoLocalizacaoService.obterCoordenadaAtual(false).catch(() => null),
  });
  protected readonly pontos = computed((): PontoDeResultado<Credenciado>[] => {
    const aqui = lerPonto(this.posicao.value()?.latitude, this.posicao.value()?.longitude);
    return [
      ...this.busca.credenciados().flatMap((item) => {
        const posicao = pontoDoCredenciado(item);
        return posicao ? [{ item, posicao, titulo: item.nome, icone: 'assets/icon/Pins.svg' }] : [];
      }),
      ...(aqui ? [{ posicao: aqui, titulo: 'Você está aqui' }] : []),
    ];
  });

  constructor() {
    inject(EventLoggerService).log('guia_medico');
    void this.favoritosService.atualizar();
    effect(() => {
      if (this.busca.paginas.status() !== 'resolved' || this.busca.credenciados().length) return;
      untracked(() => void this.navegacao.avancar('/guia-medico/resultado-empty'));
    });
  }

  protected async onExibirModalOrdenacao(): Promise<void> {
    const semAgendamento = this.busca.configuracao()?.habilitarDadosBrasil;
    const escolhida = await this.listaDeOpcoes.escolher({
      title: 'Ordenar por',
      items: ORDENS.filter(({ value }) => value !== 'Agendamento' || !semAgendamento),
      showSelected: true,
      selected: this.busca.ordem(),
    });
    const ordem = escolhida?.value as Ordenacao | undefined;
    if (!ordem || ordem === this.busca.ordem()) return;
    if (ordem !== 'Favorito') {
      this.busca.ordem.set(ordem);
      return;
    }
    const favoritos = await this.favoritosService.paraBuscar();
    if (!favoritos) return;
    this.busca.ordem.set(ordem);
    if (!favoritos.length) await this.modalService.presentModal(SEM_FAVORITOS);
  }

  protected onLimparFiltros(): void {
    this.filtroStore.limparFiltros();
  }

  private abrirFiltro(): void {
    const configuracao = this.busca.configuracao();
    if (!configuracao) return;
    void this.folhaService.abrir(
      () =>
        import('../filtro-sheet/filtro-guia-medico-sheet-component').then(
          (m) => m.FiltroGuiaMedicoSheetComponent,
        ),
      { configuracao, qualificacoes: this.todasQualificacoes() ?? [] },
    );
  }
}
