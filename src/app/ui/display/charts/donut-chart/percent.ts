import { chartNumber, chartText } from '#ui/display/charts/frame/chart-data';

/** The percentage as a number from 0 to 100. */
export function asPercent(value: unknown): number {
  return Math.min(100, Math.max(0, chartNumber(value) ?? 0));
}

export function percentText(value: unknown): string {
  return `${chartText(chartNumber(value) ?? 0)}%`;
}
