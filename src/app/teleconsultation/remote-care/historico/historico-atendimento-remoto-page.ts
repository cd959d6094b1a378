import { Component, inject, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consulta } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AuthService } from '#core/session/auth-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { juntar } from '#core/text/juntar';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { pacientesAtendidos } from '../pacientes-atendidos';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { AtendimentoRemotoClient } from '../atendimento-remoto-client';
import { DocumentosDaConsultaService } from './documentos-da-consulta-service';

/** The member's consultations with the emergency care, and their documents. */
@Component({
  selector: 'app-historico-atendimento-remoto',
  imports: [
    CustomDezevizPatientShortComponent,
    DataMomentPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    StatusBadgeComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Histórico de atendimento"
      hasBack
      defaultHref="/orbel/home"
    />
    <ion-content>
      @if (patient.value(); as paciente) {
        <custom-seguros-patient-short [patient]="paciente" [exibirBotao]="false" />
      }
      @if (atendimentos.hasValue()) {
        <div class="ui-section">
          @for (atendimento of atendimentos.value(); track $index) {
            @let titulo =
              juntar(
                ' · ',
                atendimento.date | dataMoment: 'DD [de] MMM( [de] YYYY)',
                atendimento.specialty
              );
            <div class="ui-card" role="group" [attr.aria-label]="titulo">
              <div class="ui-section-head">
                <span class="ui-small ui-muted"
                  ><i class="fal fa-video" aria-hidden="true"></i> Pronto atendimento 24h</span
                >
                <status-badge
                  [config]="{ text: 'Realizado', icon: 'fal fa-check', dezevizType: 'success' }"
                />
              </div>
              <h2>{{ titulo }}</h2>
              <p>{{ atendimento.doctorName }}</p>
              @if (atendimento.files?.length) {
                <button
                  type="button"
                  class="ui-button is-quiet is-small"
                  aria-haspopup="dialog"
                  (click)="documentos.oferecer(atendimento.files ?? [])"
                >
                  <i class="fal fa-file-medical" aria-hidden="true"></i>Ver documentos
                </button>
              }
            </div>
          } @empty {
            <app-vazio
              titulo="Nenhum atendimento"
              texto="Suas consultas no Pronto Atendimento aparecem aqui, com receitas e atestados."
            />
          }
        </div>
      } @else {
        <app-espera forma="cartoes" [recurso]="atendimentos" />
      }
    </ion-content>
  `,
  styles: '.ui-section-head i { margin-inline-end: var(--space-1) }',
  host: { line: 'saude' },
})
export class HistoricoAtendimentoRemotoPage {
  private readonly client = inject(AtendimentoRemotoClient);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly documentos = inject(DocumentosDaConsultaService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  protected readonly juntar = juntar;
  protected readonly atendimentos = consulta(() => this.client.GetHistoricoAtendimentosPAFleury());
  protected readonly patient = resource({
    loader: async () => {
      const pacientes = pacientesAtendidos(
        await dadosOuNada(this.saudeSeguradoraService.getDadosSegurados(true)),
        this.usuario,
      );
      return pacienteInicial(pacientes, this.usuario);
    },
  });

  constructor() {
    aoVoltar(() => this.atendimentos.reload());
  }
}
