import type { ScrollPickerItem } from '#core/models/scroll-picker-item';

export interface ScrollPickerWheelOptions<T = unknown> {
  /** The element into which the wheel is drawn. The wheel takes its height. */
  el: HTMLElement;
  /** An endless ring, or a list with two ends. */
  type?: 'infinite' | 'normal';
  /** How many entries stand around the drum, rounded down to a multiple of 4. */
  count?: number;
  /** The higher, the sooner a wheel stops after a throw. */
  sensitivity?: number;
  source?: readonly ScrollPickerItem<T>[];
  value?: T | null;
  /** Called at once for each choice, while the wheel is still turning to it. */
  onChange?: (item: ScrollPickerItem<T>) => void;
}

/** The highest speed of a throw. Like all speeds here, in entries per second. */
const TOP_SPEED = 30;
/** How fast a wheel that was pulled beyond its end springs back, in entries per second squared. */
const SPRING = 10;
/** A finger that rests for this long before it is lifted, in milliseconds, doesn't throw the wheel. */
const REST = 100;
/** A finger that moves less than this, in entries, has tapped: the tapped entry moves to the middle. */
const TAP = 0.1;
/** How many entries a ring repeats before and after its own. No throw reaches farther. */
const TURNS = 60;

const EASE_OUT_QUART = 'cubic-bezier(0.25, 1, 0.5, 1)';

/**
 * A drum of entries that is turned with a finger or the mouse. After a throw it slows down, and always stops on
 * an entry.
 *
 * All entries are the lines of one text. Two copies of it move together: a faint one, and a bold one that is
 * visible only in the middle. They move by browser animations, which run smoothly on slow phones, too.
 */
export class ScrollPickerWheel<T = unknown> {
  /** The position in the middle. While the wheel turns, the position at which it will stop. */
  scroll = 0;
  selected?: ScrollPickerItem<T>;
  value: T | null;

  private readonly el: HTMLElement;
  private readonly ring: boolean;
  private readonly slots: number;
  private readonly deceleration: number;
  private readonly onChange?: (item: ScrollPickerItem<T>) => void;
  private readonly listeners = new AbortController();
  private readonly drum = document.createElement('div');
  private readonly band = document.createElement('div');
  private readonly strips = [this.drum, this.band].map((part) =>
    part.appendChild(document.createElement('div')),
  );
  private lines: string[] = [];

  private source: readonly ScrollPickerItem<T>[] = [];
  /** How far the mouse wheel has turned since the last whole entry, in entries. */
  private rest = 0;
  private turn?: { from: number; to: number; animations: Animation[] };
  private drag?: {
    first: PointerEvent;
    last: PointerEvent;
    scroll: number;
    itemHeight: number;
    speed: number;
    moved: boolean;
  };

  constructor(options: ScrollPickerWheelOptions<T>) {
    const { el, type = 'infinite', count = 20, sensitivity = 0.8 } = options;
    this.el = el;
    this.ring = type === 'infinite';
    this.slots = count - (count % 4);
    this.deceleration = 10 * sensitivity;
    this.onChange = options.onChange;
    this.value = options.value ?? null;

    this.drum.className = 'wheel-drum';
    this.band.className = 'wheel-band';
    this.drum.ariaHidden = this.band.ariaHidden = 'true';
    el.append(this.drum, this.band);
    el.style.setProperty('--item-height', `${300 / this.slots}cqh`);

    this.listen();
    this.updateSource(options.source ?? []);
  }

  /** Turns to the first entry with this value. */
  select(value: T): void {
    const index = this.source.findIndex((item) => item.value === value);
    if (index < 0) {
      throw new Error(`can not select value: ${value}, ${value} match nothing in current source`);
    }
    this.turnTo(index);
    this.choose(index);
  }

  /**
   * Replaces the entries. The chosen value stays. If it is no longer among them, the entry in its place is
   * chosen.
   */
  updateSource(source: readonly ScrollPickerItem<T>[]): void {
    this.source = source;
    this.draw();
    if (!source.length || this.drag) return;

    const place = this.scroll;
    const kept = source.findIndex((item) => item.value === this.value);
    const index = kept < 0 ? Math.min(place, source.length - 1) : kept;
    if (index !== place) this.turnTo(index);
    if (kept < 0 || !this.selected) this.choose(index);
  }

  destroy(): void {
    this.stop();
    this.listeners.abort();
    this.drum.remove();
    this.band.remove();
  }

  private get itemHeight(): number {
    return (3 * this.el.clientHeight) / this.slots;
  }

  private listen(): void {
    const { signal } = this.listeners;
    const on = <E extends keyof HTMLElementEventMap>(
      name: E,
      listener: (event: HTMLElementEventMap[E]) => void,
    ) => this.el.addEventListener(name, listener, { signal, passive: false });

    on('pointerdown', (event) => this.start(event));
    on('pointermove', (event) => this.move(event));
    on('pointerup', (event) => this.end(event));
    on('pointercancel', (event) => this.end(event));
    on('wheel', (event) => this.roll(event));
    // Prevent that the page scrolls, and that text is selected, while the wheel is dragged.
    on('touchstart', (event) => event.preventDefault());
    on('mousedown', (event) => event.preventDefault());
  }

