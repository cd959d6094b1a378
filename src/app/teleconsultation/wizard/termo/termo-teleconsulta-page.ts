/*
 * Loads the consent term, shows its text and, once the member accepts, stores the term's id on the
 * request and opens the next page. The buttons depend on the same resource as the text, so nothing
 * can be accepted before `termoLegivel` has let the answer through. Until then the waiting
 * component, bound to that resource, takes the place of the text. Which page follows depends on
 * the kind of request that this page was opened with.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { camposTeleconsulta } from '#core/config/caminhos';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import type { Codigo } from '#core/text/mesmo-codigo';
import { textoDeHtml } from '#core/text/texto-de-html';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { TermoConsentimentoService } from '../services/termo-consentimento-service';

/** The member gives their consent to online consultations here. */
@Component({
  selector: 'app-termo-teleconsulta',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, IonFooter, TextoRicoComponent],
  template: `
    <generic-header
      type="transparent"
      title="Termo de consentimento"
      hasBack
      [defaultHref]="inicio"
    />
    <ion-content>
      @if (termo.hasValue()) {
        <app-texto-rico [html]="termo.value().texto" />
      } @else {
        <app-espera forma="campos" [recurso]="termo" />
      }
    </ion-content>
    @if (termo.hasValue()) {
      <ion-footer class="ui-actions">
        <button type="button" class="ui-button" (click)="aceitar(termo.value().termoId)">
          Li e aceito
        </button>
        <button type="button" class="ui-button is-text" (click)="retornar()">Não aceito</button>
      </ion-footer>
    }
  `,
})
export class TermoTeleconsultaPage extends PaginaDoPedido {
  private readonly termoService = inject(TermoConsentimentoService);

  /**
   * `termoLegivel` runs inside the stream, so its exception becomes an error of the resource and
   * the footer stays hidden.
   */
  protected readonly termo = recurso({
    stream: () =>
      soDados(this.solicitacao.para.pedir(() => this.termoService.buscarTermoConsentimento())).pipe(
        map(termoLegivel),
      ),
  });

  protected aceitar(termoId: Codigo): void {
    const tipoSolicitacao = this.tipoSolicitacao();
    // Stored before the next page opens, so that the request already holds the consent there.
    this.solicitacao.termo = { termoId };
    // An online request goes back to the choice of type, which then asks for now or later. Any
    // other kind goes straight to the confirmation.
    void (tipoSolicitacao === 'naoPresencial'
      ? this.abrir('tipo-solicitacao', { tipoSolicitacao })
      : this.abrir('confirmacao'));
  }
}

/** Fails if the text is missing: the member can't accept what they can't read. */
function termoLegivel(termo: { termoId: Codigo }): { termoId: Codigo; texto: string } {
  const campos = termo as Record<string, unknown>;
  // The first field in the configured order that is a string and still has text without its markup
  // wins. The value is returned with its markup, since the page shows it as HTML.
  const texto = camposTeleconsulta.textoDoTermo
    .map((campo) => campos[campo])
    .find((valor): valor is string => typeof valor === 'string' && !!textoDeHtml(valor));
  if (!texto || !termo.termoId) throw new Error('O termo de consentimento veio incompleto');
  return { termoId: termo.termoId, texto };
}
