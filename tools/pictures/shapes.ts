import { iconShapes } from '../icon-shapes.ts';

/**
 * The shapes that all pictures are made of. Colours have names, such as "main": a look replaces them by its own
 * colours when the picture is written. A scene is 240 × 176 units large, and its floor is at 176.
 */
export type Ink =
  | 'main'
  | 'deep'
  | 'soft'
  | 'warm'
  | 'glow'
  | 'paper'
  | 'skin-1'
  | 'skin-2'
  | 'hair-1'
  | 'hair-2'
  | `#${string}`;

export const circle = (ink: Ink, x: number, y: number, radius: number): string =>
  `<circle fill="${ink}" cx="${x}" cy="${y}" r="${radius}"/>`;

export const box = (
  ink: Ink,
  x: number,
  y: number,
  width: number,
  height: number,
  radius = 0,
): string =>
  `<rect fill="${ink}" x="${x}" y="${y}" width="${width}" height="${height}"${radius ? ` rx="${radius}"` : ''}/>`;

export const shape = (ink: Ink, path: string): string => `<path fill="${ink}" d="${path}"/>`;

export const line = (ink: Ink, width: number, path: string): string =>
  `<path fill="none" stroke="${ink}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${path}"/>`;

/** Moves shapes to another point and scales them. */
export const at = (x: number, y: number, size: number, ...things: string[]): string =>
  `<g transform="translate(${x} ${y})${size === 1 ? '' : ` scale(${size})`}">${things.join('')}</g>`;

export const tilt = (degrees: number, x: number, y: number, ...things: string[]): string =>
  `<g transform="rotate(${degrees} ${x} ${y})">${things.join('')}</g>`;

/** Draws one of the app's icons. The point is its middle. */
export function icon(ink: Ink, name: string, x: number, y: number, size: number): string {
  const { viewBox, shapes } = iconShapes(name.replace('*', ''), name.endsWith('*'));
  const [left, top, width, height] = viewBox.split(' ').map(Number);
  const scale = size / Math.max(width, height);
  const tidy = shapes
    .replaceAll("'", '"')
    .replaceAll('#000', ink)
    .replace(/^<g(?![^>]*fill=)/, `<g fill="${ink}"`);
  const [dx, dy] = [x - (left + width / 2) * scale, y - (top + height / 2) * scale];
  return `<g transform="translate(${round(dx)} ${round(dy)}) scale(${round(scale, 4)})">${tidy}</g>`;
}

const round = (value: number, digits = 1): number => Number(value.toFixed(digits));

/** Eyes and mouth. The point lies between the eyes. */
export const faces = {
  asleep: (x: number, y: number, ink: Ink = 'deep') =>
    line(ink, 4, `M${x - 20} ${y}q6 5 12 0M${x + 8} ${y}q6 5 12 0M${x - 4} ${y + 16}h8`),
  awake: (x: number, y: number, ink: Ink = 'deep') =>
    line(ink, 5, `M${x - 14} ${y}v1M${x + 14} ${y}v1M${x - 8} ${y + 14}q8 7 16 0`),
  worried: (x: number, y: number, ink: Ink = 'deep') =>
    line(ink, 5, `M${x - 14} ${y}v1M${x + 14} ${y}v1M${x - 8} ${y + 16}h16`),
};

/** The doorway behind every scene. */
export const doorway = shape('soft', 'M36 176v-76a84 84 0 0 1 168 0v76z');
export const sun = circle('glow', 196, 40, 16);

/** A round badge beside a thing, such as a tick. */
export const sign = (name: string, x = 176, y = 136): string =>
  circle('warm', x, y, 24) + (marks[name]?.(x, y) ?? icon('paper', name, x, y, 32));

const marks: Record<string, (x: number, y: number) => string> = {
  done: (x, y) => line('paper', 6, `M${x - 10} ${y + 1}l7 7 13-14`),
  alert: (x, y) => line('paper', 6, `M${x} ${y - 10}v11M${x} ${y + 10}v.1`),
  add: (x, y) => line('paper', 6, `M${x - 9} ${y}h18M${x} ${y - 9}v18`),
  down: (x, y) => line('paper', 6, `M${x} ${y - 10}v18M${x - 8} ${y + 1}l8 8 8-8`),
};

export const plaster = (x: number, y: number): string =>
  tilt(-32, x, y, box('glow', x - 28, y - 10, 56, 20, 10), box('warm', x - 10, y - 10, 20, 20));

export const plant = (x: number): string =>
  shape(
    'deep',
    `M${x - 24} 88a24 24 0 0 1 24 24v16a24 24 0 0 1-24-24zM${x + 24} 100a24 24 0 0 0-24 24v16a24 24 0 0 0 24-24z`,
  ) + shape('warm', `M${x - 24} 136h48l-4 28a14 14 0 0 1-14 12h-12a14 14 0 0 1-14-12z`);
