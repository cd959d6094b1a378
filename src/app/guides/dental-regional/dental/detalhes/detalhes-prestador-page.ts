import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CnpjPipe } from '#core/text/cnpj-pipe';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { MapaComponent } from '#ui/display/mapa/mapa-component';
import { ContatoDoPrestadorService } from '../../../shared/contato-do-prestador-service';
import { FavoritoComponent } from '../../../shared/favorito-component';
import { FavoritosOdontoService } from '../favoritos-odonto-service';
import type { PrestadorGuiaOdonto } from '../guia-odonto-models';
import { GuiaOdontoService } from '../guia-odonto-service';
import { mapaDoPrestador } from '../mapa-do-prestador';
import { textoDoPrestadorOdonto } from '../prestador-odonto';

/** All that the guide knows of one dentist or clinic. */
@Component({
  selector: 'app-detalhes-prestador-odonto',
  imports: [
    CnpjPipe,
    EsperaComponent,
    ExpandCardComponent,
    FavoritoComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    MapaComponent,
    SemQuebraPipe,
    TitleCasePipe,
  ],
  templateUrl: './detalhes-prestador-page.html',
  styleUrl: '../../../shared/prestador.scss',
  host: { line: 'odonto' },
})
export class DetalhesPrestadorPage extends ScreenViewPage {
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly navegacao = inject(NavegacaoService);
  protected readonly contato = inject(ContatoDoPrestadorService);
  protected readonly favoritosService = inject(FavoritosOdontoService);

  readonly prestador = input.required<PrestadorGuiaOdonto>();

  protected readonly juntar = juntar;
  protected readonly mapa = mapaDoPrestador(this.prestador);
  protected readonly planosAtendidos = recurso({
    params: () => this.prestador(),
    stream: ({ params }) => this.guiaOdontoService.getPlanosAtendidos(params.rede),
  });
  protected readonly acoes = [
    {
      icon: 'fal fa-share-alt',
      fn: () => this.contato.compartilhar(textoDoPrestadorOdonto(this.prestador()), 'Guia-Odonto'),
    },
  ];

  constructor() {
    super();
    this.registrerScreenView('detalhar_prestador_guia_odonto_SV');
  }

  protected abrir(pagina: 'localizacao' | 'reportar-problema'): void {
    void this.navegacao.avancar(['/guia-odonto', pagina], {
      state: { prestador: this.prestador() },
    });
  }
}
