/*
 * Reads the tenant's policy and turns it into blocks for the template, or takes the member
 * elsewhere. The answer passes through `abrir`, which chooses between text, an empty list and the
 * external page. An empty list means that there is no text to show, while undefined means that the
 * page is being left, so the two must stay apart.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { type PoliticaPrivacidade, PrivacidadeService } from '../privacidade-service';
import { type BlocoDaPolitica, separarPolitica } from './separar-politica';

/** The values of `tipoPoliticaPrivacidade` for which the policy's text stands in `templateHtml`. */
const TEXTOS = [1, 2];
const PAGINA_EXTERNA = 3;

/** The tenant's privacy policy. */
@Component({
  selector: 'politica-privacidade',
  imports: [
    EsperaComponent,
    ExpandPlusCardComponent,
    GenericHeaderComponent,
    IonContent,
    TextoRicoComponent,
  ],
  templateUrl: './politica-privacidade-page.html',
})
export class PoliticaPrivacidadePage {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly privacidadeService = inject(PrivacidadeService);

  protected readonly blocos = recurso({
    stream: () =>
      this.privacidadeService.buscarPoliticaPrivacidade().pipe(map((dados) => this.abrir(dados))),
  });

  constructor() {
    inject(EventLoggerService).log('termos_de_uso');
  }

  /**
   * Cuts the policy into blocks. Returns undefined if the policy is a page outside the app: that page opens
   * instead.
   */
  private abrir(politica: PoliticaPrivacidade): BlocoDaPolitica[] | undefined {
    const { usaTemplateCustomizado, tipoPoliticaPrivacidade = 0, templateHtml } = politica;
    // The type counts only for a custom template: with `usaTemplateCustomizado` false, even type 3
    // shows `templateHtml`.
    if (!usaTemplateCustomizado || TEXTOS.includes(tipoPoliticaPrivacidade)) {
      // Null and empty text are caught here because `separarPolitica` makes a text block even of
      // an empty string.
      return templateHtml ? separarPolitica(templateHtml) : [];
    }
    // A missing type counts as 0 and, like an unknown number, gives the empty list without leaving
    // the page.
    if (tipoPoliticaPrivacidade !== PAGINA_EXTERNA) return [];
    if (politica.linkPoliticaPrivacidade) {
      this.linkExternoService.abrirNavegadorInterno(politica.linkPoliticaPrivacidade);
    }
    // Goes back even when there is no link to open, since for type 3 this page has nothing of its
    // own to show.
    void this.navegacaoService.voltar();
    return undefined;
  }
}
