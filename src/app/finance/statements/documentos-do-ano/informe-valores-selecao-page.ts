/*
 * Searches for two documents of the same year and mails whatever was found. Both searches take
 * their parameters from `busca`, so a new line, year or card restarts them together. Two signals
 * then look at both results: `mensagemComum` replaces the two sections with one notice, and
 * `email` picks the request for the footer, which stays hidden while that is null.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import type { Resposta } from '#core/http/api-service';
import { recurso } from '#core/http/consulta';
import { umaVez } from '#core/state/uma-vez';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { EntregaService } from '../../shared/entrega-service';
import {
  DocumentoDoAnoComponent,
  exigirCorpo,
  nomeDoContrato,
  relatorioDe,
} from './documento-do-ano-component';

/** The health line's two documents of a year: what the member paid, and what was reimbursed. */
@Component({
  selector: 'app-informe-valores-selecao',
  imports: [DocumentoDoAnoComponent, GenericHeaderComponent, IonContent, IonFooter, VazioComponent],
  template: `
    <generic-header
      type="actions"
      hasBack
      title="Informe de Rendimentos"
      defaultHref="/produtos/relatorio-informe-valores"
    />
    <ion-content>
      <p class="ui-muted ui-number">{{ contrato() }}</p>
      @if (mensagemComum(); as mensagem) {
        <app-vazio titulo="Relatório não encontrado" [texto]="mensagem" />
      } @else {
        <app-documento-do-ano
          titulo="Informe de valores pagos"
          [nome]="'valores-pagos-' + ano()"
          [recurso]="valoresPagos"
        />
        <app-documento-do-ano
          titulo="Demonstrativo de reembolso"
          [nome]="'reembolsos-' + ano()"
          [recurso]="demonstrativo"
        />
      }
    </ion-content>
    @if (email(); as pedido) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="enviarPorEmail.emCurso()"
          (click)="enviarPorEmail(pedido)"
        >
          Enviar por e-mail
        </button>
      </ion-footer>
    }
  `,
  host: { line: 'saude' },
})
export class InformeValoresSelecaoPage {
  private readonly entrega = inject(EntregaService);
  private readonly servico = inject(RelatorioService);

  readonly ramo = input.required<string>();
  readonly ano = input.required<string>();
  readonly carteirinha = input.required<string>();

  protected readonly contrato = computed(() => nomeDoContrato(this.ramo(), this.carteirinha()));
  private readonly busca = computed(() => [this.ramo(), this.ano(), this.carteirinha()] as const);

  protected readonly valoresPagos = recurso({
    params: this.busca,
    stream: ({ params }) =>
      exigirCorpo(this.servico.obterInformeRendimentosDezevizEOdonto(...params)),
  });

  protected readonly demonstrativo = recurso({
    params: this.busca,
    // This request takes the card before the year and has no use for the line, so the tuple is
    // taken apart here and not spread as above.
    stream: ({ params: [, ano, carteirinha] }) =>
      exigirCorpo(this.servico.obterDemostrativoReembolsoDezeviz(carteirinha, ano)),
  });

  /** What the back end says when both documents are missing for the same reason: shown once. */
  protected readonly mensagemComum = computed(() => {
    // `hasValue()` must come first, because reading `value()` of a failed resource throws. A
    // search without a value, or with a document, gives false here; one without a document gives
    // its message.
    const [uma, outra] = [this.valoresPagos, this.demonstrativo].map(
      (busca) => busca.hasValue() && !busca.value().data && busca.value().mensagem,
    );
    // Two equal messages show once. With 'A' and 'B' the result is false, and each section shows
    // its own. If both are false or have no message, they are equal too, but the falsy result
    // still leads to the sections.
    return uma === outra && uma;
  });

  /** The request that mails whatever was found, once both searches have ended. */
  protected readonly email = computed(() => {
    // Offering the mail earlier could send one document while the other is still on its way. A
    // failed search no longer counts as loading, so it doesn't hold back the document that was
    // found.
    if (this.valoresPagos.isLoading() || this.demonstrativo.isLoading()) return null;
    const [pagos, reembolsos] = [this.valoresPagos, this.demonstrativo].map(relatorioDe);
    if (pagos && reembolsos) {
      // The request for both takes the two links, the payments first; the requests for a single
      // document take the whole report.
      return this.servico.enviarInformeRendimentosPorEmail(
        pagos.downloadLink,
        reembolsos.downloadLink,
      );
    }
    if (pagos) return this.servico.enviarInformeRendimentosDezevizEOdontoPorEmail(pagos);
    // When nothing was found, `reembolsos` is null and becomes the result, which hides the footer.
    return reembolsos && this.servico.enviarDemostrativoReembolsoPorEmail(reembolsos);
  });

  /**
   * The request comes from the template, so what is sent is what the button was shown for.
   */
  protected readonly enviarPorEmail = umaVez((pedido: Resposta<string>) =>
    this.entrega.enviarPorEmail(pedido),
  );
}
