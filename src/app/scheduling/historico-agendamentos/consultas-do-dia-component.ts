/*
 * Shows cards for the bookings that matter right now, with a running countdown and, for video
 * consultations, a button that fetches the room link and opens it. Everything time-dependent reads
 * one clock signal, `agora`, so the filter, the day labels, the countdown and the button state
 * change together on a tick. The clock's pace depends in turn on whether the filter finds any
 * bookings. This loop settles because the pace reaches the clock through an observable and not by
 * a direct signal read.
 */
import { Component, type Signal, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, fromEvent, map, merge, switchMap, timer } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { estaAVista } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { lerDia } from '#core/text/dia';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { Agendamento } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { diaNaClinica, getTempoRestante, podeAcessarOLink, salaAberta } from '../apresentacao';
import { TipoConsulta } from '../tipo-consulta';

/**
 * The `codStatusHorario` value that keeps a booking out of `consultas`, even if it is for today.
 */
const CANCELADO = 6;

/** Today's bookings, each with the time left until it begins, and the links to video consultations. */
@Component({
  selector: 'app-consultas-do-dia',
  imports: [TitleCasePipe],
  template: `
    @if (consultas().length) {
      <section class="ui-scroller" aria-label="Consultas de hoje" tabindex="0">
        @for (consulta of consultas(); track consulta.idHorario) {
          <div class="ui-card is-line">
            <p class="ui-small">
              <i aria-hidden="true" [class]="consulta.iconTipoAtendimento"></i>
              {{ dia(consulta) }} · {{ consulta.nomeTipoAtendimento }}
            </p>
            <h2>{{ consulta.especialidade?.desEspecialidade | titlecase }}</h2>
            <p>
              {{ consulta.profissional?.desNomeProfissional | titlecase }}<br />
              Começa em
              <strong class="ui-number">{{
                getTempoRestante(consulta.horAtendimento, agora())
              }}</strong>
            </p>
            @if (consulta.tipoAtendimento.codTipoAtendimento === Telessaude) {
              <button
                type="button"
                class="ui-button is-small"
                [disabled]="!podeAcessarOLink(consulta.horAtendimento, agora())"
                [attr.aria-busy]="abrirLinkConsulta.emCurso()"
                (click)="abrirLinkConsulta(consulta)"
              >
                Entrar na consulta
              </button>
              @if (!salaAberta(consulta.horAtendimento, agora())) {
                <p class="ui-small">A sala abre 15 minutos antes.</p>
              }
            }
          </div>
        }
      </section>
    }
  `,
  styles: `
    .ui-card {
      width: 88%;
    }

    .ui-card:only-child {
      width: 100%;
    }

    i {
      margin-inline-end: var(--space-1);
    }
  `,
})
export class ConsultasDoDiaComponent {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);

  /**
   * May hold bookings of any day and status, since `consultas` does the filtering.
   */
  readonly agendamentos = input.required<Agendamento[]>();

  /**
   * While this is false, `passo` is undefined and the clock stops at its last value.
   */
  private readonly aVista = estaAVista();
  /**
   * How often the countdown is updated, in ms: every second if there is one, otherwise every minute. Never
   * while the page isn't visible.
   */
  private readonly passo = computed((): number | undefined =>
    this.aVista() ? (this.consultas().length ? 1000 : 60_000) : undefined,
  );
  /**
   * `consultas` is filtered again on every tick, but `passo` stays at 1000 as long as it has
   * entries. An unchanged computed value isn't emitted again, so `switchMap` keeps the running
   * timer instead of restarting it each second. The initial value lets `consultas` read the clock
   * before the first tick.
   */
  protected readonly agora: Signal<number> = toSignal(
    toObservable(this.passo).pipe(
      // Update at once when the app becomes visible again: another day may have begun.
      switchMap((passo) =>
        passo ? merge(timer(0, passo), fromEvent(document, 'visibilitychange')) : EMPTY,
      ),
      map(() => Date.now()),
    ),
    { initialValue: Date.now() },
  );
  /** Today's bookings, and those around midnight whose video room is open. */
  protected readonly consultas = computed(() =>
    this.agendamentos().filter(
      (consulta) =>
        consulta.codStatusHorario !== CANCELADO &&
        (this.dia(consulta) === 'Hoje' ||
          (consulta.tipoAtendimento.codTipoAtendimento === TipoConsulta.Telessaude &&
            podeAcessarOLink(consulta.horAtendimento, this.agora()))),
    ),
  );

  /**
   * Templates reach only members of the class, so the enum value and the imported functions are
   * repeated as fields.
   */
  protected readonly Telessaude = TipoConsulta.Telessaude;
  protected readonly getTempoRestante = getTempoRestante;
  protected readonly podeAcessarOLink = podeAcessarOLink;
  protected readonly salaAberta = salaAberta;

  /**
   * Compares days as text. Any later day gives 'Amanhã' and any earlier one 'Ontem', so the label
   * relies on `consultas` to keep distant days out. A date that can't be read becomes '' and sorts
   * before today, so it doesn't count as 'Hoje'.
   */
  protected dia({ datAtendimento }: Agendamento): string {
    const [dia, hoje] = [lerDia(datAtendimento) ?? '', diaNaClinica(this.agora())];
    return dia === hoje ? 'Hoje' : dia < hoje ? 'Ontem' : 'Amanhã';
  }

  /**
   * The template reads `emCurso()` of this wrapped function to mark the button as busy while a
   * link is being fetched.
   */
  protected readonly abrirLinkConsulta = umaVez(
    async ({ idHorario, desCodigoHorarioIntegracao, local }: Agendamento) => {
      const link = await aindaAqui(
        dadosOuNada(
          this.agendamentoService.getLinkConsulta(
            idHorario,
            desCodigoHorarioIntegracao,
            local?.desCnpj,
          ),
        ),
      );
      // Without a link there is nothing to open, so the member gets a message and can tap again.
      if (link) this.linkExternoService.abrirNavegadorExterno(link);
      else
        await this.modalService.showModalError(
          'Não foi possível abrir a sala da consulta. Ela abre 15 minutos antes do horário: tente novamente.',
        );
    },
  );
}
