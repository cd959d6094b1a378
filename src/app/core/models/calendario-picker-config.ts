/** A calendar; the modal closes with the chosen day as text in `selectedValueFormat`. */
export interface CalendarioPickerConfig {
  title?: string;
  initialValue?: string | Date | null;
  initialValueFormat?: string;
  maxValue?: string | Date | null;
  maxValueFormat?: string;
  minValue?: string | Date | null;
  minValueFormat?: string;
  selectedValueFormat?: string;
  /** Unless empty, the only days that can be chosen. */
  datasValidas?: (string | Date)[];
}
