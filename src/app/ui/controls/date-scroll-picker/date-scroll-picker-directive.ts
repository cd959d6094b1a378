import { Directive, booleanAttribute, inject, input } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { dayjs } from '#core/text/dayjs';
import { PickerBase } from '#ui/controls/picker-base/picker-base';

/** Makes an element a form field whose value is chosen on wheels: a date, a month with its year, or a year. */
@Directive({
  selector: '[dateScrollPicker]',
  exportAs: 'dateScrollPicker',
})
export class DateScrollPickerDirective extends PickerBase {
  private readonly modalService = inject(ModalService);

  readonly title = input<string | null>('');
  readonly showDay = input(true, { transform: booleanAttribute });
  readonly showMonth = input(true, { transform: booleanAttribute });
  readonly showYear = input(true, { transform: booleanAttribute });
  readonly maxValue = input<string | Date | null>(null);
  readonly maxValueFormat = input('DD/MM/YYYY');
  readonly monthFormat = input('MM');
  /** Today is the latest date, whatever `maxValue` says. */
  readonly doNotAllowFutureDate = input(false, { transform: booleanAttribute });

  override writeValue(valor: string | Date | null): void {
    const texto = valor && typeof valor !== 'string' ? dayjs(valor).format(this.formato()) : valor;
    super.writeValue(texto);
  }

  /**
   * For birth dates: the wheels of an empty field start thirty years ago. Starting today, they would lack the
   * days and months to come.
   */
  readonly nascimento = input(false, { transform: booleanAttribute });

  protected async escolherNoModal(): Promise<string | undefined> {
    const modal = await this.modalService.showModalDateScrollPicker({
      title: this.title() || 'Selecionar',
      showDay: this.showDay(),
      showMonth: this.showMonth(),
      showYear: this.showYear(),
      initialValue: this.valor() || (this.nascimento() ? haTrintaAnos() : null),
      initialValueFormat: this.formato(),
      maxValue: this.doNotAllowFutureDate() ? new Date() : this.maxValue(),
      maxValueFormat: this.maxValueFormat(),
      monthFormat: this.monthFormat(),
    });
    return (await modal.onWillDismiss<string>()).data;
  }

  private formato(): string {
    const partes = [this.showDay() && 'DD', this.showMonth() && 'MM', this.showYear() && 'YYYY'];
    return partes.filter(Boolean).join('/');
  }
}

/** In January, since that month offers all 31 days. */
function haTrintaAnos(): Date {
  return new Date(new Date().getFullYear() - 30, 0, 1);
}
