/*
 * Shows one programme for doctors. The class supplies a content type and the components that the
 * template needs, while its behaviour is inherited from PaginaDeOferta. The template lies one
 * folder up, so a component newly used there must also be added to the imports here.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BannerDaOfertaComponent } from '../banner-da-oferta/banner-da-oferta-component';
import { DescricaoDaOfertaComponent } from '../descricao-da-oferta/descricao-da-oferta-component';
import { PaginaDeOferta } from '../pagina-de-oferta';
import { SemOfertaComponent } from '../sem-oferta/sem-oferta-component';

/** A programme for the cooperative's own doctors. */
@Component({
  selector: 'app-exclusivo-cooperados-single',
  imports: [
    BannerDaOfertaComponent,
    DescricaoDaOfertaComponent,
    GenericHeaderComponent,
    IonContent,
    SemOfertaComponent,
  ],
  templateUrl: '../programa.html',
})
export class ExclusivoCooperadosPage extends PaginaDeOferta {
  /**
   * The one member that this class adds to those it inherits.
   */
  protected readonly tipoConteudo = 'Ofertas_Parceiros_Parceiro';
}
