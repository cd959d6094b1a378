import { formatNumber } from '@angular/common';

import { dayjs } from '#core/text/dayjs';

/** The types of the data that all charts take. */

export type ChartName = string | number | Date;

export interface ChartDataItem {
  name: ChartName;
  /** A number, or a number as text. Otherwise the value counts as missing. */
  value?: number | string | null;
  /** The lowest and the highest value at a point of a line. The line chart shades the area between them. */
  min?: number | null;
  max?: number | null;
  /** Further data of the point. They are copied as JSON. */
  extra?: ChartItemExtra;
  /** The name of the point's series. Set in the events of line charts. */
  series?: ChartName;
}

export interface ChartItemExtra {
  /** The second line of the label below the point. */
  subtitle?: string;
  /** Follows the value in a bar's balloon: "/80". */
  display?: string;
  /** A percentage that the balloon shows instead of the value. */
  eficiencia?: number;
  pressaoDiastolica?: number;
  color?: string;
  percent?: string;
  /** False if nothing was measured: screen readers then hear "sem valor", and not 0. */
  alterado?: boolean;
  [outro: string]: unknown;
}

export interface ChartSeries {
  name: ChartName;
  series: ChartDataItem[];
}

/** A highlighted point. With a name alone, a whole series or an entry of the legend. */
export type ChartEntry = Pick<ChartDataItem, 'name'> & Partial<ChartDataItem>;

export interface ChartActivation {
  value: ChartEntry;
  entries: ChartEntry[];
}

/** With "linear" the colours depend on the value, with "ordinal" on the name. */
export type ChartSchemeType = 'ordinal' | 'linear';

/** The name of a built-in colour scheme, or a list of colours. */
export type ChartScheme = string | { domain: readonly string[] };

export type ChartCustomColors =
  ((name: ChartName) => string) | readonly { name: ChartName; value: string }[];

/** The size of the plot area, in whole pixels. */
export interface ChartDimensions {
  width: number;
  height: number;
  /** Distance from the chart's left edge. */
  xOffset: number;
}

/** A key that is equal for equal names. Two `Date` objects of the same moment are equal. */
export function nameKey(name: unknown): unknown {
  return name instanceof Date ? name.getTime() : name;
}

/** The value as a number, or undefined if it is missing, infinite or not a number. */
export function chartNumber(value: unknown): number | undefined {
  if (value == null || value === '' || typeof value === 'boolean') return undefined;
  const number = Number(value);
  return Number.isFinite(number) ? number : undefined;
}

/** A name or value as text in Portuguese. */
export function chartText(value: unknown): string {
  if (value == null) return '';
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? '' : dayjs(value).format('L');
  if (typeof value !== 'number') return String(value);
  if (!Number.isFinite(value)) return '';
  return Math.abs(value) < 1e15
    ? formatNumber(value, 'pt-BR')
    : value.toPrecision(3).replace('.', ',');
}
