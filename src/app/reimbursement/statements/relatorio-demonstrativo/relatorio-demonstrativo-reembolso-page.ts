import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of, switchMap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { listaDe, recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { LinhaDeContratoComponent } from '#ui/display/cards/linha-de-contrato/linha-de-contrato-component';
import { cartaoDe } from '#ui/display/cards/paciente/paciente';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { PacientesReembolsoService } from '../../insurer/pacientes-reembolso-service';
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
      @if (!contratos.hasValue()) {
        <app-espera forma="campos" [recurso]="contratos" [quantidade]="3" />
      } @else if (contratos.value().length) {
        <custom-input isReadOnly label="Ramo" value="Seguro Saúde" />
        <custom-select-input
          label="Plano"
          title="Selecione o plano"
          bindLabel="produto"
          bindValue="numero"
          bindDescription="cartao"
          [items]="contratos.value()"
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
      @if (emissao.falha(); as falha) {
        <aviso-de-falha>{{ falha }}</aviso-de-falha>
      }
    </ion-content>
    @if (contratos.hasValue() && contratos.value().length) {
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
  private readonly pacientesService = inject(PacientesReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** The card of the contract that was chosen on the line's home. */
  readonly contrato = input<string>();

  protected readonly emissao = new EmissaoDoDemonstrativo(() => this.escolhido());
  protected readonly contratos = recurso({
    stream: () =>
      dadosSeHouver(this.gestaoFinanceiraService.ObterFiltroRelatorio(SEGURO_SAUDE, 'true')).pipe(
        map((filtro) => filtro?.produtos ?? []),
        switchMap((contratos) => (contratos.length ? of(contratos) : this.comoDependente())),
      ),
  });
  protected readonly escolhido = linkedSignal(() => {
    const numeros = listaDe(this.contratos).map(({ numero }) => numero);
    const inicial = numeros.find((numero) => numero === this.contrato());
    return inicial ?? (numeros.length === 1 ? numeros[0] : undefined);
  });

  constructor() {
    inject(EventLoggerService).logPageView('relatorio-demonstrativo-reembolso');
  }

  /** Dependants have no contract of their own: offer their card on the holder's contract. */
  private comoDependente(): Observable<ProdutoFiltroRelatorio[]> {
    return dadosSeHouver(this.pacientesService.permitidos('SOLICITACAO_REEMBOLSO')).pipe(
      map((pacientes) =>
        (pacientes ?? [])
          .filter((paciente) => ehOMembro(paciente, this.usuario))
          .map((paciente) => ({
            numero: paciente.codigo,
            cartao: cartaoDe(paciente),
            produto: paciente.nomePlano ?? '',
            status: paciente.nomeSituacao ?? undefined,
          })),
      ),
    );
  }

  protected escolher(numero: unknown): void {
    this.escolhido.set(numero as string);
  }
}
