import { chartNumber, chartText } from '#ui/display/charts/frame/chart-data';

/** How much of a ring a percentage fills. */
export function asPercent(value: unknown): number {
  return Math.min(100, Math.max(0, chartNumber(value) ?? 0));
}

export function percentText(value: unknown): string {
  return `${chartText(chartNumber(value) ?? 0)}%`;
}
