import type { ScrollPickerItem } from '../../../core/models/scroll-picker-item';
import { ReusedElements } from './reused-elements';

export interface ScrollPickerWheelOptions<T = unknown> {
  /** The wheel is drawn into this element, and is as high as it is. */
  el: HTMLElement;
  /** An endless ring, or a list with two ends. */
  type?: 'infinite' | 'normal';
  /** How many entries stand around the drum; cut down to a multiple of 4. */
  count?: number;
  /** The greater, the sooner a thrown wheel stops. */
  sensitivity?: number;
  source?: readonly ScrollPickerItem<T>[];
  value?: T | null;
  /** Hears of every choice as soon as it is settled, while the wheel still turns to it. */
  onChange?: (item: ScrollPickerItem<T>) => void;
}

/** All speeds are in entries per second. */
const TOP_SPEED = 30;
/** How fast a wheel that was pulled beyond its end springs back, in entries per second squared. */
const SPRING = 10;
/** A finger that has rested so long, in milliseconds, throws nothing. */
const REST = 100;
/** A finger that moves less, in entries, has tapped: that entry comes to the middle. */
const TAP = 0.1;

const easeOutQuart = (x: number) => 1 - (1 - x) ** 4;

/**
 * A drum of entries, turned with a finger or the mouse: it can be thrown, slows down, and always
 * stops on an entry. A frame moves two elements and draws only what is in view, however long the
 * list is.
 */
export class ScrollPickerWheel<T = unknown> {
  /** The position in the middle; between two entries while the wheel turns. */
  scroll = 0;
  selected?: ScrollPickerItem<T>;
  value: T | null;

  private readonly el: HTMLElement;
  private readonly ring: boolean;
  private readonly slots: number;
  private readonly itemAngle: number;
  private readonly quarterCount: number;
  private readonly deceleration: number;
  private readonly onChange?: (item: ScrollPickerItem<T>) => void;
  private readonly listeners = new AbortController();
  private readonly drum = document.createElement('div');
  private readonly band = document.createElement('div');
  private readonly around: ReusedElements;
  private readonly inBand: ReusedElements;

  private source: readonly ScrollPickerItem<T>[] = [];
  private target = 0;
  private frame = 0;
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
    this.quarterCount = this.slots / 4;
    // A list lies almost flat, on a drum of which one sees a few degrees.
    this.itemAngle = this.ring ? 360 / this.slots : 1;
    this.deceleration = 10 * sensitivity;
    this.onChange = options.onChange;
    this.value = options.value ?? null;

    this.drum.className = 'wheel-drum';
    this.band.className = 'wheel-band';
    const list = document.createElement('div');
    this.band.append(list);
    el.append(this.drum, this.band);
    el.style.setProperty('--item-height', `${300 / this.slots}cqh`);
    el.style.setProperty('--radius', String(1 / Math.tan((this.itemAngle * Math.PI) / 180)));
    this.around = new ReusedElements(this.drum, 2 * this.quarterCount + 1, (element, index) => {
      element.style.rotate = `x ${-this.itemAngle * index}deg`;
    });
    this.inBand = new ReusedElements(list, 2, (element, index) => {
      element.style.top = `${index * 100}%`;
    });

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

  /** The chosen value stays; one that is no longer offered gives way to what stands in its place. */
  updateSource(source: readonly ScrollPickerItem<T>[]): void {
    this.source = source;
    this.around.forget();
    this.inBand.forget();
    if (!source.length) return;

    this.moveTo(this.scroll);
    if (this.drag) return;
    const place = this.normalize(this.target);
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
    // Neither the page nor what lies on the wheel moves with it.
    on('touchstart', (event) => event.preventDefault());
    on('mousedown', (event) => event.preventDefault());
  }

  private start(event: PointerEvent): void {
    if (!this.source.length || !event.isPrimary || event.button) return;
    // Whoever stops a turning wheel means no entry above or below.
    const moved = this.frame !== 0;
    this.stop();
    this.el.setPointerCapture(event.pointerId);
    const itemHeight = (3 * this.el.clientHeight) / this.slots;
    this.drag = { first: event, last: event, scroll: this.scroll, itemHeight, speed: 0, moved };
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
    this.moveTo(position);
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

  /** Takes as long as a wheel that is braked so hard, and at least the given time. */
  private turnTo(target: number, atLeast = 0, deceleration = this.deceleration): void {
    this.stop();
    this.target = target;
    const from = this.scroll;
    const still = matchMedia('(prefers-reduced-motion: reduce)').matches;
    const seconds = Math.max(atLeast, Math.sqrt(Math.abs(target - from) / deceleration));
    const begin = performance.now();
    const step = () => {
      const part = (performance.now() - begin) / 1000 / seconds;
      if (still || !(part < 1)) {
        this.frame = 0;
        this.moveTo(this.normalize(target));
      } else {
        this.moveTo(from + easeOutQuart(part) * (target - from));
        this.frame = requestAnimationFrame(step);
      }
    };
    step();
  }

  private stop(): void {
    cancelAnimationFrame(this.frame);
    this.frame = 0;
  }

  private moveTo(position: number): void {
    this.scroll = position;
    this.drum.style.rotate = `x ${this.itemAngle * position}deg`;
    (this.band.firstElementChild as HTMLElement).style.translate = `0 ${-100 * position}%`;
    const text = (index: number) => this.source[this.normalize(index)]?.text;
    const { quarterCount } = this;
    this.around.show(Math.ceil(position - quarterCount), Math.floor(position + quarterCount), text);
    this.inBand.show(Math.floor(position), Math.ceil(position), text);
  }

  /** In a ring the position within the first turn. */
  private normalize(position: number): number {
    const { length } = this.source;
    return this.ring ? ((position % length) + length) % length : position;
  }
}
