/** How much larger than usual the letters in a chart are: they grow with the member's, up to a third. */
export function letterScale(): number {
  const size = parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;
  return Math.min(size / 16, 4 / 3);
}

/** About how wide figures are drawn, in pixels. */
export function figuresWidth(text: string): number {
  return [...text].reduce((width, letter) => width + (/[.,/]/.test(letter) ? 4 : 7.5), 0);
}
