/*
 * Builds the scale of an x axis whose values are moments. Ticks and their text both depend on the
 * step chosen from the time span and the wished count, so `ticks` and `format` must get the same
 * count for the text to suit the distance between ticks.
 */
import { dayjs } from '#core/text/dayjs';
import type { ChartName } from './chart-data';
import { type ChartScale, place } from './chart-scales';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const STEPS = [
  ...[1, 5, 15, 30].map((seconds) => seconds * 1000),
  ...[1, 5, 15, 30].map((minutes) => minutes * MINUTE),
  ...[1, 3, 6, 12].map((hours) => hours * HOUR),
  ...[1, 2, 7, 14].map((days) => days * DAY),
];
/** Steps in months. */
const LONG_STEPS = [1, 3, 6, 12, 24, 60, 120, 240, 600, 1200];
const MONTH = 30.44 * DAY;

export function timeScale(ends: readonly [Date, Date], range: readonly [number, number]) {
  const span = [ends[0].getTime(), ends[1].getTime()] as const;
  return {
    domain: ends,
    range,
    bandwidth: 0,
    position: (value) => place(moment(value), span, range),
    ticks: (count) => roundMoments(span, count).map((time) => new Date(time)),
    format: (count) => momentFormat(stepOf(span, count)),
  } satisfies ChartScale;
}

function moment(value: unknown): number {
  // Without NaN, null would become 0, a valid moment in 1970.
  return value instanceof Date ? value.getTime() : Number(value ?? NaN);
}

/**
 * Just one of the two fields is above 0.
 */
interface Step {
  /** The step in milliseconds. 0 if it is counted in months. */
  time: number;
  months: number;
}

/** The step for which about `count` ticks fill the time span. */
function stepOf([from, to]: readonly [number, number], count: number): Step {
  // An empty or invalid span gives 0 or NaN here and falls back to a day.
  const raw = (to - from) / Math.max(1, count) || DAY;
  // The factor accepts a step somewhat below the ideal one. One hour with 4 ticks asks for 15
  // minutes: 5 * 1.4 = 7 is too small, 15 * 1.4 = 21 fits.
  const time = STEPS.find((step) => step * 1.4 >= raw);
  if (time) return { time, months: 0 };
  return { time: 0, months: LONG_STEPS.find((step) => step * MONTH * 1.4 >= raw) ?? 1200 };
}

/** Round moments for the ticks, such as full hours or the first of a month, in the phone's time zone. */
export function roundMoments(span: readonly [number, number], count: number): number[] {
  const [from, to] = span;
  // Written as a negation so that NaN ends here too.
  if (!(to > from)) return Number.isFinite(from) ? [from] : [];
  const { time, months } = stepOf(span, count);
  const start = new Date(from);
  const [year, month, day] = [start.getFullYear(), start.getMonth(), start.getDate()];
  const midnight = new Date(year, month, day).getTime();
  // A span that begins after midnight gets its first daily tick on the next day.
  const firstDay = midnight < from ? day + 1 : day;
  const years = Math.max(1, months / 12);
  const at = (i: number) => {
    // Counts from January of a rounded year: steps of 24 months from 2025 begin in 2024. Moments
    // before `from` are dropped by the loop.
    if (months) return new Date(Math.floor(year / years) * years, i * months).getTime();
    // Counting calendar days keeps ticks at midnight when the clocks change.
    if (time >= DAY) return new Date(year, month, firstDay + (i * time) / DAY).getTime();
    return midnight + i * time;
  };
  const found: number[] = [];
  let i = months || time >= DAY ? 0 : Math.ceil((from - midnight) / time);
  for (let next = at(i); next <= to; next = at(++i)) if (next >= from) found.push(next);
  return found;
}

function momentFormat({ time, months }: Step): (value: ChartName) => string {
  const pattern =
    months >= 12
      ? 'YYYY'
      : months
        ? 'MMM/YY'
        : time >= DAY
          ? 'DD/MM'
          : time >= MINUTE
            ? 'HH:mm'
            : 'HH:mm:ss';
  return (value) => dayjs(value).format(pattern);
}
