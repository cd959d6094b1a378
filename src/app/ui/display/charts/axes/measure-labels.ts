import {
  afterRenderEffect,
  DestroyRef,
  type ElementRef,
  inject,
  type Signal,
  signal,
} from '@angular/core';

export interface LabelsSize {
  width: number;
  height: number;
  /** The scale of the member's text size: 1 is the usual size. */
  letters: number;
}

/**
 * The size of a group of labels in whole pixels. Measured after each change, when a hidden page becomes
 * visible, and when the font has loaded.
 */
export function measureLabels(
  group: Signal<ElementRef<SVGGElement>>,
  labels: () => unknown,
): Signal<LabelsSize | undefined> {
  const measure = signal<LabelsSize | undefined>(undefined, {
    equal: (a, b) => a?.width === b?.width && a?.height === b?.height && a?.letters === b?.letters,
  });
  const read = () => {
    const { nativeElement } = group();
    // A hidden chart has no size. In unit tests `getBBox` doesn't exist.
    const { width = 0, height = 0 } = nativeElement.getBBox?.() ?? {};
    if (!width && !height) return;
    const letters = (parseFloat(getComputedStyle(nativeElement).fontSize) || 12) / 12;
    measure.set({ width: Math.floor(width), height: Math.floor(height), letters });
  };

  afterRenderEffect(() => {
    labels();
    read();
  });
  if (typeof ResizeObserver !== 'undefined') {
    const observer = new ResizeObserver(read);
    afterRenderEffect(() => observer.observe(group().nativeElement));
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
  return measure.asReadonly();
}
