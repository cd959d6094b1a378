/*
 * Loads a patient's readings for a period and turns them into labelled measurements and a chart.
 * The form holds a draft of the dates, while `filtro` holds the applied ones: only a change of
 * `filtro` or of the patient's code makes `medicoes` load again, and `grafico` follows from its
 * value. Changes to the start date act on the draft at once, by limiting the end calendar and
 * clearing an end date that no longer fits.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AvisoService } from '#core/overlays/aviso-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerData } from '#core/text/dayjs';
import { type Dia, formatarDia, hoje, lerDia, somarDias } from '#core/text/dia';
import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { NgcChartsLineChartComponent } from '#ui/display/charts/line/ngc-charts-line-chart-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { GlicosimetroService } from '../glicosimetro-service';
import {
  GLICOSE_MAXIMA,
  GLICOSE_MINIMA,
  TipoGlicose,
  foraDaFaixa,
  ultimoDiaDoPeriodo,
} from './glicose';

const DIAS_INICIAIS = 15;
const SEM_DADOS =
  'Você não possui dado registrado. Realize a sincronização com o glicosímetro para iniciar os registros dos seus dados.';
/** Space above and below the lines of the chart, in mg/dL. */
const FOLGA = 20;

/** A chart of a period's glucose readings, with the limits of the normal range. */
@Component({
  selector: 'app-glicosimetro-grafico',
  imports: [
    CalendarioPickerDirective,
    CustomInputComponent,
    DataMomentPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    NgcChartsLineChartComponent,
    ParaQuemComponent,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './glicosimetro-grafico-page.html',
  styles: `
    .grafico {
      height: 240px;
    }
  `,
  host: { line: 'plano' },
})
export class GlicosimetroGraficoPage {
  private readonly avisoService = inject(AvisoService);
  private readonly glicosimetroService = inject(GlicosimetroService);

  /** The patient's code. */
  readonly special = input.required<number>();

  protected readonly semDados = SEM_DADOS;
  /**
   * Must stay above `filtro` and `dataInicio`, whose initial values are read from it. On 16 March
   * the draft starts as 1 to 16 March.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    dataInicio: formatarDia(somarDias(hoje(), -DIAS_INICIAIS)),
    dataFim: formatarDia(hoje()),
  });
  private readonly filtro = signal(this.form.getRawValue());
  /**
   * `valueChanges` doesn't emit the current value, so without `initialValue` the end calendar
   * would have no start date until the first edit.
   */
  private readonly dataInicio = toSignal(this.form.controls.dataInicio.valueChanges, {
    initialValue: this.filtro().dataInicio,
  });

  protected readonly calendarioDoInicio = {
    title: 'Data inicial',
    /** A getter, so that it is today's date whenever the calendar opens. */
    get maxValue() {
      return new Date();
    },
  };
  /**
   * Has no configuration while the start date can't be read. Otherwise the end may lie between the
   * start and 30 days later, or today if that comes first.
   */
  protected readonly calendarioDoFim = computed(() => {
    const inicio = lerDia(this.dataInicio());
    return (
      inicio && {
        title: 'Data final',
        minValue: lerData(inicio).toDate(),
        maxValue: lerData(ultimoDiaDoPeriodo(inicio)).toDate(),
      }
    );
  });
  protected readonly medicoes = recurso({
    // A blank date is sent as null. After the filters are cleared, both are null and the search
    // has no period.
    params: () => ({
      cdPaciente: this.special(),
      dataFim: this.filtro().dataFim || null,
      dataInicio: this.filtro().dataInicio || null,
    }),
    // An absent answer, `valido` false or a missing list all become an empty list, so the rest of
    // the page handles one case. The code in `localAfericao` is converted to a number to look up
    // its label, and unknown codes give "Sem Tipo".
    stream: ({ params }) =>
      dadosSeHouver(this.glicosimetroService.buscaSinaisVitais(params)).pipe(
        map((busca) =>
          ((busca?.valido && busca.sinaisVitais) || []).map((sinal) => ({
            ...sinal,
            tipo: TipoGlicose.tipoGlicose(Number(sinal.localAfericao)),
            fora: foraDaFaixa(sinal.valor),
          })),
        ),
      ),
  });
  protected readonly limites = [
    { name: 'Glicose máxima', value: GLICOSE_MAXIMA },
    { name: 'Glicose mínima', value: GLICOSE_MINIMA },
  ];
  protected readonly grafico = computed(() => {
    // The sort puts the oldest reading first. It works on the new array from `map`, so the order
    // in `medicoes` stays as received.
    const series = (this.medicoes.value() ?? [])
      .map(({ dataColeta, valor }) => ({ name: lerData(dataColeta).toDate(), value: valor }))
      .sort((uma, outra) => +uma.name - +outra.name);
    // Including the limits keeps both limit lines inside the chart, and keeps `Math.min` from
    // getting an empty list, for which it returns Infinity. With no readings the axis runs from 40
    // to 150; a reading of 180 raises the top to 200.
    const valores = [...series, ...this.limites].map(({ value }) => value);
    return {
      series: [{ name: 'Glicose em mg/dL', series }],
      de: Math.min(...valores) - FOLGA,
      ate: Math.max(...valores) + FOLGA,
    };
  });
  protected readonly diaEMes = (data: unknown) => lerData(data as Date).format('DD/MM');

  constructor() {
    // The period is usually the same as before, so no parameter changes and only an explicit
    // reload can bring in new readings.
    aoVoltar(() => this.medicoes.reload());
    this.form.controls.dataInicio.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((data) => this.alteradaDataInicio(lerDia(data)));
  }

  protected onAplicarFiltros(): void {
    const periodo = this.form.getRawValue();
    // Comparing the two negations accepts both dates or neither. With just one of them, the
    // applied period stays as it was and the member is asked for the other.
    if (!periodo.dataInicio === !periodo.dataFim) this.filtro.set(periodo);
    else void this.avisoService.pedir('Preencha o Período Inicial e Final', 'tertiary');
  }

  protected onLimparFiltros(): void {
    this.form.setValue({ dataInicio: '', dataFim: '' });
    this.onAplicarFiltros();
  }

  /**
   * Clears the end date if it precedes the new start or exceeds the longest period. If today is 10
   * March and the end is 10 March, a start of 1 January allows 31 January at the latest, so the
   * end is cleared. Setting `dataFim` doesn't trigger this method again, since it listens only to
   * `dataInicio`.
   */
  private alteradaDataInicio(inicio: Dia | null): void {
    const { dataFim } = this.form.controls;
    const fim = lerDia(dataFim.value);
    if (inicio && fim && (fim < inicio || fim > ultimoDiaDoPeriodo(inicio))) dataFim.setValue('');
  }
}
