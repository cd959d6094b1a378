/*
 * Loads the consent term when the page opens and lets the member read it, open its link, or close
 * the flow after a question. The answer decides the path: a term with a text or a link is shown,
 * an answer without a term sends the member straight on to the instructions, and a term with
 * neither counts as a failure. Moving on and closing come from the base class, which also carries
 * the flow's inputs along.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NEVER, of, switchMap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { SafePipe } from '#core/text/safe-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BiometriaFacialService } from '../biometria-facial-service';
import { FiguraDaBiometriaComponent } from '../figura-da-biometria/figura-da-biometria-component';
import { FluxoDaBiometria } from '../fluxo-da-biometria';

/** The consent term: what happens with the pictures of the member's face. Going on means agreeing. */
@Component({
  selector: 'app-termo-consetimento-biometria-facial',
  imports: [
    EsperaComponent,
    FiguraDaBiometriaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SafePipe,
  ],
  templateUrl: './termo-consetimento-biometria-facial-page.html',
})
export class TermoConsetimentoBiometriaFacialPage extends FluxoDaBiometria {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly linkExternoService = inject(LinkExternoService);

  protected readonly termo = recurso({
    stream: () =>
      dadosSeHouver(this.biometriaFacialService.getTermoConsentimento()).pipe(
        switchMap((termo) => {
          if (!termo) {
            // There is no term: the next page replaces this one.
            this.abrir('instrucao', {}, true);
            // Emits nothing, so the resource gets no empty value while the next page is opening.
            return NEVER;
          }
          if (!termo.descricao && !termo.link) throw new Error('O termo veio sem o texto');
          return of(termo);
        }),
      ),
  });
  protected readonly sair = () => this.navegacaoService.abrirComoRaiz('/');
  /**
   * Field initializers run from top to bottom, so `sair` must stay above this line; otherwise
   * `fecharCom` would get undefined.
   */
  protected readonly fechar = this.fecharCom(this.sair);

  protected abrirTermo(): void {
    this.linkExternoService.abrirNavegadorExterno(this.termo.value()?.link ?? '');
  }
}
