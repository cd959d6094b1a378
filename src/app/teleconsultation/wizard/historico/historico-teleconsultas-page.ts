/*
 * Lists the consultations of the person selected in the app and starts a new request or opens the
 * details of one. The card number drives the page: when it changes, both the access check and the
 * list run again. The rows are computed from the list, the search and the filter, so typing sends
 * no request. The list is refreshed on return to the page, and also at intervals while a room may
 * open. That second refresh swaps the data in place, without the waiting view.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { consulta, consultaPor, jaChegaram, listaDe } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { juntar } from '#core/text/juntar';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  badgeDaTeleconsulta,
  momentoLegivel,
  nomeLegivel,
  unidadeLegivel,
} from '../../apresentacao';
import { EntradaAjudaComponent } from '../../history/entrada-ajuda-component';
import { passaNoFiltro } from '../../history/filtro-teleconsulta';
import { HistoricoBase } from '../../history/historico-base';
import { ListaTeleconsultasComponent } from '../../history/lista-teleconsultas-component';
import { enquantoEspera, salaPodeAbrir } from '../enquanto-espera';
import type { AtendimentoTeleconsulta } from '../models/atendimento-teleconsulta';
import { ConsultaService } from '../services/consulta-service';
import { SharedTeleconsultaService } from '../shared-teleconsulta-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';

/** The consultations of the selected person, and the way to a new one. */
@Component({
  selector: 'app-historico-teleconsultas',
  imports: [
    EntradaAjudaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaTeleconsultasComponent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
  ],
  template: `
    <generic-header type="actions" title="Minhas consultas" hasBack [actions]="actions" />
    <ion-content>
      <!-- The request is for the person in view at the tap: nobody else can be chosen until its page opens. -->
      <saude-singular-beneficiario-selecionado-card [inert]="solicitarTeleconsulta.emCurso()" />
      @if (acesso.value() !== false) {
        @if (registros.hasValue()) {
          <app-lista-teleconsultas
            [linhas]="linhas()"
            [possuiRegistros]="!!registros.value().length"
            [(termo)]="termoBuscado"
            [(filtro)]="filtro"
            (abrir)="abrirDetalhes($event)"
          />
        } @else {
          <app-espera [recurso]="registros" />
        }
        @if (viuRegistros()) {
          <app-entrada-ajuda
            titulo="O que é o Agendamento de Consulta?"
            texto="Conheça mais sobre o serviço de agendamento, saiba como e quando utilizar."
            (abrir)="shared.abrir('ajuda')"
          />
        }
      }
    </ion-content>
    @if (permitirNovoAgendamento && !semPlano() && acesso.value() !== false) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="solicitarTeleconsulta.emCurso()"
          (click)="solicitarTeleconsulta()"
        >
          Solicitar consulta
        </button>
      </ion-footer>
    }
  `,
  host: { line: 'plano' },
})
export class HistoricoTeleconsultasPage extends HistoricoBase {
  private readonly bloquearComponentService = inject(BloquearComponentService);
  private readonly consultaService = inject(ConsultaService);
  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly shared = inject(SharedTeleconsultaService);

  /** False for members who come from the guide: they book there. */
  protected readonly permitirNovoAgendamento = !inject(TeleconsultaIntegracao).iniciarIntegracao;
  /**
   * The situations loaded below are the basis of the badges in the rows.
   */
  protected readonly opcaoSituacao = true;
  protected readonly ajuda = {
    titulo: 'Situações do Agendamento',
    texto: 'Entenda as situações dos Agendamentos',
  };

