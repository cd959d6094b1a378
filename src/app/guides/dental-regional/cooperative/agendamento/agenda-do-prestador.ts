/*
 * Holds what a member has picked for a booking and loads what can be picked next. The choices form
 * a chain of signals, specialty, type of care, day and time, in which a change to one empties
 * those after it. The requests form a second chain: the address gives the place of care, that and
 * the specialty give the agenda, and the agenda with the type of care gives the free days. Each
 * request waits until the values it needs are there. In the end escolha() puts both chains
 * together for the booking.
 */
import { type WritableSignal, computed, inject, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { Dia } from '#core/text/dia';
import { jaPassou } from '#core/text/momento';
import type { EscolhaDeAgendamento } from '../detalhes-agendamento-corvina-store-service';
import type {
  CodigoCorvina,
  FiltroDiasHorariosCorvina,
  ItemCorvina,
  TipoAtendimentoCorvina,
} from '../guia-corvina-models';
import { GuiaMedicoCorvinaService } from '../guia-medico-corvina-service';

export const PERIODOS = [
  { value: 'manha', text: 'Manhã' },
  { value: 'tarde', text: 'Tarde' },
  { value: 'noite', text: 'Noite' },
];

/**
 * Compares text, which works because the times are "HH:MM" with leading zeros. "11:59" is manha,
 * "12:00" is tarde and "18:00" is already noite.
 */
export function periodoDe(horario: string): string {
  return horario < '12:00' ? 'manha' : horario < '18:00' ? 'tarde' : 'noite';
}

/** The choices of a booking with one provider. Changing one clears those that depend on it. */
export class AgendaDoPrestador {
  /**
   * The constructor sets the two fields below only after the other initializers have run, so those
   * may read them only inside functions.
   */
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly prestadorCodigo: CodigoCorvina;
  private readonly enderecoId: () => CodigoCorvina | undefined;

  /**
   * Each signal below takes the one above it as its source, so the order of these four
   * declarations matters.
   */
  readonly especialidade = signal<ItemCorvina | undefined>(undefined);
  readonly tipoAtendimento = vazioQuandoMuda<TipoAtendimentoCorvina>(this.especialidade);
  readonly data = vazioQuandoMuda<Dia>(this.tipoAtendimento);
  readonly horario = vazioQuandoMuda<string>(this.data);

  readonly local = recurso({
    params: () => this.enderecoId(),
    // A place with no positive id counts as a failure. The agenda then has no place to ask for and
    // is not requested.
    stream: ({ params }) =>
      this.guia
        .ObterLocalAtendimentoCorvina(params)
        .pipe(map((local) => exigir(local && local.id > 0 && local.id))),
  });

  readonly agenda = recurso({
    params: () => {
      const especialidadeId = this.especialidade()?.codigo;
      if (especialidadeId === undefined || !this.local.hasValue()) return undefined;
      return {
        prestadorId: this.prestadorCodigo,
        especialidadeId,
        localAtendimentoId: this.local.value(),
      };
    },
    // An agenda without types of care would leave the member nothing to choose, so it is treated
    // as a failed load too.
    stream: ({ params }) =>
      this.guia
        .ObterAgendaCorvina(params)
        .pipe(map((agenda) => exigir(!!agenda?.tiposAtendimentos?.length && agenda))),
  });

  /**
   * Undefined until the specialty, the type of care and the agenda are all there, which holds back
   * the request for days. escolha() takes its ids from here as well, so the booking uses the same
   * ones as the search.
   */
  private readonly filtroDosDias = computed((): FiltroDiasHorariosCorvina | undefined => {
    const [especialidade, tipo] = [this.especialidade(), this.tipoAtendimento()];
    if (!especialidade || !tipo || !this.agenda.hasValue()) return undefined;
    return {
      agendaId: this.agenda.value().id,
      numeroDias: 0,
      numeroHorarios: 0,
      especialidadeCodigo: especialidade.codigo,
      prestadorCodigo: this.prestadorCodigo,
      tipoAtendimentoId: tipo.tiposAtendimento[0],
      maximoPorDia: tipo.maximoPorDia,
    };
  });

  readonly dias = recurso({
    paraEscolher: true,
    params: this.filtroDosDias,
    // Cuts dates to ten characters and times to five, so "14:30:00" becomes "14:30". Missing and
    // past times are dropped, then the days left with none, so a day on offer has at least one
    // time.
    stream: ({ params }) =>
      this.guia.ObterDiasHorariosAgendamento(params).pipe(
        map((dias) =>
          dias
            .filter(({ data }) => data)
            .map(({ data, horarios }) => ({
              dia: data.slice(0, 10) as Dia,
              horarios: (horarios ?? [])
                .flatMap(({ horario }) => horario?.slice(0, 5) ?? [])
                .filter((horario) => !jaPassou(`${data.slice(0, 10)}T${horario}`))
                .sort(),
            }))
            .filter(({ horarios }) => horarios.length),
        ),
      ),
  });

  /**
   * The times of the chosen day, or an empty list if no day is chosen, the days have not loaded,
   * or a reload no longer has that day.
   */
  readonly horarios = computed(
    () =>
      (this.dias.hasValue() &&
        this.dias.value().find(({ dia }) => dia === this.data())?.horarios) ||
      [],
  );

  constructor(prestadorCodigo: CodigoCorvina, enderecoId: () => CodigoCorvina | undefined) {
    this.prestadorCodigo = prestadorCodigo;
    this.enderecoId = enderecoId;
  }

  /** Undefined until the member has chosen a time, and if that time is no longer free. */
  escolha(): Omit<EscolhaDeAgendamento, 'preNatal'> | undefined {
    const [filtro, data, horario] = [this.filtroDosDias(), this.data(), this.horario()];
    // The chosen time is looked up again in the current list, because a reload of the days may
    // have removed it while the signal still holds it.
    if (!filtro || !data || !horario || !this.horarios().includes(horario)) return undefined;
    const { agendaId, tipoAtendimentoId, especialidadeCodigo: especialidadeId } = filtro;
    return { agendaId, tipoAtendimentoId, especialidadeId, data, horario };
  }
}

/**
 * A signal that can be written like any other but falls back to undefined when its source changes.
 * Setting the source to the value it already has changes nothing, so the later choices survive.
 */
function vazioQuandoMuda<T>(source: () => unknown): WritableSignal<T | undefined> {
  return linkedSignal<unknown, T | undefined>({ source, computation: () => undefined });
}

/**
 * Turns an empty answer into an error, so that the page can show a failed load instead of going on
 * with a missing value.
 */
function exigir<T>(valor: T | false | null): T {
  if (!valor) throw new Error('A resposta veio vazia');
  return valor;
}
