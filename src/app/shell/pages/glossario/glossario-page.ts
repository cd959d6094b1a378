import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { AccentFold } from '#core/text/accent-fold';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EncherTelaDirective } from '#ui/controls/scroll/encher-tela-directive';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { listaComPausa } from '../../lista-com-pausa';
import { glossarioProLetra } from './glossario-pro-letra';
import { GlossariosService } from './glossarios-service';
import { GruposDoGlossarioComponent } from './grupos-do-glossario-component';

/** What the words of health plans and insurance mean. */
@Component({
  selector: 'app-glossario',
  imports: [
    CarregandoComponent,
    EncherTelaDirective,
    EsperaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    GruposDoGlossarioComponent,
    IonContent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './glossario-page.html',
})
export class GlossarioPage {
  private readonly accentFold = new AccentFold();
  private readonly glossariosService = inject(GlossariosService);

  private readonly paginas = listaComPausa({
    stream: ({ pagina }) => this.glossariosService.getGlossarios(pagina).pipe(map(exigirLista)),
  });
  protected readonly lista = this.paginas.lista;
  protected readonly loadMore = this.paginas.rolar;
  protected readonly continuar = this.paginas.continuar;
  protected readonly grupos = computed(() => glossarioProLetra(this.lista.value()));

  protected readonly termo = signal('');
  protected readonly pesquisa = recurso({
    params: () => this.termo() || undefined,
    stream: ({ params: termo }) =>
      this.glossariosService.buscar(termo).pipe(
        map((resposta) =>
          glossarioProLetra(
            exigirLista(resposta).map((item) => ({
              ...item,
              tituloHTML: this.accentFold.destacaParaHTML(item.titulo, termo),
            })),
          ),
        ),
      ),
  });
  protected readonly encontrados = computed(
    () => listaDe(this.pesquisa).flatMap(([, itens]) => itens).length,
  );

  protected readonly vazioImgUrl = imagemDoTema('produtos/exclamacao-documento');

  constructor() {
    inject(EventLoggerService).logPageView('glossario');
  }

  protected buscar(texto: string): void {
    this.termo.set(this.accentFold.tiraCaracterEspecial(texto));
  }
}
