/*
 * Confirms the time chosen on the page before, from a draft in storage. `confirmar` checks the
 * time, fetches the active bookings, has an earlier one cancelled if the member agrees, and then
 * calls `agendar`. Cancelling and booking are separate requests, so either answer may get lost
 * between them; the flags `enviada`, `semAnterior` and `agendada` remember how far the page got,
 * for the messages and for the next attempt. A success ends in `concluir`, whether the back end
 * confirmed it or the booking was found in the list.
 */
import { Component, DestroyRef, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, catchError, firstValueFrom, from, map } from 'rxjs';

import { dadosParaConferir } from '#core/http/dados-da-resposta';
import { desfechoDesconhecido } from '#core/http/desfecho';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PedidoQueRetem } from '#core/navigation/pedido-que-retem';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { escaparHtml } from '#core/text/accent-fold';
import { HORARIO_PASSOU, jaPassou, lerMomentoDaClinica } from '#core/text/momento';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { MapaDoPrestadorComponent } from '../../mapa-do-prestador-component';
import { pontoDe } from '../../ponto-de';
import { SemBuscaComponent } from '../../sem-busca-component';
import { acaoDoGuia } from '../acao-do-guia';
import { dataDe, horaDe } from '../formatos';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { Agendamento, Id } from '../registros';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';
import { MensagensGuiaDezeviz } from '../services/mensagens-guia-dezeviz';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { DataHoraAgendamentoComponent } from '../widgets/data-hora-agendamento-component';
import { GmsLocalAtendimentoComponent } from '../widgets/gms-local-atendimento-component';

/**
 * Added to the failure text only when `semAnterior` is set; the line breaks set it apart from the
 * reason for the failure.
 */
const SEM_A_ANTERIOR =
  '<br><br>A sua consulta anterior já foi cancelada. Escolha outro horário para não ficar sem consulta.';

/** Books the chosen time. A member can have only one booking at a time: the earlier one is cancelled first. */
@Component({
  selector: 'app-confirmar-agendamento-online',
  imports: [
    DataHoraAgendamentoComponent,
    GenericHeaderComponent,
    GmsLocalAtendimentoComponent,
    IonContent,
    IonFooter,
    MapaDoPrestadorComponent,
    SemBuscaComponent,
  ],
  templateUrl: './confirmar-agendamento-online-page.html',
  styles: 'mapa-do-prestador { flex: 1 } .ui-card { gap: var(--space-3) }',
})
export class ConfirmarAgendamentoOnlinePage {
  private readonly agendamentoService = inject(AgendamentoOnlineService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly mensagens = inject(MensagensGuiaDezeviz);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);
  /**
   * Both the cancellation and the booking run through this one object, which `canDeactivate` asks
   * whether the page may be left.
   */
  private readonly pedido = new PedidoQueRetem();
  /**
   * Set in `concluir` alone. Until then the page counts as unfinished if it has a draft.
   */
  private agendada = false;
  /** This page has sent the booking. It may have arrived although the answer was lost. */
  private enviada = false;
  /** The earlier booking has been cancelled for the new one, which isn't booked yet. */
  private semAnterior = false;

  protected readonly agendamento = GuiaMedicoDezevizStorage.getDadosPreAgendamentoOline();
  protected readonly local = this.agendamento?.profissional.locaisAtendimento?.at(0);
  protected readonly ponto = pontoDe(this.local?.coordenada);

  /** The patient is always the member, whoever the search was for: the family doctor is the member's own. */
  protected readonly paciente = computed(() => {
    const usuario = this.usuarioService.usuario();
    return usuario?.beneficiarios.find(({ clienteId }) => clienteId === usuario.clienteId)?.nome;
  });

  /**
   * The order matters: nothing may be cancelled before the time, the member and the active
   * bookings have been checked. Errors not caught here reach `acaoDoGuia`, which shows them.
   */
  protected readonly confirmar = acaoDoGuia(async () => {
    // Check this first: the earlier booking must not be cancelled for a time that has passed.
    if (jaPassou(this.agendamento?.dataHoraAgendamento))
      return this.mensagens.exibirMensagemPopup('Atenção', HORARIO_PASSOU);
    const { clienteId } = await this.usuarioService.atual();
    // Fetched afresh at each attempt, because an attempt before may have changed the bookings
    // without this page getting the answer.
    const ativos = await firstValueFrom(
      this.agendamentoService.listarAgendamentosAtivos(clienteId),
    );
    // The member may have left during the requests. Then stop before anything is cancelled or
    // booked.
    if (!this.agendamento || this.destroyRef.destroyed) return;
    // A second attempt after a lost answer: the new booking may already be in the list. Without
    // this check it would be taken for the earlier one, and the member asked to cancel it.
    if (this.enviada && this.estaEntre(ativos)) return this.concluir();
    const anterior = ativos?.at(0);
    if (anterior) {
      if (!(await this.perguntarSeTroca(anterior))) return;
      // Note this before sending: the cancellation may arrive although its answer gets lost.
      this.semAnterior = true;
      try {
        await this.pedido.fazer(this.agendamentoService.cancelar(anterior.agendamentoId));
      } catch (erro) {
        // A failure with a known outcome goes on to `acaoDoGuia`. With an unknown one the booking
        // isn't sent, as the earlier consultation may still stand.
        if (!desfechoDesconhecido(erro)) throw erro;
        return this.mensagens.exibirMensagemPopup(
          'Atenção',
          'A conexão caiu e não sabemos se a sua consulta atual foi cancelada. A nova ainda não foi marcada. Tente de novo ou confira em Minhas consultas.',
        );
      }
    }
    await this.agendar(clienteId, this.agendamento.disponibilidadeId);
  });

