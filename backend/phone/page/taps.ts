const KEYS = 'input:not([type="button"], [type="checkbox"], [type="radio"]), textarea, [tabindex]';

/**
 * On an iPhone a tapped button, link or checkbox gets no focus, and the element that had the focus loses it.
 */
export function installTaps(): void {
  document.addEventListener(
    'mousedown',
    (event) => {
      const path = event.composedPath().filter((one) => one instanceof Element);
      const tapped = path.find((one) => one.matches('a, button, input, summary, textarea'));
      if (!tapped || tapped.matches(KEYS)) return;
      event.preventDefault();
      (document.activeElement as HTMLElement | null)?.blur();
    },
    true,
  );
}
