import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta, valorDe } from '#core/http/consulta';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { LinhaDeContratoComponent } from '#ui/display/cards/linha-de-contrato/linha-de-contrato-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { EmissaoDoDemonstrativo } from '../emissao-do-demonstrativo';

const SEGURO_SAUDE = '1';

/** The yearly statement of a health contract's reimbursements, to be opened or sent by e-mail. */
@Component({
  selector: 'produtos-relatorio-demonstrativo-reembolso',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    DateScrollPickerInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaDeContratoComponent,
    OptionTmpDirective,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Demonstrativo de reembolso"
      hasBack
      defaultHref="/orbel/product"
    />
    <ion-content>
      <p>Utilize os parâmetros abaixo para gerar o demonstrativo de reembolso desejado.</p>
      @if (!filtro.hasValue()) {
        <app-espera forma="campos" [recurso]="filtro" [quantidade]="3" />
      } @else if (contratos().length) {
        <custom-input isReadOnly label="Ramo" value="Seguro Saúde" />
        <custom-select-input
          label="Plano"
          title="Selecione o plano"
          bindLabel="produto"
          bindValue="numero"
          bindDescription="cartao"
          [items]="contratos()"
          [value]="escolhido()"
          (valueChange)="escolher($event)"
        >
          <ng-template option-tmp let-contrato="item">
            <app-linha-de-contrato [contrato]="contrato" />
          </ng-template>
        </custom-select-input>
        <div>
          <div class="ui-field-label" aria-hidden="true">Ano base</div>
          <date-scroll-picker-input
            label="Selecione o ano base"
            tipoIcone="select"
            [showDay]="false"
            [showMonth]="false"
            doNotAllowFutureDate
            [value]="emissao.ano()"
            (valueChange)="emissao.ano.set($event)"
          />
        </div>
      } @else {
        <app-vazio
          titulo="Nenhum seguro saúde"
          texto="O demonstrativo é emitido para quem tem o seguro saúde."
        />
      }
      @if (emissao.envio.falha(); as falha) {
        <aviso-de-falha>{{ falha }}</aviso-de-falha>
      }
    </ion-content>
    @if (contratos().length) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="emissao.consulta.emCurso()"
          (click)="emissao.gerar(true)"
        >
          Gerar demonstrativo
        </button>
      </ion-footer>
    }
  `,
  host: { line: 'saude' },
})
export class RelatorioDemonstrativoReembolsoPage {
  private readonly gestaoFinanceiraService = inject(GestaoFinanceiraService);

  /** The card of the contract that was chosen on the line's home. */
  readonly contrato = input<string>();

  protected readonly emissao = new EmissaoDoDemonstrativo(() => this.escolhido());
  protected readonly filtro = consulta(() =>
    this.gestaoFinanceiraService.ObterFiltroRelatorio(SEGURO_SAUDE, 'true'),
  );
  protected readonly contratos = computed(() => valorDe(this.filtro)?.produtos ?? []);
  protected readonly escolhido = linkedSignal(() => {
    const numeros = this.contratos().map(({ numero }) => numero);
    const inicial = numeros.find((numero) => numero === this.contrato());
    return inicial ?? (numeros.length === 1 ? numeros[0] : undefined);
  });

  constructor() {
    inject(EventLoggerService).logPageView('relatorio-demonstrativo-reembolso');
  }

  protected escolher(numero: unknown): void {
    this.escolhido.set(numero as string);
  }
}
