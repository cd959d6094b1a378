/*
 * Lets the member choose what kind of appointment to book and for whom. The patients come from the
 * booking service, and a writable signal derived from them holds the chosen person. Tapping a kind
 * logs the tap and opens the next page, which receives the person's card in the query and the
 * whole person in the navigation state.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consulta, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Paciente } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { EventosAgendamentoService } from '../eventos-agendamento-service';

/**
 * The template tracks the rows by `nome`, so it must be unique. `botao` goes to the event log and
 * `pagina` is the last part of the path. The first two share the page "buscar", and `tipo` tells
 * them apart there; the third has its own page and no `tipo`.
 */
const TIPOS = [
  {
    nome: 'Consulta Telemedicina',
    icone: 'fal fa-video',
    botao: 'AOL_Telemedicina',
    pagina: 'buscar',
    tipo: 'telemedicina',
  },
  {
    nome: 'Consulta presencial',
    icone: 'fal fa-map-marker-alt',
    botao: 'AOL_Presencial',
    pagina: 'buscar',
    tipo: 'presencial',
  },
  {
    nome: 'Coleta de exames domiciliar',
    icone: 'fal fa-home',
    botao: 'Coleta_Exames',
    pagina: 'coleta-domiciliar',
  },
];

/**
 * The section for the person appears once somebody is chosen, but the kinds can be tapped before
 * that. The button to change the person needs at least two patients in the list.
 */
@Component({
  selector: 'tipo-agendamento',
  imports: [CustomDezevizPatientShortComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="transparent"
      jornada="Novo agendamento"
      hasBack
      defaultHref="/produtos/saude-seguradora-agendamentos"
    />
    <ion-content>
      <h1>O que gostaria de agendar?</h1>
      <div class="ui-list">
        @for (tipo of tipos; track tipo.nome) {
          <button type="button" class="ui-row" (click)="escolher(tipo)">
            <i aria-hidden="true" [class]="tipo.icone"></i>
            <span class="ui-row-text ui-row-title">{{ tipo.nome }}</span>
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        }
      </div>
      @if (escolhido(); as pessoa) {
        <section class="ui-section">
          <h2>Para quem é este agendamento?</h2>
          <custom-seguros-patient-short
            lembrar="contrato"
            [patient]="pessoa"
            [patients]="listaDe(pacientes)"
            [exibirBotao]="listaDe(pacientes).length > 1"
            (patientChange)="escolhido.set($event)"
          />
        </section>
      }
    </ion-content>
  `,
})
export class TipoAgendamentoPage {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly eventos = inject(EventosAgendamentoService);
  private readonly navegacaoService = inject(NavegacaoService);
  /**
   * Read once, when the page is created. It is undefined if nobody is logged in.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly paciente = input<Paciente>();
  /** The patient's card. It is in the URL, so a reload keeps it. */
  readonly contrato = input<string>();

  /**
   * A template sees the members of its class, not the imports of the module, so the function is
   * repeated here.
   */
  protected readonly listaDe = listaDe;
  protected readonly tipos = TIPOS;
  protected readonly pacientes = consulta(
    () => this.agendamentoService.getPacientes(true),
    exigirLista,
  );
  /**
   * A person passed to the page wins, and then neither the list nor the card is read. Otherwise
   * the start value is worked out from the list, the user and the card. The picker may overwrite
   * it, but a later change in one of the signals read here computes it again and drops that
   * choice.
   */
  protected readonly escolhido = linkedSignal(
    () =>
      this.paciente() ?? pacienteInicial(listaDe(this.pacientes), this.usuario, this.contrato()),
  );

  protected escolher({ botao, pagina, tipo }: (typeof TIPOS)[number]): void {
    this.eventos.clique(botao);
    // If nobody is chosen yet, for instance while the list is loading, the card from the URL is
    // handed on, so it isn't lost. The state carries the full object, which doesn't show in the
    // address.
    void this.navegacaoService.avancar(`/produtos/saude-seguradora-agendamentos/${pagina}`, {
      queryParams: { contrato: this.escolhido()?.codigo ?? this.contrato(), tipo },
      state: { paciente: this.escolhido() },
    });
  }
}
