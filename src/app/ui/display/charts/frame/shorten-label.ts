/** The text to print beside a tick. Numbers stay whole: a cut number is another number. */
export function shortenLabel(label: unknown, max = 16): string {
  if (typeof label === 'number') return String(label);
  if (typeof label !== 'string') return '';
  const text = label.trim();
  return text.length > max ? `${text.slice(0, max)}...` : text;
}
