/*
 * Draws one booking as a row that opens its details and, where something can be done with it,
 * offers a menu to confirm, move or cancel it. The row changes nothing itself:
 * `AcoesDoAgendamentoService` carries out the actions and also reports whether a cancellation is
 * running, which replaces the status with a progress note. The menu entries are functions already
 * bound to a booking, so choosing one simply calls it. Cancelling takes one more step, a
 * confirmation dialog.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerDataNaClinica } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { AcoesDoAgendamentoService } from '../acoes-do-agendamento-service';
import type { Agendamento, StatusAgendamento } from '../agendamento';
import { acoesPossiveis } from '../apresentacao';
import { EventosAgendamentoService } from '../eventos-agendamento-service';
import { SituacaoAgendamentoComponent } from '../shared/situacao-agendamento/situacao-agendamento-component';

/** A booking in a list. A tap opens it; the button with the dots offers what can be done with it. */
@Component({
  selector: 'app-linha-agendamento',
  imports: [DataMomentPipe, SituacaoAgendamentoComponent, TitleCasePipe],
  template: `
    @let item = agendamento();
    @let nome = item.especialidade?.desEspecialidade ?? item.nomeTipoAtendimento | titlecase;
    <div class="ui-row-text">
      <div class="ui-section-head">
        <span class="quando ui-number">
          <strong>{{ item.horAtendimento | dataMoment: 'DD [de] MMM( [de] YYYY)' }}</strong>
          {{ item.horAtendimento | dataMoment: 'HH[h]mm' }}
        </span>
        @if (cancelando()) {
          <span class="ui-row-note" role="status">Cancelando agendamento…</span>
        } @else {
          <app-situacao-agendamento [agendamento]="item" [situacoes]="situacoes()" />
        }
      </div>
      <button type="button" class="ui-row-title ui-stretched" (click)="irDetalhesAgendamento()">
        {{ nome }}
      </button>
      <span class="ui-row-note">{{ item.profissional?.desNomeProfissional | titlecase }}</span>
      <span class="ui-row-note">{{ item.local?.desNomeLocal | titlecase }}</span>
      <span class="ui-row-note"
        ><i aria-hidden="true" [class]="item.iconTipoAtendimento"></i>
        {{ item.nomeTipoAtendimento }}</span
      >
    </div>
    @if (opcoes().length) {
      <button
        type="button"
        class="ui-icon-button"
        aria-haspopup="dialog"
        [attr.aria-label]="nome ? 'Opções de ' + nome : 'Opções'"
        (click)="oferecerOpcoes()"
      >
        <i class="fal fa-ellipsis-v" aria-hidden="true"></i>
      </button>
    } @else {
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    }
  `,
  styles: `
    :host {
      position: relative;
      align-items: flex-start;
      padding-block: var(--space-4);
    }

    .ui-section-head {
      align-items: center;
      gap: var(--space-1) var(--space-3);
      margin-bottom: var(--space-1);
    }

    .quando {
      font: var(--type-small);
    }

    .quando strong {
      color: var(--line-ink);
    }

    .ui-icon-button {
      margin: calc(var(--space-3) * -1);
    }
  `,
  host: { class: 'ui-row' },
})
export class LinhaAgendamentoComponent {
  private readonly acoes = inject(AcoesDoAgendamentoService);
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly eventos = inject(EventosAgendamentoService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly agendamento = input.required<Agendamento>();
  /**
   * Not required, as the statuses may still be loading when the row is drawn. Passed on to the
   * status label and to the details page.
   */
  readonly situacoes = input<StatusAgendamento[]>();

  /**
   * The running state lives in the shared service, so it isn't lost if this row is destroyed and
   * drawn again.
   */
  protected readonly cancelando = computed(() => this.acoes.cancelando(this.agendamento()));
  /**
   * An empty result makes the template show a plain arrow in place of the menu button.
   */
  protected readonly opcoes = computed(() => {
    const agendamento = this.agendamento();
    // Calculate again as time passes: after its hour a booking can't be changed.
    this.diaCorrente.agora();
    // Within this function `confirmar` is a flag that hides the imported dialog function of the
    // same name.
    const { confirmar, reagendar, cancelar } = acoesPossiveis(agendamento);
    // An action that isn't possible leaves a falsy entry, which the filter removes. If only
    // cancelling is possible, the menu has one entry.
    return [
      confirmar && {
        label: 'Confirmar presença',
        // Uses the booking captured above and doesn't read the input again: the menu may still be
        // open when the row gets another booking.
        item: () => this.acoes.confirmarPresenca(agendamento),
      },
      reagendar && { label: 'Reagendar', item: () => this.acoes.reagendar(agendamento) },
      cancelar && {
        label: 'Cancelar agendamento',
        // The menu expects a function without a result, so the promise is dropped on purpose.
        item: () => void this.onSolicitarCancelar(agendamento),
      },
    ].filter((opcao) => !!opcao);
  });

  protected irDetalhesAgendamento(): void {
    // Both inputs are read once, so the logged event and the opened page concern the same booking.
    const state = { agendamento: this.agendamento(), situacoes: this.situacoes() };
    this.eventos.acao(state.agendamento, 'Detalhar');
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/detalhes', {
      state,
    });
  }

  protected async oferecerOpcoes(): Promise<void> {
    // The options are those of the moment of the tap; later changes don't reach an open menu.
    // Closing the menu without a choice gives no entry, and the optional calls then do nothing.
    (await this.listaDeOpcoes.escolher<() => void>({ items: this.opcoes() }))?.item?.();
  }

  /** Takes the booking whose options were opened: by now, the line may show another one. */
  private async onSolicitarCancelar(agendamento: Agendamento): Promise<void> {
    // Text in square brackets is copied literally. In a Portuguese locale, 4 March 2030 at 09:05
    // becomes 'segunda-feira, 4 de março,<br>às 9h05'. The break is HTML, so the dialog has to
    // render the description as such.
    const quando = lerDataNaClinica(agendamento.horAtendimento).format(
      'dddd, D [de] MMMM,[<br>às] H[h]mm',
    );
    // Logged before the question is asked, so it counts taps on the menu entry and not completed
    // cancellations.
    this.eventos.cliqueNoTipo(agendamento.tipoAtendimento.codTipoAtendimento, 'Cancelar');
    // The cancellation is started only from the last argument, the callback for a yes. It isn't
    // awaited there; its progress shows through `cancelando`.
    await confirmar(
      this.modalService,
      {
        title: 'Deseja cancelar a consulta?',
        imagerUrl: 'assets/img/agendamento/pronto-blue.svg',
        description: `Sua Consulta será cancelada: <br><strong>${StringUtils.comMaiuscula(quando)}</strong>`,
        nao: { label: 'Voltar', fill: 'outline-forced' },
        sim: 'Confirmar',
        curtos: true,
        showCloseButton: true,
      },
      () => void this.acoes.cancelar(agendamento),
    );
  }
}
