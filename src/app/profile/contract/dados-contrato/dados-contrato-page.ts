/*
 * Shows the contract of the selected plan as rows of label and value, and shares it as text. One
 * query feeds both: `itens` makes the rows from its answer, and `compartilhar` hands the same
 * answer to `textoDoContrato`, which adds the plan's name and writes some values in lower case.
 * The share button depends on `itens`, so it appears only when there is a contract to share.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { DadosContratoService } from '../../dados-contrato-service';
import { seguirSelecao } from '../../shared/selecao';
import { SemDadosComponent } from '../../shared/sem-dados-component';
import { itensDoContrato, textoDoContrato } from '../textos-do-contrato';

/**
 * The order of the template's branches matters. `itens()` is undefined both while the answer is
 * missing and when it holds no contract, so `hasValue()` must be asked first: what is left for the
 * last branch is an answer without data.
 */
@Component({
  selector: 'dados-contrato',
  imports: [
    FichaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SemDadosComponent,
    SemPlanoComponent,
  ],
  template: `
    <generic-header
      type="title"
      hasBack
      defaultHref="/orbel/product"
      [title]="titulo() || 'Dados do contrato'"
    />
    <ion-content>
      @if (semPlano()) {
        <app-sem-plano />
      } @else if (!contrato.hasValue()) {
        <app-espera forma="campos" [recurso]="contrato" [quantidade]="7" />
      } @else if (itens(); as itens) {
        <app-ficha [linhas]="itens" />
      } @else {
        <app-sem-dados />
      }
    </ion-content>
    @if (itens()) {
      <ion-footer
        ><button type="button" class="ui-button" (click)="compartilhar()">
          Compartilhar
        </button></ion-footer
      >
    }
  `,
  host: { line: 'plano' },
})
export class DadosContratoPage {
  private readonly compartilharService = inject(CompartilharService);
  private readonly dadosContratoService = inject(DadosContratoService);

  readonly titulo = input<string>();

  /**
   * Kept in a field because it has two uses: it drives the query, and it gives the plan's name for
   * the shared text.
   */
  private readonly selecao = seguirSelecao();
  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  /**
   * The selection serves here as a trigger. `getDadosContrato` takes no argument and reads the
   * chosen card from the store itself.
   */
  protected readonly contrato = consultaPor(this.selecao, () =>
    this.dadosContratoService.getDadosContrato(),
  );
  /**
   * A null answer gives undefined and so the "no data" branch. An empty object is truthy and still
   * gives the full set of 13 rows, with "---" for the missing values other than the date.
   */
  protected readonly itens = computed(() => {
    const contrato = valorDe(this.contrato);
    return contrato ? itensDoContrato(contrato) : undefined;
  });

  constructor() {
    inject(EventLoggerService).logPageView('dados-contrato');
  }

  protected async compartilhar(): Promise<void> {
    // The fallbacks keep the text buildable: without a selection its first line is just "> ".
    const texto = textoDoContrato(this.selecao()?.plano.nome ?? '', this.contrato.value() ?? {});
    await this.compartilharService.compartilharOuAvisar({ texto, assunto: ' Dados do contrato' });
  }
}
