import type { ScrollPickerItem } from '#core/models/scroll-picker-item';
import { ScrollPickerWheel, type ScrollPickerWheelOptions } from './scroll-picker-wheel';

/** With 8 entries around a drum of 160 px, each entry is 60 px high. */
const ALTURA = 160;
const ITEM = 60;

let el: HTMLElement;
let wheel: ScrollPickerWheel<number>;
let chosen: number[];

const numbers = (count: number): ScrollPickerItem<number>[] =>
  Array.from({ length: count }, (_, i) => ({ value: i, text: `n${i}` }));

function create(options: Partial<ScrollPickerWheelOptions<number>>): void {
  chosen = [];
  wheel = new ScrollPickerWheel({
    el,
    count: 10,
    type: 'normal',
    onChange: ({ value }) => chosen.push(value),
    ...options,
  });
  vi.advanceTimersByTime(10_000);
  chosen.length = 0;
}

/**
 * Drags from point to point. `at` counts entries from the middle of the wheel, `ms` the time since the last
 * point.
 */
function drag(...points: { at: number; ms?: number }[]): void {
  let time = 0;
  points.forEach(({ at, ms = 20 }, i) =>
    point(i ? 'pointermove' : 'pointerdown', at, (time += ms)),
  );
  point('pointerup', points.at(-1)!.at, time + 1);
}

function point(type: string, at: number, time: number): void {
  const event = new MouseEvent(type, { clientY: ALTURA / 2 + at * ITEM });
  Object.defineProperties(event, {
    timeStamp: { value: time },
    isPrimary: { value: true },
    pointerId: { value: 1 },
  });
  el.dispatchEvent(event);
}

/** The entry in the middle once the wheel stands still. */
function inBand(): string | undefined {
  const strip = el.querySelector<HTMLElement>('.wheel-band > div')!;
  const lines = strip.textContent.split('\n');
  const share = -parseFloat(strip.style.translate.split(' ')[1]) / 100;
  return lines[Math.round(share * lines.length)];
}

/** Duration of the last turn, in milliseconds. */
let duration: number;

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  el = document.createElement('div');
  el.setPointerCapture = () => undefined;
  el.getBoundingClientRect = () => new DOMRect(0, 0, 72, ALTURA);
  Object.defineProperty(el, 'clientHeight', { value: ALTURA });
  // jsdom has no animations: turn the wheel at an even speed.
  HTMLElement.prototype.animate = (_, timing) => {
    const begin = Date.now();
    duration = Number((timing as KeyframeAnimationOptions).duration);
    const progress = () => (Date.now() - begin) / duration;
    const effect = {
      getComputedTiming: () => ({ progress: progress() < 1 ? progress() : null }),
    };
    return { effect, cancel: () => undefined } as unknown as Animation;
  };
});

afterEach(() => {
  wheel.destroy();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it.each([
  ['a slow drag, on the nearest entry', [{ at: 0 }, { at: -1.4, ms: 5000 }], 11],
  ['a throw, as far as its speed carries it', [{ at: 0 }, { at: -0.2 }], 16],
  ['a wild throw, no farther than 56 entries', [{ at: 0 }, { at: -3, ms: 1 }], 69],
  ['a throw beyond the end, on the last entry', [{ at: 0 }, { at: -1 }, { at: -3, ms: 1 }], 69],
  ['a pull beyond the first entry, on the first', [{ at: 0 }, { at: 12, ms: 5000 }], 0],
  ['a tap in the middle, where it is', [{ at: 0.3 }], 10],
  ['a tap on the entry below, there', [{ at: 1 }], 11],
])('stops after %s', (_, points, expected) => {
  create({ source: numbers(70), value: 10 });
  drag(...points);
  // `onChange` fires at once, not when the wheel stands still: a member may leave the page before that.
  expect([chosen, inBand()]).toEqual([[expected], `n${expected}`]);
});

it.each([
  ['one notch of a mouse', [100], 11],
  ['many small turns on a touchpad', Array(20).fill(8), 12],
  ['more than there is', [9000], 69],
])('turns with the mouse’s wheel by as many pixels: %s', (_, turns, expected) => {
  create({ source: numbers(70), value: 10 });
  for (const deltaY of turns) el.dispatchEvent(new WheelEvent('wheel', { deltaY }));
  expect([chosen.at(-1), inBand()]).toEqual([expected, `n${expected}`]);
});

it('throws nothing when the finger has rested before it lets go', () => {
  create({ source: numbers(70), value: 10 });
  point('pointerdown', 0, 0);
  point('pointermove', -1, 10);
  point('pointerup', -1, 500);
  expect(chosen).toEqual([11]);
});

it('gives way less beyond the ends, and springs back soon', () => {
  create({ source: numbers(5), value: 0 });
  point('pointerdown', 0, 0);
  point('pointermove', 1, 1000);
  expect(wheel.scroll).toBeCloseTo(-0.3);
  point('pointerup', 1, 2000);
  expect([wheel.scroll, Math.round(duration)]).toEqual([0, 173]);
});

it('goes round and round as a ring', () => {
  create({ source: numbers(3), type: 'infinite' });
  drag({ at: 0 }, { at: 1.4, ms: 5000 });
  expect([chosen, inBand()]).toEqual([[2], 'n2']);
  // The ring repeats its entries often enough for the longest throw.
  drag({ at: 0 }, { at: 3, ms: 1 });
  expect(Math.round(duration)).toBe(3750);
  expect(chosen.at(-1)).toBe(wheel.scroll);
});

it('stops where a finger catches it, and chooses nothing until it lets go', () => {
  create({ source: numbers(70), value: 10 });
  drag({ at: 0 }, { at: -0.2 });
  vi.advanceTimersByTime(duration / 2);
  point('pointerdown', 1, 5000);
  expect(wheel.scroll).toBeCloseTo((10.2 + 16) / 2, 1);
  expect(chosen).toEqual([16]);
  point('pointerup', 1, 6000);
  expect(chosen).toEqual([16, 13]);
});

it('turns to a value, and refuses one that it does not offer', () => {
  create({ source: numbers(70) });
  wheel.select(32);
  expect([chosen, duration]).toEqual([[32], 2000]);
  expect(() => wheel.select(99)).toThrow(
    'can not select value: 99, 99 match nothing in current source',
  );
  expect([wheel.scroll, wheel.value]).toEqual([32, 32]);
});

it('turns at once for those who want no motion', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  duration = 0;
  create({ source: numbers(70), value: 10 });
  expect([inBand(), duration]).toEqual(['n10', 0]);
});

it.each([
  ['keeps the value where the new list has it', numbers(40).slice(5), 30, []],
  ['takes the last entry where the list has become shorter', numbers(29), 28, [28]],
  ['keeps what it shows while the list is empty', [], 30, []],
])('%s', (_, source, value, reported) => {
  create({ source: numbers(31), value: 30 });
  wheel.updateSource(source);
  expect([wheel.value, chosen]).toEqual([value, reported]);
});
