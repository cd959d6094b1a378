import type { ScrollPickerItem } from './scroll-picker-item';

/** One to three wheels side by side; the modal closes with a {@link ScrollPickerResultado}. */
export interface ScrollPickerConfig {
  title?: string;
  firstColumn?: ScrollPickerItem[];
  secondColumn?: ScrollPickerItem[];
  thirdColumn?: ScrollPickerItem[];
  initialValueFirstColumn?: unknown;
  initialValueSecondColumn?: unknown;
  initialValueThirdColumn?: unknown;
  /** The names of the wheels for screen readers, such as "Hora" and "Minuto". */
  nomes?: readonly string[];
  /** How many times wider than the others the first wheel is. */
  sizeFirstColumn?: number;
}

/** The value is undefined for a wheel that isn't shown. */
export interface ScrollPickerResultado {
  valueFirstColumn: unknown;
  valueSecondColumn: unknown;
  valueThirdColumn: unknown;
}