  constructor() {
    // Loads the member so that `paciente` gets its name. A failure is ignored here because
    // `confirmar` calls `atual` again and reports it.
    this.usuarioService.atual().catch(() => undefined);
    inject(FormulariosAbertos).avisarAoFechar(() => !!this.agendamento && !this.agendada, {
      comRascunho: () => true,
    });
    // Can be passed without a wrapper, since the storage's functions don't use `this`.
    this.destroyRef.onDestroy(GuiaMedicoDezevizStorage.deleteDadosPreAgendamentoOline);
  }

  canDeactivate(): boolean {
    return this.pedido.podeSair();
  }

  private perguntarSeTroca({
    profissional,
    dataHoraAgendamento: quando,
  }: Agendamento): Promise<boolean> {
    // Without a name the whole "com Dr(a)." part is left out. Day and hour are both in the
    // clinic's zone: 2025-03-06T01:30:00Z reads as 05/03/2025 às 22:30.
    const medico = escaparHtml(profissional?.nomeProfissional);
    return perguntar(this.modalService, {
      title: 'Atenção',
      description: `Você já possui uma consulta agendada${medico && ` com Dr(a). ${medico}`} para o dia ${dataDe(quando)} às ${horaDe(quando)}. Para agendar uma nova, é necessário cancelar a atual primeiro! Deseja cancelar a consulta atual e marcar uma nova?`,
      nao: 'Não',
      sim: { label: 'Sim', color: 'primary' },
    });
  }

  private async agendar(clienteId: Id, disponibilidadeId: Id): Promise<void> {
    // Set before sending, so that an attempt after a lost answer knows to look for the booking.
    this.enviada = true;
    try {
      // `catchError` sits inside the request given to `pedido`, so the lookup after a failure is
      // still part of the same pending request.
      await this.pedido.fazer(
        this.agendamentoService
          .salvar(clienteId, disponibilidadeId)
          .pipe(catchError((erro: unknown) => this.seEstiverAgendada(clienteId, erro))),
      );
    } catch (erro) {
      // The outcome is known: the time wasn't booked. If the earlier consultation was given up for
      // it, the member must learn that they now have none.
      if (!desfechoDesconhecido(erro))
        return this.mensagens.exibirFalha(erro, this.semAnterior ? SEM_A_ANTERIOR : undefined);
      return this.mensagens.exibirMensagemPopup(
        'Atenção',
        'A conexão caiu e não sabemos se a consulta foi agendada. Confira em Minhas consultas antes de tentar de novo.',
      );
    }
    // Also reached when `salvar` failed but the lookup found the booking.
    await this.concluir();
  }

  private async concluir(): Promise<void> {
    // Set before the window opens, so the page no longer counts as unfinished while the message is
    // read.
    this.agendada = true;
    await this.mensagens.exibirMensagemPopup(
      'Agendamento Online',
      'Consulta agendada com sucesso!',
    );
    // The member may have left while the window was open; don't move them away from where they are
    // now.
    if (!this.destroyRef.destroyed)
      await this.navegacaoService.voltarPara('/guia-medico-seguros-old/home');
  }

  /**
   * The booking may have succeeded although its answer was lost. Then browsers send the request again by
   * themselves, and the back end refuses it, since this very member has taken the time. So look for the booking
   * before reporting a failure.
   */
  private seEstiverAgendada(clienteId: Id, erro: unknown): Observable<unknown> {
    const lista = this.agendamentoService.listarAgendamentosAtivos(clienteId);
    return from(dadosParaConferir(lista.pipe(map((data) => ({ data }))))).pipe(
      map((ativos) => {
        // Throws the error of `salvar`, so that `agendar` judges the request that matters. If the
        // booking is there, the stream ends normally and counts as a success.
        if (!this.estaEntre(ativos)) throw erro;
      }),
    );
  }

  private estaEntre(ativos: Agendamento[] | undefined): boolean {
    // Compares instants as numbers, so two notations of the same moment match. A time that can't
    // be read becomes NaN, which equals nothing, not even another NaN.
    const quando = +lerMomentoDaClinica(this.agendamento?.dataHoraAgendamento);
    return !!ativos?.some((um) => +lerMomentoDaClinica(um.dataHoraAgendamento) === quando);
  }
}
