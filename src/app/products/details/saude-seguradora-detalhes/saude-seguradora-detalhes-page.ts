/*
 * Shows one health card, with its blocks and the text for sharing. Two requests depend on the card
 * number: one brings the families, from which the person is picked, and the other brings the
 * readjustments. A single computed value joins them into the product name, the blocks and the
 * text, so all three describe the same card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosOuNulo, exigirLista } from '#core/http/dados-da-resposta';
import { TipoProduto } from '#core/models/tipo-produto';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { BlocosDoPlanoComponent } from '#ui/display/blocos-do-plano/blocos-do-plano-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { CompartilharPlanoComponent } from '../compartilhar-plano-component';
import { pessoaDoPlano } from '../pessoa-do-plano';
import { planoDeSaude } from './plano-de-saude';

/** All that the health line holds about one card. */
@Component({
  selector: 'produtos-saude-seguradora-detalhes',
  imports: [
    BlocosDoPlanoComponent,
    CompartilharPlanoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './saude-seguradora-detalhes-page.html',
  host: { line: 'saude' },
})
export class SaudeSeguradoraDetalhesPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  readonly numeroCarteira = input.required<string>();

  protected readonly actions = acoesDoFaq(TipoProduto.DezeviZaude);
  /**
   * The request carries no card number: it brings the families, and pessoaDoPlano then looks for
   * the card among them. A number that is not found gives null. The number is taken from `params`,
   * the value this run was started with, and not read from the input again.
   */
  protected readonly model = recurso({
    params: this.numeroCarteira,
    stream: ({ params }) =>
      this.saudeSeguradoraService
        .GetCarteirasFamilia(false, false, true)
        .pipe(map((resposta) => pessoaDoPlano(exigirLista(resposta), params))),
  });
  /**
   * Kept apart from the card so that the plan need not wait for it.
   */
  private readonly percentualReajuste = recurso({
    params: this.numeroCarteira,
    stream: ({ params }) => dadosOuNulo(this.saudeSeguradoraService.getPercentualReajuste(params)),
  });
  /**
   * Undefined as long as there is no card. Readjustments that are not there yet count as an empty
   * list, and the blocks are computed again when they arrive. The shared text does not use them.
   */
  protected readonly plano = computed(() => {
    const carteira = valorDe(this.model);
    if (!carteira) return undefined;
    return {
      nome: this.saudeSeguradoraService.getNomeProduto(carteira.listaPlano),
      blocos: planoDeSaude.blocos(carteira, this.percentualReajuste.value()?.content ?? []),
      texto: planoDeSaude.modelToText(carteira),
    };
  });

  constructor() {
    // Reloads the card alone; the readjustments keep the value they have.
    aoVoltar(() => this.model.reload());
    inject(EventLoggerService).logPageView('saude-seguradora-detalhe');
  }

  /**
   * Passes the number of the card shown, which for a dependant is the dependant's own. The query
   * keys must match the input names of DocumentosDigitaisPage.
   */
  protected abrirDocumentos(): void {
    void this.navegacaoService.avancar('/produtos/documentos-digitais', {
      queryParams: {
        tipoProduto: TipoProdutoSeguradora.DezeviZaude,
        params: this.numeroCarteira(),
      },
    });
  }
}
