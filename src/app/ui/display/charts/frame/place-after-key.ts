/** The next position in a list after an arrow key, Home or End. Undefined for other keys. */
export function placeAfterKey(key: string, place: number, last: number): number | undefined {
  const places: Record<string, number | undefined> = {
    ArrowLeft: Math.max(0, place - 1),
    ArrowDown: Math.max(0, place - 1),
    ArrowRight: Math.min(last, place + 1),
    ArrowUp: Math.min(last, place + 1),
    Home: 0,
    End: last,
  };
  return places[key];
}
