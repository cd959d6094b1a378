import { Component, booleanAttribute, input } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { DateScrollPickerDirective } from '#ui/controls/date-scroll-picker/date-scroll-picker-directive';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';

/** A field for a date, a month or a year, chosen on wheels. While it is empty, its label stands inside. */
@Component({
  selector: 'date-scroll-picker-input',
  imports: [DateScrollPickerDirective, ErrorMsgComponent],
  templateUrl: './date-scroll-picker-input-component.html',
  styles: '.--bold { font-weight: 700 }',
})
export class DateScrollPickerInputComponent extends CampoBase<string> {
  readonly tipoIcone = input<'calendario' | 'select'>('calendario');
  readonly title = input<string | null>();
  readonly showDay = input(true, { transform: booleanAttribute });
  readonly showMonth = input(true, { transform: booleanAttribute });
  readonly showYear = input(true, { transform: booleanAttribute });
  readonly maxValue = input<string | Date | null>(null);
  readonly maxValueFormat = input('DD/MM/YYYY');
  /** Today is the latest date, also when the page has stayed open over midnight. */
  readonly doNotAllowFutureDate = input(false, { transform: booleanAttribute });
  readonly boldValue = input(false, { transform: booleanAttribute });
  readonly allowClear = input(false, { alias: 'allow-clear', transform: booleanAttribute });

  protected limpar(): void {
    this.mudar(null);
    this.setFocus();
  }
}