  /**
   * Undefined until a person is selected. The access check and the list then have nothing to load.
   */
  private readonly carteira = computed(() => this.shared.beneficiario()?.numeroCarteira);
  protected readonly situacoes = consulta(
    () => this.consultaService.getSituacoesTeleconsulta(),
    exigirLista,
  );
  /**
   * The template hides the list and the button just for the value false. While the check is
   * running its value is undefined, so the page is already usable.
   */
  protected readonly acesso = resource({
    params: () => this.carteira(),
    loader: async ({ params, abortSignal }) => {
      // Keep the member out only if the answer is a clear no. If the check fails, they may go on.
      const permitido = await this.bloquearComponentService
        .validarAcesso(params, TipoFuncionalidade.Teleconsulta)
        .then(Boolean, () => true);
      // The check is aborted when another person is selected. Its late answer may not open a
      // message about the person before.
      if (!permitido && !abortSignal.aborted) void this.bloquearComponentService.openModalError();
      return permitido;
    },
  });
  /**
   * The service takes several cards; this page asks for the one in view.
   */
  protected readonly registros = consultaPor(
    () => this.carteira(),
    (carteira) => this.consultaService.obterConsultas([carteira]),
    exigirLista,
  );
  protected readonly viuRegistros = jaChegaram(this.registros);
  /**
   * Filters first and then builds the texts of each row. The situations are read here too, so the
   * rows appear without waiting for them and get their badges again once they arrive. A note may
   * be empty, such as the one for a booking without a guide number.
   */
  protected readonly linhas = computed(() =>
    listaDe(this.registros)
      .filter(
        ({
          numeroGuiaOperadora: guia,
          pacienteNome: nome,
          dataCriacao,
          dataHoraInicio,
          situacao,
        }) =>
          passaNoFiltro(
            { guia, nome, situacao, datas: [dataCriacao, dataHoraInicio] },
            this.termoBuscado().trim(),
            this.filtro(),
          ),
      )
      .map((registro) => ({
        registro,
        titulo: nomeLegivel(registro.especialidadeDescricao),
        notas: [
          juntar(' · ', momentoLegivel(registro.dataHoraInicio), registro.tipoDescricao),
          nomeLegivel(registro.profissionalNome),
          unidadeLegivel(registro.unidadeDescricao, registro.profissionalNome),
          nomeLegivel(registro.pacienteNome),
          registro.numeroGuiaOperadora && `Guia ${registro.numeroGuiaOperadora}`,
        ],
        badge: badgeDaTeleconsulta(
          listaDe(this.situacoes),
          registro.situacao,
          registro.situacaoDescricao,
        ),
      })),
  );

  constructor() {
    super();
    // Not awaited: the page is shown while the configuration loads.
    void this.shared.configurar();
    // A consultation may have been booked or changed on another page in the meantime.
    aoVoltar(() => this.registros.reload());
    // Has to be called in the constructor, as it injects what stops the timer. The condition is
    // tested anew every 15 seconds: an open online consultation that starts in 60 minutes counts,
    // one that starts in two hours doesn't yet, and three hours after its start it no longer does.
    // A member in the queue counts at any hour.
    enquantoEspera(
      () => listaDe(this.registros).some(salaPodeAbrir),
      () => void this.acompanhar(),
    );
  }

  protected abrirDetalhes({
    agendamentoId,
    numeroAgendamentoMv,
    numeroCarteira,
  }: AtendimentoTeleconsulta): void {
    // The card comes from the consultation itself, not from the person selected in the app.
    void this.shared.abrir('detalhe', {
      agendamentoId,
      numeroAgendamentoMv,
      carteira: numeroCarteira,
    });
  }

  /**
   * The shared function itself, not a wrapper, because the template also reads its `emCurso` to
   * mark the button as busy and to lock the card of the person.
   */
  protected readonly solicitarTeleconsulta = this.shared.solicitar;

  /** Loads the list again while the member waits, so that they see the room open. */
  private async acompanhar(): Promise<void> {
    // The person may have been deselected since the timer was started.
    const carteira = this.carteira();
    if (!carteira) return;
    // Kept to be compared by reference after the wait. If the list was loaded again or the person
    // changed, it is another array, and this answer is dropped. An answer without data leaves the
    // rows as they are, and the next round tries again.
    const antes = listaDe(this.registros);
    const atuais = await dadosOuNada(this.consultaService.obterConsultas([carteira], true));
    // Ignore this answer if a newer one has come in the meantime or is being loaded.
    if (atuais && antes === listaDe(this.registros) && !this.registros.isLoading())
      this.registros.set(atuais);
  }
}
