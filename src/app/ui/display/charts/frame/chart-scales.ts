import { formatNumber } from '@angular/common';

import { type ChartName, nameKey } from './chart-data';

/** Converts values to positions along an axis. Odd values also give a number, never `NaN`. */
export interface ChartScale {
  readonly domain: readonly ChartName[];
  readonly range: readonly [number, number];
  /** The width of a category's band, or 0 if values are points. */
  readonly bandwidth: number;
  /** The position of a value in px. For a category, the start of its band. */
  position(value: unknown): number;
  /** Round values for about `count` ticks. Scales with names don't have this function. */
  ticks?(count: number): ChartName[];
  /** Returns a function that formats the values of `ticks(count)` with the decimals that they need. */
  format?(count: number): (value: ChartName) => string;
}

type Range = readonly [number, number];

/** The farthest position in px. It lies outside any screen, and browsers can still draw it. */
const FAR = 1e5;

export function linearScale(ends: Range, range: Range, round = false) {
  const domain = round ? roundEnds(ends) : ends;
  return {
    domain,
    range,
    bandwidth: 0,
    position: (value) => place(Number(value ?? NaN), domain, range),
    ticks: (count) => roundValues(domain, count),
    format: (count) => numberFormat(roundStep(domain, count)),
  } satisfies ChartScale;
}

/** A scale that gives each name a band. `padding` is the gap between two bands as a share of a step. */
export function bandScale(names: readonly ChartName[], range: Range, padding = 0): ChartScale {
  return categoryScale(names, range, Math.min(Math.max(padding, 0), 1), 0);
}

/** A scale that gives each name a point, with `padding` steps free at both ends. */
export function pointScale(names: readonly ChartName[], range: Range, padding = 0): ChartScale {
  return categoryScale(names, range, 1, padding);
}

function categoryScale(
  names: readonly ChartName[],
  range: Range,
  inner: number,
  outer: number,
): ChartScale {
  const places = new Map<unknown, number>();
  const domain = names.filter((name) => {
    const key = nameKey(name);
    return !places.has(key) && places.set(key, places.size);
  });
  const [start, end] = range;
  const step = (end - start) / Math.max(1, domain.length - inner + outer * 2);
  const free = end - start - step * (domain.length - inner);
  return {
    domain,
    range,
    bandwidth: step * (1 - inner),
    position: (value) => start + free / 2 + step * (places.get(nameKey(value)) ?? 0),
  };
}

/** Whether a position lies within the plot area. */
export function inPlot({ range: [start, end] }: ChartScale, pixel: number): boolean {
  return pixel >= Math.min(start, end) && pixel <= Math.max(start, end);
}

export function place(value: number, [from, to]: Range, [start, end]: Range): number {
  if (Number.isNaN(value)) return start;
  // If the domain is a single value, that value stands in the middle. With a single 0 it stands at the start.
  if (from === to) return value === from && from !== 0 ? (start + end) / 2 : start;
  // Divide by 2 first: the distance between two very large numbers would be `Infinity`.
  const share = (value / 2 - from / 2) / (to / 2 - from / 2);
  return Math.min(Math.max(start + (end - start) * share, -FAR), FAR);
}

/** The distance between two ticks: 1, 2 or 5 times a power of ten, so that there are about `count` ticks. */
function roundStep([from, to]: Range, count: number): number {
  const raw = Math.abs(to / 2 - from / 2) / (Math.max(1, count) / 2);
  if (!raw) return 0;
  const power = 10 ** Math.floor(Math.log10(raw));
  const times = raw / power;
  return power * (times >= 7.07 ? 10 : times >= 3.16 ? 5 : times >= 1.41 ? 2 : 1);
}

function roundValues(domain: Range, count: number): number[] {
  const [from, to] = [Math.min(...domain), Math.max(...domain)];
  const step = roundStep(domain, count);
  if (!step || !Number.isFinite(step)) return [...new Set([from, to])];
  const first = Math.ceil(from / step);
  const steps = Math.floor(to / step) - first + 1;
  // Without the digits that 3 × 0.1 leaves behind.
  return Array.from({ length: steps }, (_, i) => Number(((first + i) * step).toPrecision(12)));
}

function roundEnds(domain: Range): Range {
  const step = roundStep(domain, 10);
  if (!step || !Number.isFinite(step)) return domain;
  const tidy = (value: number) => Number((value * step).toPrecision(12));
  const ends = [tidy(Math.floor(domain[0] / step)), tidy(Math.ceil(domain[1] / step))] as const;
  return ends.every(Number.isFinite) ? ends : domain;
}

function numberFormat(step: number): (value: ChartName) => string {
  const digits = step ? Math.min(Math.max(0, -Math.floor(Math.log10(step))), 12) : 2;
  const exact = `1.${step ? digits : 0}-${digits}`;
  return (value) => {
    const number = Number(value);
    const size = Math.abs(number);
    if (size < 1e6) return formatNumber(number, 'pt-BR', exact);
    // "1,5 mi". Numbers that are too large for a word are shown as a power of ten.
    return number.toLocaleString('pt-BR', {
      notation: size < 1e15 ? 'compact' : 'scientific',
      maximumFractionDigits: size < 1e15 ? 2 : 1,
    });
  };
}
