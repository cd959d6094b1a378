import {
  type ChartCustomColors,
  type ChartName,
  type ChartScheme,
  type ChartSchemeType,
  chartNumber,
} from './chart-data';

export interface ChartColorStop {
  /** Position in the gradient, in per cent. */
  offset: number;
  color: string;
}

/** The colours of charts that are given none: the theme's first, then others that differ from them. */
const SCHEMES: Record<string, readonly string[]> = {
  cool: [
    'var(--brand)',
    'var(--accent)',
    'var(--text-muted)',
    'var(--success-bright)',
    'var(--warning)',
  ],
};

/**
 * The colours of one chart. With "ordinal" they depend on the name, with "linear" on where a value lies in the
 * domain.
 */
export class ChartColors {
  /** The colours of the scheme, in order. */
  readonly list: readonly string[];
  readonly scaleType: ChartSchemeType;
  private readonly domain: readonly ChartName[];
  private readonly custom?: ChartCustomColors | null;

  constructor(
    scheme: ChartScheme | null | undefined,
    scaleType: ChartSchemeType,
    domain: readonly ChartName[],
    custom?: ChartCustomColors | null,
  ) {
    const list = typeof scheme === 'object' ? scheme?.domain : SCHEMES[scheme ?? 'cool'];
    this.list = list?.length ? list : SCHEMES['cool'];
    this.scaleType = scaleType;
    this.domain = domain;
    this.custom = custom;
  }

  of(value: unknown): string {
    if (this.scaleType === 'linear') return this.at(this.share(value));
    const own = this.customColor(value as ChartName);
    return (
      own ?? this.list[Math.max(0, this.domain.indexOf(value as ChartName)) % this.list.length]
    );
  }

  /** The gradient between two values, in which each value has its own colour. */
  stops(to: unknown, from: unknown = this.domain[0]): ChartColorStop[] {
    const [start, end] = [this.share(from), this.share(to)];
    const between = this.list
      .map((_, i) => i / Math.max(1, this.list.length - 1))
      .filter((share) => share > start && share < end);
    return [start, ...between, end].map((share) => ({
      offset: end > start ? ((share - start) / (end - start)) * 100 : 0,
      color: this.at(share),
    }));
  }

  private customColor(name: ChartName): string | undefined {
    if (typeof this.custom === 'function') return this.custom(name);
    const text = String(name).toLowerCase();
    return this.custom?.find((entry) => String(entry.name).toLowerCase() === text)?.value;
  }

  private share(value: unknown): number {
    const [from, to] = [chartNumber(this.domain[0]) ?? 0, chartNumber(this.domain.at(-1)) ?? 0];
    const share = ((chartNumber(value) ?? from) / 2 - from / 2) / (to / 2 - from / 2 || 1);
    return Math.min(Math.max(share, 0), 1);
  }

  private at(share: number): string {
    const place = share * (this.list.length - 1);
    const [lower, part] = [Math.floor(place), Math.round((place % 1) * 100)];
    if (!part) return this.list[lower];
    return `color-mix(in srgb, ${this.list[lower + 1]} ${part}%, ${this.list[lower]})`;
  }
}
