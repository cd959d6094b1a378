/*
 * Shows the member's favourite providers as cards, or explains why there are none. Reading starts
 * once the guide's configuration is known, and ler then either uses the saved favourites directly
 * or looks them up in the search index. The result passes through credenciados, which checks it
 * against the current favourites, so removing a heart needs no new read. The empty state uses
 * foraDaRede to tell a member without favourites from one whose favourites weren't found.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ConfiguracaoGuiaMedico } from '../configuracao-guia-medico';
import { GuiaMedicoCredenciadoCardComponent } from '../credenciado-card/guia-medico-credenciado-card-component';
import { novoFiltro } from '../filtro-resultado';
import { GuiaMedicoAzureSearchService } from '../guia-medico-azure-search-service';
import { GuiaMedicoFavoritosService } from '../guia-medico-favoritos-service';
import type { Credenciado } from '../guia-medico-models';
import { configuracaoDoGuia, qualificacoesDoGuia } from '../guia-medico-service';

/** The providers that the member has marked with a heart. */
@Component({
  selector: 'app-favoritos',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    GuiaMedicoCredenciadoCardComponent,
    IonContent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="title"
      title="Favoritos do Guia Médico"
      hasBack
      defaultHref="/orbel/home"
    />
    <ion-content>
      @if (lidos.hasValue()) {
        <div class="cartoes">
          @for (credenciado of credenciados(); track credenciado) {
            <guia-medico-credenciado-card
              descricaoRemoverFavorito="Isso fará com que a informação desse prestador suma dessa tela"
              [credenciado]="credenciado"
              [todasQualificacoes]="todasQualificacoes()"
              [habilitarDadosBrasil]="!!configuracao()?.nacional"
            />
          } @empty {
            <app-vazio
              imagem="assets/img/guia-medico/empty-state-favorito.svg"
              [titulo]="
                foraDaRede()
                  ? 'Seus favoritos não estão mais na rede'
                  : 'Você ainda não possui favoritos'
              "
              [texto]="
                foraDaRede()
                  ? 'Busque outros prestadores no Guia Médico'
                  : 'Ao selecionar seus favoritos eles estarão nesta página'
              "
            />
          }
        </div>
      } @else {
        <app-espera forma="cartoes" [recurso]="lidos" [quantidade]="3" />
      }
    </ion-content>
  `,
  styleUrl: '../../shared/resultados.scss',
  host: { line: 'plano' },
})
export class FavoritosPage {
  private readonly favoritosService = inject(GuiaMedicoFavoritosService);
  private readonly indice = inject(GuiaMedicoAzureSearchService);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).state);
  /**
   * Empty until a person is selected. A change of card number changes the params of lidos and so
   * starts a new read.
   */
  private readonly carteira = computed(
    () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira ?? '',
  );

  protected readonly configuracao = configuracaoDoGuia();
  protected readonly todasQualificacoes = qualificacoesDoGuia();

  protected readonly lidos = resource({
    params: () => {
      // While the configuration is undefined, so are the params. The resource then stays idle and
      // the loader doesn't run.
      const guia = this.configuracao();
      return guia && { guia, carteira: this.carteira() };
    },
    loader: ({ params }) => this.ler(params.guia, params.carteira),
  });

  /** A provider that is no longer a favourite leaves the list at once. */
  protected readonly credenciados = computed(() =>
    this.lidos.value()?.filter((credenciado) => this.favoritosService.ehFavorito(credenciado)),
  );

  /** If the list is empty: whether the member has favourites that the guide no longer lists. */
  protected readonly foraDaRede = computed(() => !!this.favoritosService.favoritos().length);

  /**
   * Reads the saved favourites first, because their codes are the criteria of the index search
   * that may follow.
   */
  private async ler(guia: ConfiguracaoGuiaMedico, carteira: string): Promise<Credenciado[]> {
    const favoritos = await this.favoritosService.obterFavoritos();
    // The early return on an empty list matters: the filter leaves out empty lists, so the search
    // would find providers that are nobody's favourites.
    if (guia.habilitarDadosOnline || !favoritos.length) return favoritos as Credenciado[];
    // Provider codes and address codes are two separate conditions, not pairs. With favourites A
    // at address 1 and B at address 2, A at address 2 would match as well, and credenciados checks
    // each result again. The false in removeFavorito raises the page size from 10 to 1000. It adds
    // no condition of its own, because credenciadoFavorito isn't set.
    const filtro = novoFiltro({
      carteira,
      listaCodigoCredenciado: favoritos.map(({ codigoCredenciado }) => codigoCredenciado),
      listaCodigoEndereco: favoritos.map(({ codigoEndereco }) => codigoEndereco),
      removeFavorito: false,
    });
    // The first argument selects the index instead of the back end. Term and order stay empty, so
    // only the filter narrows the result.
    const { value } = await firstValueFrom(
      this.indice.pesquisar(false, guia.habilitarDadosBrasil, '', '', filtro),
    );
    // An answer without a value counts as an empty list, so the page shows its empty state instead
    // of failing.
    return value ?? [];
  }
}
