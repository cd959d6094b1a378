import { formatNumber } from '@angular/common';

import { dayjs } from '#core/text/dayjs';

/** What every chart of the set takes. */

export type ChartName = string | number | Date;

export interface ChartDataItem {
  name: ChartName;
  /** A number, also as text. Without one the point counts as missing. */
  value?: number | string | null;
  /** The band around a point of a line. */
  min?: number | null;
  max?: number | null;
  /** Travels with the point, as JSON. */
  extra?: ChartItemExtra;
  /** The name of the series that the point came from, in what a line chart reports. */
  series?: ChartName;
}

export interface ChartItemExtra {
  /** Second line under the point's tick. */
  subtitle?: string;
  /** Follows the value in a bar's balloon. */
  display?: string;
  /** A percentage, shown in place of the value. */
  eficiencia?: number;
  pressaoDiastolica?: number;
  color?: string;
  percent?: string;
  /** `false` where nothing was measured: the bar's 0 is no figure. */
  alterado?: boolean;
  [outro: string]: unknown;
}

export interface ChartSeries {
  name: ChartName;
  series: ChartDataItem[];
}

/** A highlighted point, or a whole series or legend entry by its name alone. */
export type ChartEntry = Pick<ChartDataItem, 'name'> & Partial<ChartDataItem>;

export interface ChartActivation {
  value: ChartEntry;
  entries: ChartEntry[];
}

/** "linear" colours follow the value, "ordinal" ones the name. */
export type ChartSchemeType = 'ordinal' | 'linear';

/** The name of a built-in scheme, or colours of one's own. */
export type ChartScheme = string | { domain: readonly string[] };

export type ChartCustomColors =
  ((name: ChartName) => string) | readonly { name: ChartName; value: string }[];

/** The plot area, in whole pixels. */
export interface ChartDimensions {
  width: number;
  height: number;
  /** From the chart's left edge. */
  xOffset: number;
}

/** What tells names apart: two dates of the same moment are one. */
export function nameKey(name: unknown): unknown {
  return name instanceof Date ? name.getTime() : name;
}

/** The number in a value; none in what is missing, infinite or no number. */
export function chartNumber(value: unknown): number | undefined {
  if (value == null || value === '' || typeof value === 'boolean') return undefined;
  const number = Number(value);
  return Number.isFinite(number) ? number : undefined;
}

/** A name or value as people read it. */
export function chartText(value: unknown): string {
  if (value == null) return '';
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? '' : dayjs(value).format('L');
  if (typeof value !== 'number') return String(value);
  if (!Number.isFinite(value)) return '';
  return Math.abs(value) < 1e15
    ? formatNumber(value, 'pt-BR')
    : value.toPrecision(3).replace('.', ',');
}
