import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta } from '#core/http/consulta';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { RamosElementaresService } from '../../lines/property/ramos-elementares-service';

/** Whom to call when something breaks at home, and for what. */
@Component({
  selector: 'produtos-ramos-elementares-assistencia-residencial',
  imports: [
    EsperaComponent,
    ExpandCardComponent,
    GenericHeaderComponent,
    IonContent,
    LigacaoPipe,
    VazioComponent,
  ],
  templateUrl: './ramos-elementares-assistencia-residencial-page.html',
  host: { line: 'patrimonio' },
})
export class RamosElementaresAssistenciaResidencialPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly ramosElementaresService = inject(RamosElementaresService);

  readonly defaultHref = input<string>();

  protected readonly actions = acoesDoFaq();
  protected readonly dadosSolicitacao = consulta(() =>
    this.ramosElementaresService.GetDadosSolicitacaoAssistenciaResidencial(),
  );

  constructor() {
    inject(EventLoggerService).logPageView('ramos-elementares-assistencia-residencial');
  }

  protected baixarCondicoes(link: string): Promise<void> {
    return this.archiveService.downloadOpenPdf(link, 'condicoes-gerais-da-assistencia');
  }
}