  private start(event: PointerEvent): void {
    if (!this.source.length || !event.isPrimary || event.button) return;
    // A tap that stops a turning wheel doesn't choose the entry under the finger.
    const moved = this.stop();
    this.el.setPointerCapture(event.pointerId);
    const { itemHeight, scroll } = this;
    this.drag = { first: event, last: event, scroll, itemHeight, speed: 0, moved };
  }

  private move(event: PointerEvent): void {
    if (!this.drag) return;
    const { first, last, scroll, itemHeight } = this.drag;
    const distance = (first.clientY - event.clientY) / itemHeight;
    const step = (last.clientY - event.clientY) / itemHeight;
    this.drag.speed = step && (step * 1000) / (event.timeStamp - last.timeStamp);
    this.drag.moved ||= Math.abs(distance) > TAP;
    this.drag.last = event;

    const end = this.source.length;
    let position = scroll + distance;
    if (!this.ring && position < 0) position *= 0.3;
    if (!this.ring && position > end) position = end + 0.3 * (position - end);
    this.moveTo(this.normalize(position));
  }

  private end(event: PointerEvent): void {
    if (!this.drag) return;
    const { first, last, itemHeight, speed, moved } = this.drag;
    this.drag = undefined;
    if (moved) {
      this.release(event.timeStamp - last.timeStamp > REST ? 0 : speed);
    } else {
      const { top, height } = this.el.getBoundingClientRect();
      this.settle(Math.round(this.scroll + (first.clientY - top - height / 2) / itemHeight));
    }
  }

  /** Turns the wheel by the pixels of the event: a touchpad sends dozens of small ones a second. */
  private roll(event: WheelEvent): void {
    // Leave Ctrl with the mouse wheel to the browser: it zooms the page.
    if (!this.source.length || this.drag || event.ctrlKey) return;
    event.preventDefault();
    this.rest += event.deltaY / this.itemHeight;
    const entries = Math.trunc(this.rest);
    this.rest -= entries;
    if (entries) this.settle(this.scroll + entries);
  }

  private release(speed: number): void {
    const v = Math.max(-TOP_SPEED, Math.min(TOP_SPEED, speed));
    const seconds = Math.abs(v) / this.deceleration;
    this.settle(Math.round(this.scroll + (v * seconds) / 2), this.ring ? seconds : 0);
  }

  private settle(index: number, seconds = 0): void {
    const last = this.source.length - 1;
    const pulledOut = !this.ring && (this.scroll < 0 || this.scroll > last);
    const to = this.ring ? index : Math.max(0, Math.min(last, pulledOut ? this.scroll : index));
    this.turnTo(to, seconds, pulledOut ? SPRING : this.deceleration);
    this.choose(this.normalize(to));
  }

  private choose(index: number): void {
    const item = this.source[index];
    this.selected = item;
    this.value = item.value;
    this.onChange?.(item);
  }

  /** Turns to a position. The duration follows from the deceleration, but is at least `atLeast` seconds. */
  private turnTo(to: number, atLeast = 0, deceleration = this.deceleration): void {
    this.stop();
    const from = this.scroll;
    const seconds = Math.max(atLeast, Math.sqrt(Math.abs(to - from) / deceleration));
    this.moveTo(this.normalize(to));
    if (!seconds || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const translate = [this.place(from), this.place(to)];
    const timing = { duration: 1000 * seconds, easing: EASE_OUT_QUART };
    const animations = this.strips.map((strip) => strip.animate({ translate }, timing));
    this.turn = { from, to, animations };
  }

  /** Stops the wheel where it is. Returns whether it was turning. */
  private stop(): boolean {
    if (!this.turn) return false;
    const { from, to, animations } = this.turn;
    const progress = animations[0].effect?.getComputedTiming().progress;
    for (const animation of animations) animation.cancel();
    this.turn = undefined;
    if (progress == null) return false;
    this.moveTo(this.normalize(from + progress * (to - from)));
    return true;
  }

  private draw(): void {
    const texts = this.source.map(({ text }) => text);
    const turns = this.ring && texts.length ? TURNS : 0;
    const lines = Array.from(
      { length: texts.length + 2 * turns },
      (_, i) => texts[this.normalize(i - turns)],
    );
    if (lines.join() === this.lines.join()) return;
    this.lines = lines;
    for (const strip of this.strips) strip.textContent = lines.join('\n');
    this.moveTo(this.scroll);
  }

  private moveTo(position: number): void {
    this.scroll = position;
    for (const strip of this.strips) strip.style.translate = this.place(position);
  }

  /**
   * The CSS translation for a position, as a percentage of the strip: browsers that enlarge text by themselves
   * make each line higher than its pixels here.
   */
  private place(position: number): string {
    const above = (this.lines.length - this.source.length) / 2;
    return `0 ${(-100 * (position + above)) / (this.lines.length || 1)}%`;
  }

  /** In a ring, the same entry's position within the original entries. */
  private normalize(position: number): number {
    const { length } = this.source;
    return this.ring ? ((position % length) + length) % length : position;
  }
}
