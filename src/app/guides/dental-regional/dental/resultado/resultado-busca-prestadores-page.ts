import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { BuscaPrestadoresStore } from '../busca-prestadores-store';
import { FavoritosOdontoService } from '../favoritos-odonto-service';
import type { FiltroGuiaOdonto, PrestadorGuiaOdonto } from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';
import { prepararPrestador } from '../prestador-odonto';
import { SelecaoPrestadorStore } from '../selecao-prestador-store';
import { agendarPesquisaDeSatisfacao } from './pesquisa-de-satisfacao';
import { PrestadorCardOdontoComponent } from './prestador-card-odonto-component';

/** The dentists that the search found, or those that the member keeps as favourites. */
@Component({
  selector: 'app-resultado-busca-prestadores',
  imports: [
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    PrestadorCardOdontoComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './resultado-busca-prestadores-page.html',
  styleUrl: '../../../shared/resultados.scss',
  host: { line: 'odonto' },
})
export class ResultadoBuscaPrestadoresPage extends ScreenViewPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly avisoService = inject(AvisoService);
  private readonly folhaService = inject(FolhaService);
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly selecaoStore = inject(SelecaoPrestadorStore);
  protected readonly navegacao = inject(NavegacaoService);

  readonly exibirFavoritos = input<string>();

  private readonly guardado = toSignal(inject(BuscaPrestadoresStore).select('filtro'));
  protected readonly filtro = computed(() =>
    this.exibirFavoritos() ? undefined : this.guardado(),
  );
  /**
   * The favourites at the moment when the page opened: a provider whose heart the member taps by mistake stays
   * in the list, for a second tap.
   */
  protected readonly favoritos = inject(FavoritosOdontoService).favoritos();
  private temMais = false;

  protected readonly prestadores = listaPaginada({
    params: () => this.filtro(),
    stream: ({ params, pagina: page }) =>
      this.guiaOdontoService.getPrestadores({ ...params, page }).pipe(
        map((resposta) => {
          const lista = exigirLista(resposta);
          // If the back end doesn't send the number of pages, the list ends with the first empty page.
          this.temMais = lista.length > 0 && page < (resposta.totalPages ?? Infinity);
          return lista.map(prepararPrestador);
        }),
      ),
    temMais: () => this.temMais,
  });

  constructor() {
    super();
    this.registrerScreenView('selecionar_prestador_autorizacao_saude_SV');
    agendarPesquisaDeSatisfacao(this.filtro);
  }

  protected onVerMais(prestador: PrestadorGuiaOdonto): void {
    const favoritos = this.exibirFavoritos();
    this.selecaoStore.setState({
      lista: `/guia-odonto/resultado${favoritos ? `/${favoritos}` : ''}`,
    });
    void this.navegacao.avancar('/guia-odonto/detalhes', { state: { prestador } });
  }

  protected filtrar(): void {
    void this.folhaService.abrir(
      () =>
        import('./filtro-resultado-odonto-modal-component').then(
          (m) => m.FiltroResultadoOdontoModalComponent,
        ),
      {},
    );
  }

  protected readonly baixarGuia = umaVez(async (filtro: FiltroGuiaOdonto) => {
    const guia = await aindaAqui(dadosOuNada(this.guiaOdontoService.obterGuiaImpresso(filtro)));
    if (guia?.url) await this.archiveService.downloadOpenPdf(guia.url, 'rede-credenciada-odonto');
    else
      await this.avisoService.mostrar(
        'Não foi possível gerar o guia. Tente novamente.',
        5000,
        'danger',
      );
  });
}
