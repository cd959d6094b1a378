/** Wheels for day, month and year; the modal closes with the parts shown, joined by "/". */
export interface DateScrollPickerConfig {
  title?: string;
  showDay?: boolean;
  showMonth?: boolean;
  showYear?: boolean;
  initialValue?: string | Date | null;
  initialValueFormat?: string;
  maxValue?: string | Date | null;
  maxValueYear?: number | null;
  maxValueFormat?: string;
  minValueYear?: number | null;
  minValueFormat?: string;
  monthFormat?: string;
}
