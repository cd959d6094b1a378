/*
 * Shows one of two institutional documents with the same page, chosen by the qual input. That
 * value picks the display name, the document to fetch, the name of the logged page view and the
 * name given to the downloaded PDF. A change of qual therefore refreshes all of them without a new
 * page.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { ConteudoDaCooperativaService } from './conteudo-da-cooperativa-service';

/**
 * The keys do double duty: they are the allowed values of qual and are passed to obterDocumento as
 * the path under Cms. A new document needs an entry here and in the parameter type of that method.
 */
const NOMES = { 'codigo-conduta': 'Código de conduta', idss: 'IDSS' };

/** The code of conduct or the IDSS report: an introduction, and the whole document as a PDF. */
@Component({
  selector: 'app-documento-da-cooperativa',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    TextoRicoComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      hasBack
      type="title"
      defaultHref="/orbel/professional"
      [title]="titulo() || nome()"
    />
    <ion-content>
      @if (documento.hasValue()) {
        @if (documento.value(); as dados) {
          <app-texto-rico [html]="dados.texto" />
          @if (dados.link; as link) {
            <button
              type="button"
              class="ui-button"
              (click)="archiveService.downloadOpenPdf(link, qual())"
            >
              Visualizar {{ nome() }}
            </button>
          }
          @if (dados.mesReferencia && dados.anoReferencia) {
            <p class="ui-muted">
              Relatório referente ao período de
              <strong>{{ dados.mesReferencia }}/{{ dados.anoReferencia }}</strong>
            </p>
          }
        } @else {
          <app-vazio titulo="Documento ainda não publicado" />
        }
      } @else {
        <app-espera [recurso]="documento" />
      }
    </ion-content>
  `,
})
export class DocumentoPage {
  private readonly conteudoDaCooperativaService = inject(ConteudoDaCooperativaService);
  private readonly eventLoggerService = inject(EventLoggerService);

  /**
   * Protected rather than private because the template calls downloadOpenPdf on it.
   */
  protected readonly archiveService = inject(ArchiveService);

  /** Set by the route's data. */
  readonly qual = input.required<keyof typeof NOMES>();
  readonly titulo = input<string>();

  protected readonly nome = computed(() => NOMES[this.qual()]);
  /**
   * The value may be empty even after a successful answer, which the template shows as a document
   * not yet published.
   */
  protected readonly documento = consultaPor(this.qual, (qual) =>
    this.conteudoDaCooperativaService.obterDocumento(qual),
  );

  constructor() {
    // A required input has no value yet in the constructor, and reading it there would throw. The
    // effect runs once the input is set, and logs again if qual changes.
    effect(() => this.eventLoggerService.logPageView(this.qual()));
  }
}
