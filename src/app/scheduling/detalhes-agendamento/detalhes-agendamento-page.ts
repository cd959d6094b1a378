/*
 * Shows the details of one booking and offers what can still be done with it: confirm, reschedule
 * or cancel. What is shown is calculated from atual, a local copy that starts as the input and is
 * replaced when the member comes back to the page. The actions log their event and leave the work
 * to AcoesDoAgendamentoService; cancelling asks the member first and leaves the page if it
 * succeeds.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginaQueEspera } from '#core/navigation/pagina-que-espera';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { lerDataNaClinica } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { juntar } from '#core/text/juntar';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AcoesDoAgendamentoService } from '../acoes-do-agendamento-service';
import type { Agendamento, StatusAgendamento } from '../agendamento';
import { acoesPossiveis, enderecoDoLocal, nomeDoProfissional } from '../apresentacao';
import { EventosAgendamentoService } from '../eventos-agendamento-service';
import { SituacaoAgendamentoComponent } from '../shared/situacao-agendamento/situacao-agendamento-component';
import { TipoConsulta } from '../tipo-consulta';

@Component({
  selector: 'app-detalhes-agendamento',
  imports: [
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SituacaoAgendamentoComponent,
  ],
  templateUrl: './detalhes-agendamento-page.html',
})
export class DetalhesAgendamentoPage extends ScreenViewPage {
  protected readonly acoes = inject(AcoesDoAgendamentoService);
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly eventos = inject(EventosAgendamentoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pagina = new PaginaQueEspera();

  readonly agendamento = input.required<Agendamento>();
  readonly situacoes = input<StatusAgendamento[]>();

  /** The booking can change while the page is open: the member can confirm their attendance here. */
  protected readonly atual = linkedSignal(() => this.agendamento());
  protected readonly inicio = '/produtos/saude-seguradora-agendamentos';
  protected readonly cancelando = computed(() => this.acoes.cancelando(this.atual()));
  protected readonly exibe = computed(() => {
    // Calculate again as time passes: after its hour a booking can't be changed.
    this.diaCorrente.agora();
    return acoesPossiveis(this.atual());
  });
  /** The place of the consultation, for the route on the map. */
  protected readonly destino = computed(() => {
    const { local, tipoAtendimento } = this.atual();
    return tipoAtendimento.codTipoAtendimento === TipoConsulta.ConsultaMedica && local?.desEndereco
      ? local
      : undefined;
  });
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { horAtendimento, profissional, local, pessoa } = this.atual();
    return [
      [
        'Data e Horário',
        lerDataNaClinica(horAtendimento).format('DD [de] MMM( [de] YYYY) [às] HH:mm'),
      ],
      ['Profissional', nomeDoProfissional(profissional)],
      ['Local', juntar('\n', local?.desNomeLocal, enderecoDoLocal(local))],
      ['Este atendimento será agendado para:', pessoa?.desNomePessoa],
    ];
  });

  constructor() {
    super();
    this.registrerScreenView('detalhes_agendamentos_saude_SV');
    // atual is read inside the function because the required input has no value yet in the
    // constructor, and reading it there would throw. Each return sends the latest copy to reler
    // and stores what comes back.
    aoVoltar(() => void this.acoes.reler(this.atual()).then((relido) => this.atual.set(relido)));
  }

  /**
   * The event is logged before the action starts, so it counts the click and not the outcome.
   */
  protected onConfirmarPresenca(): void {
    this.eventos.acao(this.atual(), 'Confirmar');
    this.acoes.confirmarPresenca(this.atual());
  }

  protected onReagendar(): void {
    this.eventos.acao(this.atual(), 'Reagendar');
    this.acoes.reagendar(this.atual());
  }

  /**
   * Only asks the question. The cancelling is in the function passed last, which is meant for the
   * member's yes.
   */
  protected onSolicitarCancelar(): void {
    void confirmar(
      this.modalService,
      {
        title: 'Cancelar agendamento',
        description:
          'Você realmente deseja cancelar o agendamento? Esta ação não poderá ser desfeita.',
        nao: { label: 'Voltar', fill: 'outline-forced' },
        sim: { label: 'Continuar', color: 'danger' },
        curtos: true,
      },
      () => void this.cancelar(),
    );
  }

  private async cancelar(): Promise<void> {
    // Logged here and not in onSolicitarCancelar, so opening the question and going back doesn't
    // count as a cancellation.
    this.eventos.acao(this.atual(), 'Cancelar');
    // Goes back to the list only after a truthy result. Otherwise the member stays here, with the
    // booking still on screen.
    if (await this.pagina.receber(this.acoes.cancelar(this.atual())))
      await this.navegacaoService.voltarPara('/produtos/saude-seguradora-agendamentos');
  }
}
