import { Component, inject, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ehAzul } from '../constantes';
import { GmsProfissionalCardComponent } from '../profissional-card/gms-profissional-card-component';
import { FavoritosCache } from '../services/favoritos-cache';

/**
 * A list with favourites is loaded only once: a professional whom the member removes from the favourites stays
 * on the page, and can be added again.
 */
@Component({
  selector: 'favoritos-guia-dezeviz',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    GmsProfissionalCardComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './favoritos-guia-dezeviz-page.html',
  host: { line: 'saude' },
})
export class FavoritosGuiaDezevizPage {
  private readonly favoritosCache = inject(FavoritosCache);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly imagem = `assets/img/guia-medico-dezeviz/sem-favoritos${ehAzul() ? '' : '-green'}.svg`;
  protected readonly favoritos = resource({
    loader: () => this.favoritosCache.initialize().then(() => this.favoritosCache.getAll()),
  });

  constructor() {
    // The button for members without favourites leads to a search, where they may have added the first one.
    aoVoltar(() => {
      if (!valorDe(this.favoritos)?.length) this.favoritos.reload();
    });
  }

  protected buscar(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros-old/guia-parametros');
  }
}
