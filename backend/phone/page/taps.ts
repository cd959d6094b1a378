const KEYS = 'input:not([type="button"], [type="checkbox"], [type="radio"]), textarea, [tabindex]';

/** An iPhone gives no focus to a button, a link or a box that is tapped, and takes it from where it was. */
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
