import { Directive, inject, input } from '@angular/core';

import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import { ModalService } from '#core/overlays/modal-service';
import { lerData } from '#core/text/dayjs';
import { PickerBase } from '#ui/controls/picker-base/picker-base';

const FORMATO = 'DD/MM/YYYY';

/** Makes an element a form field that opens a calendar. Its value is the chosen day as text. */
@Directive({
  selector: '[calendarioPicker]',
  exportAs: 'calendarioPicker',
})
export class CalendarioPickerDirective extends PickerBase {
  private readonly modalService = inject(ModalService);

  readonly config = input<CalendarioPickerConfig | null>();

  /** The form may hold the day in another format (`initialValueFormat`) than the field shows. */
  override writeValue(valor: string | Date | null): void {
    const data = valor ? lerData(valor, this.config()?.initialValueFormat ?? FORMATO) : null;
    super.writeValue(data?.isValid() ? data.format(this.formato()) : (valor as string | null));
  }

  protected async escolherNoModal(): Promise<string | undefined> {
    const valor = this.valor();
    const data = valor ? lerData(valor, this.formato()) : null;
    const modal = await this.modalService.showModalCalendarioPicker({
      ...this.config(),
      initialValue: data?.isValid() ? data.toDate() : null,
    });
    return (await modal.onWillDismiss<string>()).data;
  }

  private formato(): string {
    return this.config()?.selectedValueFormat ?? FORMATO;
  }
}
