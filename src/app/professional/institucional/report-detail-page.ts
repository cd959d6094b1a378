/*
 * Shows one management report, loaded by the id input, and opens its video on a separate player
 * page. The page view is logged from the data stream, since its name contains the report's title.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { tap } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { VideoPlayerBoxComponent } from '#ui/display/media/video-player-box/video-player-box-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import {
  ConteudoDaCooperativaService,
  type RelatorioDeGestao,
} from './conteudo-da-cooperativa-service';

@Component({
  selector: 'professional-report-detail',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    TextoRicoComponent,
    VideoPlayerBoxComponent,
  ],
  templateUrl: './report-detail-page.html',
})
export class ReportDetailPage {
  private readonly conteudoDaCooperativaService = inject(ConteudoDaCooperativaService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly archiveService = inject(ArchiveService);

  readonly id = input.required<string>();

  protected readonly relatorio = recurso({
    params: this.id,
    // soDados comes before tap, so the logging reads titulo from the report itself and not from
    // the wrapped answer. A request that fails logs no page view, and one that is repeated logs
    // another.
    stream: ({ params }) =>
      soDados(this.conteudoDaCooperativaService.getReport(params)).pipe(
        tap(({ titulo }) =>
          this.eventLoggerService.logPageView(`gestao-avista-detalhe: ${titulo}`),
        ),
      ),
  });

  protected onOpenVideo({ titulo, linkVideo }: RelatorioDeGestao): void {
    // The title and the link travel in the query string, where linkVideo is renamed to urlVideo.
    // linkVideo is optional in the type, so it may be undefined here.
    void this.navegacaoService.avancar('/video-player', {
      queryParams: { titulo, urlVideo: linkVideo },
    });
  }
}
