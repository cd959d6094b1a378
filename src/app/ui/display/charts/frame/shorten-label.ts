/** Shortens the label of a tick. Numbers are never cut: the rest would be another number. */
export function shortenLabel(label: unknown, max = 16): string {
  if (typeof label === 'number') return String(label);
  if (typeof label !== 'string') return '';
  const text = label.trim();
  return text.length > max ? `${text.slice(0, max)}...` : text;
}
