/*
 * Builds up to three wheels from the show inputs and turns what was chosen on them into one text.
 * The wheels, their names and the format all come from `partes`, so hiding a part removes it from
 * all three together. Text from the form passes through `writeValue`, and `escolherNoModal` opens
 * the wheels at the current value.
 */
import { Directive, booleanAttribute, computed, inject, input } from '@angular/core';

import type { ScrollPickerResultado } from '#core/models/scroll-picker-config';
import { ModalService } from '#core/overlays/modal-service';
import { lerData } from '#core/text/dayjs';
import { PickerBase } from '#ui/controls/picker-base/picker-base';
import { numeros } from '#ui/controls/single-scroll-picker/numeros';

/** Makes an element a form field whose value is a time, chosen on wheels: "08:30:00". */
@Directive({
  selector: '[timeScrollPicker]',
  exportAs: 'timeScrollPicker',
})
export class TimeScrollPickerDirective extends PickerBase {
  private readonly modalService = inject(ModalService);

  readonly title = input('Selecionar');
  readonly showHour = input(true, { transform: booleanAttribute });
  readonly showMinutes = input(true, { transform: booleanAttribute });
  readonly showSeconds = input(true, { transform: booleanAttribute });

  /**
   * The order here is the order of the wheels and of the text. Without seconds, `formato` becomes
   * "HH:mm" and a value looks like "08:30".
   */
  private readonly partes = computed(() =>
    [
      { mostrar: this.showHour(), formato: 'HH', nome: 'Hora', quantos: 24 },
      { mostrar: this.showMinutes(), formato: 'mm', nome: 'Minuto', quantos: 60 },
      { mostrar: this.showSeconds(), formato: 'ss', nome: 'Segundo', quantos: 60 },
    ].filter(({ mostrar }) => mostrar),
  );
  private readonly formato = computed(() =>
    this.partes()
      .map(({ formato }) => formato)
      .join(':'),
  );

  /** Completes "8:5:0" to "08:05:00". A text that isn't a time stays as it is. */
  override writeValue(valor: string | null): void {
    const hora = valor ? lerData(valor, this.formato()) : null;
    super.writeValue(hora?.isValid() ? hora.format(this.formato()) : valor);
  }

  protected async escolherNoModal(): Promise<string | undefined> {
    // Hidden parts move the later ones to the left: without the hour, minutes are the first column
    // and the third is undefined.
    const [primeira, segunda, terceira] = this.partes().map(({ quantos }) => textos(quantos));
    const hora = lerData(this.valor() ?? '', this.formato());
    // An empty or unreadable value gives no parts, so the wheels get no initial values.
    const iniciais = hora.isValid() ? hora.format(this.formato()).split(':') : [];
    const modal = await this.modalService.showModalScrollPicker({
      title: this.title(),
      nomes: this.partes().map(({ nome }) => nome),
      firstColumn: primeira,
      secondColumn: segunda,
      thirdColumn: terceira,
      initialValueFirstColumn: iniciais[0],
      initialValueSecondColumn: iniciais[1],
      initialValueThirdColumn: iniciais[2],
    });
    // Without data the result is undefined. The filter drops the columns that weren't shown, while
    // "00" stays because it is a text that isn't empty.
    const { data } = await modal.onWillDismiss<ScrollPickerResultado>();
    return (
      data &&
      [data.valueFirstColumn, data.valueSecondColumn, data.valueThirdColumn]
        .filter(Boolean)
        .join(':')
    );
  }
}

function textos(quantos: number) {
  return numeros(0, quantos - 1).map(({ text }) => ({ value: text, text }));
}
