import type { ChartName } from '#ui/display/charts/frame/chart-data';

/** Returns at most `max` of the values, at equal distances. The last one, often today, is always among them. */
export function reduceTicks(values: readonly ChartName[], max: number): readonly ChartName[] {
  const step = Math.ceil(values.length / Math.max(1, max));
  return step < 2 ? values : values.filter((_, i) => (values.length - 1 - i) % step === 0);
}
