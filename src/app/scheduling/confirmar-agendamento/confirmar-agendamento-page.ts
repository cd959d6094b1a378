/*
 * Shows the summary of a booking, sends it when the member confirms, and then cancels the booking
 * that it replaces, if there is one. The validations are loaded first, because onClickConfirmar
 * needs them to send the booking. Three signals carry the progress: falhou after an error,
 * confirmado once the new booking stands, and concluido when the old one has been dealt with as
 * well. The sending goes through MarcacaoService, whose pedido also decides whether the member may
 * leave the page.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, from } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { consultaPor } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { comPrazo } from '#core/storage/com-prazo';
import { lerMomentoDaClinica } from '#core/text/momento';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { WritenDatePipe } from '#core/text/writen-date-pipe';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AcoesDoAgendamentoService } from '../acoes-do-agendamento-service';
import type { Agendamento, ValidacaoAgendamento } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { AgendamentoStore } from '../agendamento-store';
import { enderecoDoLocal, nomeEConselho } from '../apresentacao';
import { EventosAgendamentoService } from '../eventos-agendamento-service';
import { type Marcacao, buscaValidacoes, solicitacaoDeConsulta } from '../marcacao';
import { MarcacaoService } from '../marcacao-service';
import { ErroAgendamentoComponent } from '../shared/espera-agendamento/erro-agendamento-component';
import { EsperaAgendamentoComponent } from '../shared/espera-agendamento/espera-agendamento-component';

/** In ms. The member can't leave the page before they know whether the replaced booking is cancelled. */
const ESPERA_PELO_CANCELAMENTO = 30_000;

