import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { consulta, listaDe } from '#core/http/consulta';
import { AuthService } from '#core/session/auth-service';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PacientesReembolsoService } from '../../insurer/pacientes-reembolso-service';
import { EsperaDosDadosComponent } from '../../shared/espera-dos-dados/espera-dos-dados-component';
import { EmissaoDoDemonstrativo } from '../emissao-do-demonstrativo';

/** The yearly statement of a patient's reimbursements. */
@Component({
  selector: 'app-demonstrativo-reembolso',
  imports: [
    AvisoDeFalhaComponent,
    CustomDezevizPatientShortComponent,
    DateScrollPickerInputComponent,
    EsperaDosDadosComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Demonstrativo de reembolso"
      hasBack
      icon="times"
      defaultHref="/orbel/home"
    />
    <ion-content>
      <p>
        Aqui você poderá gerar e visualizar o relatório de demonstrativo de reembolso do seguro
        saúde.
      </p>
      @if (pacientes.hasValue()) {
        <custom-seguros-patient-short
          lembrar="contrato"
          detalhar
          [patient]="paciente()"
          [patients]="pacientes.value()"
          (patientChange)="paciente.set($event)"
        />
        <div>
          <div class="ui-field-label" aria-hidden="true">Ano base</div>
          <date-scroll-picker-input
            label="Selecione o ano"
            [showDay]="false"
            [showMonth]="false"
            doNotAllowFutureDate
            [value]="emissao.ano()"
            (valueChange)="emissao.ano.set($event)"
          />
        </div>
      } @else {
        <app-espera-dos-dados [dados]="[pacientes]" />
      }
      @if (emissao.falha(); as falha) {
        <aviso-de-falha>{{ falha }}</aviso-de-falha>
      }
    </ion-content>
    @if (pacientes.hasValue()) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="emissao.consulta.emCurso()"
          (click)="emissao.gerar()"
        >
          Gerar relatório
        </button>
      </ion-footer>
    }
  `,
})
export class DemonstrativoReembolsoPage {
  private readonly pacientesService = inject(PacientesReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** The card of the contract that was chosen on the line's home. */
  readonly contrato = input<string>();

  protected readonly emissao = new EmissaoDoDemonstrativo(() => this.paciente()?.codigo);
  protected readonly pacientes = consulta(() =>
    this.pacientesService.permitidos('SOLICITACAO_REEMBOLSO'),
  );
  protected readonly paciente = linkedSignal(() =>
    pacienteInicial(listaDe(this.pacientes), this.usuario, this.contrato()),
  );
}
