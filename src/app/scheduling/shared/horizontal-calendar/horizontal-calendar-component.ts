import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  model,
} from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { lerData } from '#core/text/dayjs';
import { type Dia, diasEntre, hoje, somarDias } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { mostrarNaFila } from '#ui/controls/scroll/mostrar-na-fila';

const FORMATO = 'YYYY-MM-DD';
/** How many days of the next month the strip shows after the month of the chosen day. */
const DIAS_A_FRENTE = 14;

/** A strip of days, and a link to the whole calendar. */
@Component({
  selector: 'horizontal-calendar',
  template: `
    <div class="ui-section-head">
      <h2>Data do agendamento</h2>
      <button type="button" class="ui-link" aria-haspopup="dialog" (click)="abrirCalendario()">
        Ver calendário
      </button>
    </div>
    <div class="ui-scroller">
      @for (dia of days(); track dia.date) {
        <button
          type="button"
          class="opcao"
          [disabled]="dia.disabled"
          [attr.aria-pressed]="dia.date === value()"
          (click)="value.set(dia.date)"
        >
          <span class="ui-small">{{ dia.weekday }}</span>
          <span class="ui-number">{{ dia.rotulo }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: '../opcao.scss',
  styles: `
    span {
      display: block;
    }

    /* Snapping would pull the chosen day beyond the edge again. */
    .ui-scroller {
      scroll-snap-type: none;
    }
  `,
  host: { class: 'ui-section', '[class.remoto]': 'isTelemedicina()' },
})
export class HorizontalCalendarComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modalService = inject(ModalService);

  /** The days that can be chosen, sorted. At least one. */
  readonly datasValidas = input.required<Dia[]>();
  readonly value = model<Dia>();
  readonly isTelemedicina = input(false);

  /**
   * The first day of the month to which the calendar has led. The strip begins there, not with the month of
   * `value`: otherwise a tap on a day of the next month would take away the days before it.
   *
   * If the day from the calendar is no longer free, the page chooses an earlier one. The strip then begins with the
   * first free day again, and stays so.
   */
  private readonly mesAberto = linkedSignal<Dia | undefined, Dia | undefined>({
    source: this.value,
    computation: (escolhido, antes) =>
      antes?.value && escolhido && antes.value <= escolhido ? antes.value : undefined,
  });

  protected readonly days = computed(() => {
    const validas = this.datasValidas();
    const escolhido = this.value() ?? validas[0];
    const doMes = this.mesAberto() ?? validas[0];
    const primeiro = doMes > validas[0] ? doMes : validas[0];
    const ultimo = lerData(escolhido)
      .endOf('month')
      .add(DIAS_A_FRENTE, 'day')
      .format(FORMATO) as Dia;
    return Array.from({ length: diasEntre(primeiro, ultimo) + 1 }, (_, indice) => {
      const date = somarDias(primeiro, indice);
      const data = lerData(date);
      const weekday =
        date === hoje() ? 'Hoje' : StringUtils.comMaiuscula(data.format('ddd').replace('.', ''));
      return { date, weekday, rotulo: data.format('DD / MMMM'), disabled: !validas.includes(date) };
    });
  });

  constructor() {
    afterRenderEffect(() => {
      this.value();
      this.mesAberto();
      mostrarNaFila(this.host.querySelector('[aria-pressed="true"]'));
    });
  }

  protected async abrirCalendario(): Promise<void> {
    const modal = await this.modalService.showModalCalendarioPicker({
      initialValue: this.value(),
      initialValueFormat: FORMATO,
      selectedValueFormat: FORMATO,
      datasValidas: this.datasValidas(),
    });
    const { data } = await modal.onWillDismiss<Dia>();
    if (!data || !this.datasValidas().includes(data)) return;
    this.value.set(data);
    this.mesAberto.set(lerData(data).startOf('month').format(FORMATO) as Dia);
  }
}
