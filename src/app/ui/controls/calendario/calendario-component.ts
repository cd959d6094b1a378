import {
  Component,
  ElementRef,
  Injector,
  type OnInit,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { EventoService } from '#core/cms/evento-service';
import { GlobalEventService } from '#core/device/global-event-service';
import { recurso, valorDe } from '#core/http/consulta';
import { DataUtils } from '#core/text/data-utils';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { montarSemanas } from './dia-calendario';

export type Data = string | Date | Dayjs;

const PASSOS: Record<string, number | undefined> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
};

/**
 * A calendar of one month, in which a day is chosen. The page changes the month with `previous()` and `next()`,
 * and shows `mesEAnoSelecionados()` above it.
 */
@Component({
  selector: 'calendario',
  templateUrl: './calendario-component.html',
  styleUrl: './calendario-component.scss',
})
export class CalendarioComponent implements OnInit {
  private readonly eventoService = inject(EventoService);
  private readonly globalEvent = inject(GlobalEventService);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly isModal = input(true, { transform: booleanAttribute });
  readonly dataSelecionada = input<Data | null>();
  /** The month to show first. If set, no day is marked until the member has chosen one. */
  readonly mesExibido = input<Data>();
  readonly dataMaxima = input<Data | null>();
  readonly dataMinima = input<Data | null>();
  /** If set, only these days can be chosen. */
  readonly datasValidas = input<readonly Data[] | null>();
  /** "EVENTOS" marks the days on which a health event begins. */
  readonly tipoCalendario = input<string | null>();

  /** Emits the shown month (1 to 12) when the calendar opens and at each change. */
  readonly onMesChange = output<{ mes: number; ano: number }>();
  /** Emits the chosen day. */
  readonly event = output<Dayjs>();

  /** From "domingo" to "sábado". */
  protected readonly semana = Array.from({ length: 7 }, (_, dia) =>
    dayjs().day(dia).format('dddd'),
  );
  readonly selecionada = linkedSignal(() => lerData(this.dataSelecionada() ?? new Date()));
  /** The first day of the month shown. */
  private readonly mes = linkedSignal(() =>
    lerData(this.mesExibido() ?? this.dataSelecionada() ?? new Date()).startOf('month'),
  );
  private readonly validas = linkedSignal(() => this.datasValidas());
  private readonly comEventos = computed(() => this.tipoCalendario()?.toUpperCase() === 'EVENTOS');

  private readonly eventos = recurso({
    params: () => (this.comEventos() ? this.mes() : undefined),
    stream: ({ params: mes }) =>
      this.eventoService.get(mes.toISOString(), mes.endOf('month').toISOString()),
  });

  readonly mesEAnoSelecionados = computed(
    () => `${DataUtils.retornarPalavraMes(this.mes().month() + 1)} ${this.mes().year()}`,
  );
  readonly days = computed(() => {
    const { eventos } = this;
    const inicios = valorDe(eventos)?.data ?? [];
    const validas = this.validas();
    return montarSemanas(this.mes().year(), this.mes().month(), {
      selecionada:
        this.mesExibido() && !this.dataSelecionada() ? null : lerDia(this.selecionada().toDate()),
      minima: comoMomento(this.dataMinima()),
      maxima: comoMomento(this.dataMaxima()),
      validas: validas ? new Set(validas.map(comoDia)) : undefined,
      comEvento: new Set(inicios.map(({ dataInicioEvento }) => lerDia(dataInicioEvento))),
    });
  });
  /** The number of the day that the Tab key reaches. The arrow keys lead to the others. */
  protected readonly alcancavel = linkedSignal(() => {
    const dias = this.days()
      .flat()
      .filter((dia) => dia !== null);
    const dia =
      dias.find(({ selected }) => selected) ?? dias.find(({ disabled }) => !disabled) ?? dias[0];
    return Number(dia.label);
  });

  constructor() {
    // The page answers `onMesChange` with the month's free days through this event. With `mudouMes` the month
    // is announced again, and that must happen synchronously: otherwise page and calendar would go on answering
    // each other.
    this.globalEvent.agendaAlterada
      .pipe(takeUntilDestroyed())
      .subscribe(({ datasValidas, mudouMes }) => {
        this.validas.set(datasValidas as Data[]);
        if (mudouMes) this.anunciar();
      });
  }

  ngOnInit(): void {
    this.anunciar();
  }

  next(): void {
    this.mostrar(this.mes().add(1, 'month'));
  }

  previous(): void {
    this.mostrar(this.mes().subtract(1, 'month'));
  }

  /** @param label the day of the month: "5" */
  selecionarItem(label: string): void {
    const dia = this.days()
      .flat()
      .find((dia) => dia?.label === label);
    if (!dia || dia.disabled) return;
    const data = this.mes().date(Number(label));
    this.selecionada.set(data);
    this.event.emit(data);
  }

  protected teclar(evento: KeyboardEvent, dia: number): void {
    const atual = this.mes().date(dia);
    const passo = PASSOS[evento.key];
    if (passo) this.focar(atual.add(passo, 'day'));
    else if (evento.key === 'PageUp') this.focar(atual.subtract(1, 'month'));
    else if (evento.key === 'PageDown') this.focar(atual.add(1, 'month'));
    else if (evento.key === 'Home') this.focar(atual.day(0));
    else if (evento.key === 'End') this.focar(atual.day(6));
    else return;
    evento.preventDefault();
  }

  private focar(data: Dayjs): void {
    if (!data.isSame(this.mes(), 'month')) this.mostrar(data.startOf('month'));
    this.alcancavel.set(data.date());
    afterNextRender(() => this.host.querySelector<HTMLElement>('button[tabindex="0"]')?.focus(), {
      injector: this.injector,
    });
  }

  private mostrar(mes: Dayjs): void {
    this.mes.set(mes);
    this.anunciar();
  }

  private anunciar(): void {
    if (this.comEventos()) return;
    this.onMesChange.emit({ mes: this.mes().month() + 1, ano: this.mes().year() });
  }
}

function comoMomento(data?: Data | null): Dayjs | undefined {
  return data ? lerData(data) : undefined;
}

function comoDia(data: Data) {
  return lerDia(lerData(data).toDate());
}
