import type { ConfigType } from 'dayjs';

import type { LinkRecurso } from '#core/models/link-recurso';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import type { ChartItemExtra } from '#ui/display/charts/frame/chart-data';

export type TipoPeriodo = 'hoje' | 'semanal' | 'mensal' | 'personal';

/** One day of a period, and one bar of its chart. */
export interface ItemPeriodo {
  name: string;
  value: number;
  /** `alterado`: a value was written, even if it was 0. */
  extra: ChartItemExtra & { subtitle: string; alterado: boolean };
  links?: LinkRecurso[];
}

/** The first and the last day of a period that the member has chosen. */
export interface PeriodoEscolhido {
  periodo_inicial: Dayjs;
  periodo_final: Dayjs;
}

const CHAVE = 'YYYY-MM-DD';
const BUSCA = 'DD/MM/YYYY';

/** The days of a chart, to be filled with values once: each load takes a new `PeriodoHelper`. */
export class PeriodoHelper {
  readonly data = new Map<string, ItemPeriodo>();
  readonly format: string;
  readonly periodo: number;
  private readonly inicio: Dayjs;
  private readonly ultimo: Dayjs;

  private constructor(inicio: Dayjs, dias: Dayjs[], format: string) {
    this.format = format;
    this.periodo = dias.length;
    this.inicio = inicio;
    this.ultimo = dias.at(-1) ?? inicio;
    // The chart tells its bars apart by their names: in a period of more than a year they need the year.
    const rotulo = dias.length > 365 ? 'D/MMM/YY' : 'D/MMM';
    for (const dia of dias) {
      this.data.set(dia.format(format), {
        name: dia.isSame(dayjs(), 'day') ? 'HOJE' : dia.format(rotulo).toUpperCase(),
        value: 0,
        extra: { subtitle: dia.format('ddd')[0].toUpperCase(), alterado: false },
      });
    }
  }

  static newHoje(format = CHAVE): PeriodoHelper {
    return new PeriodoHelper(dayjs(), [dayjs()], format);
  }

  static newUltimaSemana(format = CHAVE): PeriodoHelper {
    return PeriodoHelper.newInicioFim(dayjs().subtract(7, 'day'), dayjs(), format);
  }

  static newUltimoMes(format = CHAVE): PeriodoHelper {
    return PeriodoHelper.newInicioFim(dayjs().subtract(30, 'day'), dayjs(), format);
  }

  /** The days after `inicio` up to and including `fim`, whatever the two times of day. */
  static newInicioFim(inicio: ConfigType, fim: ConfigType, format = CHAVE): PeriodoHelper {
    const [de, ate] = [inicio, fim].map((dia) => lerData(dia).startOf('day').hour(12));
    const length = Math.max(0, Math.round(ate.diff(de, 'day', true)));
    const dias = Array.from({ length }, (_, i) => de.add(i + 1, 'day'));
    return new PeriodoHelper(de, dias, format);
  }

  /**
   * The days of a fixed period such as "semanal", or of the member's own period, including its first and last
   * day.
   */
  static de(periodo: Exclude<TipoPeriodo, 'personal'> | PeriodoEscolhido, format = CHAVE) {
    if (periodo === 'hoje') return PeriodoHelper.newHoje(format);
    if (periodo === 'semanal') return PeriodoHelper.newUltimaSemana(format);
    if (periodo === 'mensal') return PeriodoHelper.newUltimoMes(format);
    const vespera = periodo.periodo_inicial.subtract(1, 'day');
    return PeriodoHelper.newInicioFim(vespera, periodo.periodo_final, format);
  }

  /** A day outside the period is dropped; a second value replaces the first. */
  setValue(chave: string, value: number, links?: LinkRecurso[]): void {
    this.executeFunction(chave, (item) => Object.assign(item, { value }, links && { links }));
  }

  setValueBydataISO(data: ConfigType, value: number): void {
    this.setValue(lerData(data).format(this.format), value);
  }

  executeFunction(chave: string, escrever: (item: ItemPeriodo) => unknown): void {
    const item = this.data.get(chave);
    if (!item) return;
    escrever(item);
    item.extra.alterado = true;
  }

  hasValue(chave: string): boolean {
    return this.data.has(chave);
  }

  getFirstToBusca(): string {
    return this.inicio.format(BUSCA);
  }

  /** The day after the last one, as the wellness back end takes `dataFim`. */
  getLastToBusca(): string {
    return this.ultimo.add(1, 'day').format(BUSCA);
  }

  getValues(): ItemPeriodo[] {
    return [...this.data.values()];
  }

  getPeriodo(): number {
    return this.periodo;
  }

  getFormat(): string {
    return this.format;
  }
}
