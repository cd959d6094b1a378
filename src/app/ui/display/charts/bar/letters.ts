/** The scale of texts in a chart: they grow with the member's text size, but by a third at most. */
export function letterScale(): number {
  const size = parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;
  return Math.min(size / 16, 4 / 3);
}

/** The approximate width of a number as text, in px. */
export function figuresWidth(text: string): number {
  return [...text].reduce((width, letter) => width + (/[.,/]/.test(letter) ? 4 : 7.5), 0);
}
