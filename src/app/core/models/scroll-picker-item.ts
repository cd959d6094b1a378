/** An entry of a wheel. */
export interface ScrollPickerItem<T = unknown> {
  value: T;
  text: string;
}
