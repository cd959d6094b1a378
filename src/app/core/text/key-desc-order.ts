/** For the `keyvalue` pipe: the highest key first. */
export function keyDescOrder<K>(a: { key: K }, b: { key: K }): number {
  if (a.key > b.key) return -1;
  return b.key > a.key ? 1 : 0;
}