/** The summary of a booking, which the member confirms. */
@Component({
  selector: 'app-confirmar-agendamento',
  imports: [
    EnviadoComponent,
    ErroAgendamentoComponent,
    EsperaAgendamentoComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  templateUrl: './confirmar-agendamento-page.html',
})
export class ConfirmarAgendamentoPage extends ScreenViewPage {
  private readonly acoes = inject(AcoesDoAgendamentoService);
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly agendamentoStore = inject(AgendamentoStore);
  private readonly eventos = inject(EventosAgendamentoService);
  private readonly marcacaoService = inject(MarcacaoService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly marcacao = input.required<Marcacao>();
  /** The booking that the new one replaces. */
  readonly agendamentoASerCancelado = input<Agendamento | null>();

  protected readonly inicio = '/produtos/saude-seguradora-agendamentos';
  /**
   * Set before the old booking is cancelled, so the new one already counts as made while that
   * still runs.
   */
  protected readonly confirmado = signal(false);
  /** The replaced booking has been cancelled too, or the member knows that it wasn't. */
  protected readonly concluido = signal(false);
  protected readonly falhou = signal(false);
  /**
   * Depends on marcacao, and is loaded again by onTentarNovamente.
   */
  protected readonly validacao = consultaPor(
    () => this.marcacao(),
    (marcacao) => this.agendamentoService.postBuscaValidacoes(buscaValidacoes(marcacao)),
    exigirDados,
  );
  /**
   * The pipes are created by hand and called as plain functions, since the rows are built here and
   * not in the template.
   */
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { agenda, carteira, horario } = this.marcacao();
    return [
      ['Prestador', nomeEConselho(agenda.profissional)],
      ['Especialidade', agenda.criteriosPesquisa.desEspecialidade],
      ['Data e hora', new WritenDatePipe().transform(horario.horAtendimento)],
      ['Endereço', enderecoDoLocal(agenda.local)],
      ['Beneficiário', agenda.pessoaMarcacao?.desNomePessoa],
      // Tells which card is used if the patient has several plans.
      ['Cartão', new NumeroCartaoPipe().transform(carteira, 'saude')],
      [
        'No lugar de',
        new WritenDatePipe().transform(this.agendamentoASerCancelado()?.horAtendimento),
      ],
    ];
  });

  constructor() {
    super();
    this.registrerScreenView('confirmacao_agendamento_saude_SV');
  }

  /**
   * Asks the same pedido that runs the cancelling in onClickConfirmar, so that step can hold the
   * member on the page too.
   */
  canDeactivate(): boolean {
    return this.marcacaoService.pedido.podeSair();
  }

  protected fechar(): void {
    const { carteira } = this.marcacao();
    void this.navegacaoService.concluir(this.inicio, { queryParams: { carteira } });
  }

  /**
   * The order matters: the new booking first, then the cancelling of the old one, and concluido
   * last. A failure while booking ends the method before anything is cancelled.
   */
  protected async onClickConfirmar(validacao: ValidacaoAgendamento): Promise<void> {
    const marcacao = this.marcacao();
    const { criteriosPesquisa, profissional } = marcacao.agenda;
    // criterios comes after the spread, so it replaces any criteria that solicitacaoDeConsulta
    // sets. It is the search that led to this agenda, completed with the sex and the name of the
    // professional.
    const solicitacao = {
      ...solicitacaoDeConsulta(marcacao),
      criterios: {
        ...criteriosPesquisa,
        sexo: profissional?.codSexo,
        nomeProfissional: profissional?.desNomeProfissional,
      },
      retornarIndisponiveis: this.agendamentoStore.getSnapshot().agendamento.retornarIndisponiveis,
    };
    // Handed to marcar as a function and not called here, so the click isn't counted merely by
    // preparing the request.
    const registrar = () =>
      this.eventos.cliqueNoTipo(marcacao.horario.codTipoAtendimento, 'Confirmar');
    try {
      // Two ways to end without a booking: a false result leaves the page as it was, with the
      // summary still there, while an error sets falhou.
      if (!(await this.marcacaoService.marcar(solicitacao, validacao, registrar))) return;
    } catch {
      this.falhou.set(true);
      return;
    }
    this.confirmado.set(true);
    // cancelarAnterior starts at once, because from receives a promise that is already running. It
    // handles a refused or lost cancelling itself, by telling the member, so the steps below still
    // follow.
    await this.marcacaoService.pedido.fazer(from(this.cancelarAnterior()));
    await this.navegacaoService.concluirAqui(this.inicio);
    this.concluido.set(true);
  }

  /**
   * Only loads the validations again. The booking isn't sent a second time until the member
   * confirms once more.
   */
  protected onTentarNovamente(): void {
    this.falhou.set(false);
    this.validacao.reload();
  }

  /** Only after the new booking is confirmed: otherwise the member could lose both. */
  private async cancelarAnterior(): Promise<void> {
    const anterior = this.agendamentoASerCancelado();
    // The plus turns each moment into a number, so that === compares the times and not two
    // separate objects. With the old booking at 09:00 and the new one at 10:00 on the same day,
    // the numbers differ and the old one is cancelled.
    const novo = +lerMomentoDaClinica(this.marcacao().horario.horAtendimento);
    // If the time is the same, the back end has changed the old booking: cancelling it would cancel the new
    // one.
    if (!anterior || +lerMomentoDaClinica(anterior.horAtendimento) === novo) return;
    try {
      const pedido = this.agendamentoService.putCancelar(anterior, true);
      // firstValueFrom also rejects if the request completes without a value, so a missing answer
      // ends in the catch like a refused one.
      await comPrazo(firstValueFrom(pedido.pipe(exigirEscritaAceita())), ESPERA_PELO_CANCELAMENTO);
    } catch {
      // The request may have arrived, and only its answer got lost.
      if (await this.acoes.foiCancelado(anterior)) return;
      // Reached only if the old booking isn't known to be cancelled. The new one stands in any
      // case, so the member is asked to cancel the other by hand and no error is thrown.
      await this.marcacaoService.avisar(
        'O novo horário está marcado, mas não conseguimos cancelar o anterior. Cancele-o em Meus agendamentos.',
      );
    }
  }
}
