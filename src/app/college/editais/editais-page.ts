/*
 * Serves two routes with one page: the calls for applications and the internships. The route's
 * `tipo` decides once, at construction, on the texts, the request and the name reported for the
 * screen. Both kinds of row are handled as `EstagioEdital`, so the dates and the opening of the
 * PDF are shared.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { formatarDia } from '#core/text/dia';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import type { EstagioEdital } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { ListaComponent } from '../lista/lista-component';
import { listaDaFaculdade } from '../lista/lista-da-faculdade';

/**
 * The keys must equal the values of `tipo` in the routes, since they are looked up by it.
 */
const TEXTOS = {
  editais: { titulo: 'Editais', vazia: 'Não foram encontrados editais.' },
  estagios: { titulo: 'Estágios', vazia: 'Não foram encontrados estágios com inscrições abertas.' },
};

/** The calls for applications, or those for internships. */
@Component({
  selector: 'editais',
  imports: [
    GenericHeaderComponent,
    IonContent,
    ListaComponent,
    ListaDeDadosComponent,
    TextoRicoComponent,
  ],
  templateUrl: './editais-page.html',
  styleUrl: '../lista/cartao.scss',
  host: { line: 'faculdade' },
})
export class EditaisPage extends ScreenViewPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  protected readonly linkExternoService = inject(LinkExternoService);

  /**
   * The cast is not checked at run time: a route without a valid `tipo` would leave `textos`
   * undefined. This line must stay above the two fields that read it.
   */
  private readonly tipo = inject(ActivatedRoute).snapshot.data['tipo'] as keyof typeof TEXTOS;
  protected readonly textos = TEXTOS[this.tipo];
  /**
   * The two responses hold their rows under different names, so the name and the request must be
   * changed together.
   */
  protected readonly editais =
    this.tipo === 'estagios'
      ? listaDaFaculdade('internships', (page) =>
          this.faculdadeVestraService.obterEstagios({ page }),
        )
      : listaDaFaculdade('examination_announcements', (page) =>
          this.faculdadeVestraService.obterEditais({ page }),
        );

  constructor() {
    super();
    // Gives 'editais_FV' or 'estagios_FV'.
    this.registrerScreenView(`${this.tipo}_FV`);
  }

  /**
   * Leaves out a date that formats to nothing, so that no label stands alone. With only a start
   * date, the result has one entry, "Data inicial:".
   */
  protected datas({ start_date, end_date }: EstagioEdital): Dado[] {
    return [
      { rotulo: 'Data inicial:', valor: formatarDia(start_date) },
      { rotulo: 'Data final:', valor: formatarDia(end_date) },
    ].filter(({ valor }) => valor);
  }

  protected abrirEdital(url: string, { id }: EstagioEdital): void {
    // The id keeps the file names of different rows apart: row 12 gives "12-ESTAGIO-EDITAL".
    void this.archiveService.downloadOpenPdf(url, `${id}-ESTAGIO-EDITAL`);
  }
}
