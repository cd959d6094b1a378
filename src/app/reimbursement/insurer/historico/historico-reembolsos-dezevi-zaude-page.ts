import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta, listaDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { umaVez } from '#core/state/uma-vez';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { ehAtivo } from '#ui/display/cards/paciente/paciente';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { HistoricoDeReembolsosComponent } from '../../shared/historico/historico-de-reembolsos-component';
import { LinhaDeSaude } from '../../shared/historico/linha-de-saude';
import type { Origem, PacienteReembolso, Segmento } from '../../shared/reembolso';
import { TipoDePreviaComponent } from '../../shared/tipo-de-previa/tipo-de-previa-component';
import { LinhaDaSeguradora } from '../linha-da-seguradora';
import { NovoReembolsoService } from '../novo-reembolso-service';
import { PacientesReembolsoService, familiaDe } from '../pacientes-reembolso-service';

/** The reimbursements and previews of one of the patients whom the member may follow. */
@Component({
  selector: 'app-historico-reembolsos-dezevi-zaude',
  imports: [
    CarregandoComponent,
    CustomDezevizPatientShortComponent,
    HistoricoDeReembolsosComponent,
    TipoDePreviaComponent,
  ],
  template: `
    <app-historico-de-reembolsos
      subtitulo="Reembolso Saúde"
      [carteira]="paciente()?.codigo"
      [codFamilia]="codFamilia()"
      [dados]="[pacientesReembolso, pacientesPrevia]"
      [inicial]="segmento()"
      [permitidos]="permitidos()"
      (solicitarReembolso)="solicitarReembolso($event)"
      (solicitarPrevia)="solicitarPrevia()"
    >
      @if (mostrado(); as paciente) {
        <custom-seguros-patient-short
          [patient]="paciente"
          [patients]="pacientes()"
          [exibirBotao]="pacientes().length > 1"
          (patientChange)="patientChange($event)"
        />
      } @else if (carregando()) {
        <app-carregando [quantidade]="1" />
      }
    </app-historico-de-reembolsos>
    <app-tipo-de-previa [(show)]="showModalTipoPrevia" />
  `,
  providers: [{ provide: LinhaDeSaude, useExisting: LinhaDaSeguradora }],
  host: { line: 'saude' },
})
export class HistoricoReembolsosDezeviZaudePage {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly novoReembolso = inject(NovoReembolsoService);
  private readonly pacientesService = inject(PacientesReembolsoService);

  /** The list that is shown first. */
  readonly segmento = input<Segmento>();

  protected readonly pacientesReembolso = consulta(() =>
    this.pacientesService.permitidos('SOLICITACAO_REEMBOLSO'),
  );
  protected readonly pacientesPrevia = consulta(() =>
    this.pacientesService.permitidos('PREVIA_REEMBOLSO'),
  );
  protected readonly carregando = computed(() =>
    [this.pacientesReembolso, this.pacientesPrevia].some(
      (recurso) => recurso.status() === 'loading',
    ),
  );
  protected readonly pacientes = computed(() => {
    const todos = [...listaDe(this.pacientesReembolso), ...listaDe(this.pacientesPrevia)];
    return [...new Map(todos.map((paciente) => [paciente.codigo, paciente])).values()];
  });
  protected readonly paciente = linkedSignal(() =>
    this.pacientesService.escolhidoEntre(this.pacientes()),
  );
  protected readonly mostrado = computed(
    () => this.paciente() ?? (this.carregando() ? this.pacientesService.lembrado() : undefined),
  );
  protected readonly codFamilia = computed(() => familiaDe(this.paciente()));
  protected readonly permitidos = computed(() =>
    (['reembolso', 'previa'] as const).filter(
      (segmento) =>
        this.carregando() ||
        listaDe(segmento === 'previa' ? this.pacientesPrevia : this.pacientesReembolso).some(
          ({ codigo }) => codigo === this.paciente()?.codigo,
        ),
    ),
  );
  protected readonly showModalTipoPrevia = signal(false);

  constructor() {
    // Keep the patient, so that the page shows them at once the next time. Until both lists are loaded, another
    // patient may still take their place. A patient whose plan has ended is kept only if the member chooses
    // them.
    effect(() => {
      const paciente = this.paciente();
      const completos = this.pacientesReembolso.hasValue() && this.pacientesPrevia.hasValue();
      if (paciente && completos && ehAtivo(paciente)) this.pacientesService.guardar(paciente);
    });
    // The member may come back from a request for another patient: show that patient.
    aoVoltar(() => this.paciente.set(this.pacientesService.escolhidoEntre(this.pacientes())));
  }

  protected patientChange(paciente: PacienteReembolso): void {
    this.paciente.set(paciente);
    this.pacientesService.guardar(paciente);
  }

  protected solicitarReembolso({ reembolso, previa }: Origem): void {
    this.eventLogger.log('click_solicitar_reembolso_saude_SV');
    const origem = previa
      ? '/produtos/saude-seguradora-reembolsos/historico/previa'
      : '/produtos/saude-seguradora-reembolsos/historico';
    void this.novoReembolso.iniciar(origem, {
      reembolso,
      pularSelecao: !previa,
      defaultHref: origem,
    });
  }

  protected readonly solicitarPrevia = umaVez(async () => {
    this.showModalTipoPrevia.set(await this.novoReembolso.podeSolicitar());
  });
}
