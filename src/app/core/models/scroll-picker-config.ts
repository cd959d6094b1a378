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
  /** What screen readers call the columns: "Hora", "Minuto". */
  nomes?: readonly string[];
  /** How many times wider than the others the first one is. */
  sizeFirstColumn?: number;
}

/** A column that isn't shown has no value. */
export interface ScrollPickerResultado {
  valueFirstColumn: unknown;
  valueSecondColumn: unknown;
  valueThirdColumn: unknown;
}
