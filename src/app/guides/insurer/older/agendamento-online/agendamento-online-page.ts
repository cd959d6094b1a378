/*
 * Lets the member pick a day and then a time with the doctor chosen earlier. The doctor and the
 * free days come from storage, read once when the page is created. The selected day follows from
 * the days not yet past, and a change of day loads that day's times. Picking a time stores a draft
 * of the booking and opens the confirmation page, which does the booking itself.
 */
import { Component, DestroyRef, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { dayjs } from '#core/text/dayjs';
import { formatarDia } from '#core/text/dia';
import { DiaCorrente } from '#core/text/dia-corrente';
import { jaPassou } from '#core/text/momento';
import { CalendarioComponent } from '#ui/controls/calendario/calendario-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SemBuscaComponent } from '../../sem-busca-component';
import { horaDe } from '../formatos';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { HorarioDisponivel, Profissional } from '../registros';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';
import { diaNoMesAnterior, diaNoMesPosterior } from './meses-com-agenda';

/** The family doctor's free days, and the times of the chosen one. */
@Component({
  selector: 'app-agendamento-online',
  imports: [
    CalendarioComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SemBuscaComponent,
  ],
  templateUrl: './agendamento-online-page.html',
  styleUrl: './agendamento-online-page.scss',
})
export class AgendamentoOnlinePage {
  private readonly agendamentoService = inject(AgendamentoOnlineService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly formatarDia = formatarDia;
  protected readonly horaDe = horaDe;

  protected readonly profissional =
    GuiaMedicoDezevizStorage.getProfissionalSelecionadoAgendamentoOline();
  /**
   * Cut to `YYYY-MM-DD`, so that comparing the strings compares the dates. The order stays as
   * stored, and `diaNoMesAnterior` needs it ascending.
   */
  private readonly oferecidos = (
    GuiaMedicoDezevizStorage.getDataDisponiveisAgendamentoOline() ?? []
  ).map((data) => dayjs(data).format('YYYY-MM-DD'));
  private readonly hoje = inject(DiaCorrente).hoje;
  protected readonly dias = computed(() => this.oferecidos.filter((dia) => dia >= this.hoje()));
  /**
   * Keeps the chosen day while it is still offered, else takes the first one, or '' if none is
   * left. With 2025-11-03 chosen out of 2025-11-03 and 2025-11-28, the selection moves to
   * 2025-11-28 once the 3rd is over.
   */
  protected readonly dataSelecionada = linkedSignal<string[], string>({
    source: this.dias,
    computation: (dias, antes) => dias.find((dia) => dia === antes?.value) ?? dias.at(0) ?? '',
  });
  protected readonly anterior = computed(() =>
    diaNoMesAnterior(this.dias(), this.dataSelecionada()),
  );
  protected readonly posterior = computed(() =>
    diaNoMesPosterior(this.dias(), this.dataSelecionada()),
  );

  protected readonly horarios = recurso({
    // Gives undefined, not '', without a doctor or a day.
    params: () => (this.profissional && this.dataSelecionada()) || undefined,
    // Past times are dropped when the answer arrives, not while the list is on screen. That is why
    // the confirmation page checks the time again.
    stream: ({ params: dia }) =>
      this.agendamentoService
        .listarHorariosDisponiveisCriacaoAgendamento(this.profissional?.profissionalId ?? '', dia)
        .pipe(map((horarios) => (horarios ?? []).filter(({ dataHora }) => !jaPassou(dataHora)))),
  });

  constructor() {
    // Reload: somebody else may have booked one of the times while the next page was open.
    aoVoltar(() => this.horarios.reload());
    // On destroy, not on leaving: the page lives on beneath the confirmation page.
    inject(DestroyRef).onDestroy(() => {
      GuiaMedicoDezevizStorage.deleteProfissionalSelecionadoAgendamentoOline();
      GuiaMedicoDezevizStorage.deleteDataDisponiveisAgendamentoOline();
    });
  }

  /**
   * Store first, then navigate: the next page reads the draft as soon as it is created.
   */
  protected agendarHorario(profissional: Profissional, horario: HorarioDisponivel): void {
    GuiaMedicoDezevizStorage.setDadosPreAgendamentoOline({
      dataHoraAgendamento: horario.dataHora,
      profissional,
      disponibilidadeId: horario.disponibilidadeId,
    });
    void this.navegacaoService.avancar('/guia-medico-seguros-old/confirmar-agendamento-online');
  }
}
