const issued = new Set<string>();

/** An id for a part of an SVG, such as a gradient. Unique for as long as the app runs. */
export function newChartElementId(): string {
  let id: string;
  do {
    id = `a${Math.floor(Math.random() * 36 ** 4)
      .toString(36)
      .padStart(4, '0')}`;
  } while (issued.has(id));
  issued.add(id);
  return id;
}
