/*
 * Lists the member's favourite providers as cards, from which they can open a provider's details
 * or go back to the guide's home to search. The list is loaded by one query, and the class neither
 * filters it nor asks for it again after a change. The details page gets the loaded provider
 * itself and needs no request for it.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consulta } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { PrestadorGuia } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { AgendarPeloGuiaService } from '../agendar-pelo-guia-service';
import { PrestadorCardComponent } from '../prestador-card/prestador-card-component';

/** A provider that the member removes from the favourites stays on this page, so that they can add it again. */
@Component({
  selector: 'prestadores-favoritos',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    PrestadorCardComponent,
    VazioComponent,
  ],
  templateUrl: './prestadores-favoritos-page.html',
  host: { line: 'saude' },
})
export class PrestadoresFavoritosPage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly agendarService = inject(AgendarPeloGuiaService);

  protected readonly imagem = imagemDoTema('produtos/exclamacao-circle');
  /**
   * The request reads no signal, so no change of state on this page sets off a second load. That
   * is what keeps a removed card in place.
   */
  protected readonly favoritos = consulta(
    () => this.guiaService.obterListaPrestadoresFavoritos(),
    exigirLista,
  );

  protected buscar(): void {
    void this.navegacaoService.voltarPara('/guia-medico-seguros/home');
  }

  /**
   * The state's key must stay equal to the name of the details page's required input,
   * `detalheSelecionado`.
   */
  protected onDetalhe(detalheSelecionado: PrestadorGuia): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/detalhe', {
      state: { detalheSelecionado },
    });
  }
}
