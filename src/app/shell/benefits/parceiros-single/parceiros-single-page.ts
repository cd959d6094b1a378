import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BannerDaOfertaComponent } from '../banner-da-oferta/banner-da-oferta-component';
import { DescricaoDaOfertaComponent } from '../descricao-da-oferta/descricao-da-oferta-component';
import { IconeCategoriaOferta } from '../icone-categoria-oferta';
import { PaginaDeOferta } from '../pagina-de-oferta';
import { SemOfertaComponent } from '../sem-oferta/sem-oferta-component';

/** A partner: what members get there, and how. */
@Component({
  selector: 'app-parceiros-single',
  imports: [
    BannerDaOfertaComponent,
    DescricaoDaOfertaComponent,
    GenericHeaderComponent,
    IonContent,
    SemOfertaComponent,
  ],
  templateUrl: './parceiros-single-page.html',
  styleUrl: './parceiros-single-page.scss',
})
export class ParceirosSinglePage extends PaginaDeOferta {
  protected readonly tipoConteudo = 'Ofertas_Parceiros_Parceiro';

  protected icone(categoria: string): string | undefined {
    return IconeCategoriaOferta[categoria];
  }
}
