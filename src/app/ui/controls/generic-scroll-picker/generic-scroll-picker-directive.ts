import { Directive, inject, input, linkedSignal, output } from '@angular/core';

import type { ScrollPickerConfig, ScrollPickerResultado } from '#core/models/scroll-picker-config';
import { ModalService } from '#core/overlays/modal-service';
import { conterEventos } from '#ui/controls/campo/conter-eventos';
import { PickerBase } from '#ui/controls/picker-base/picker-base';

/** The columns that take part in the value, and what stands between them. */
export interface GenericScrollPickerConfig extends ScrollPickerConfig {
  useFirstColumnInValue?: boolean;
  useSecondColumnInValue?: boolean;
  useThirdColumnInValue?: boolean;
  separador1?: string;
  separador2?: string;
}

/** A field whose value is joined from what one to three wheels show: "1.75". */
@Directive({
  selector: '[genericScrollPicker][config]',
  exportAs: 'genericScrollPicker',
})
export class GenericScrollPickerDirective extends PickerBase {
  private readonly modalService = inject(ModalService);

  readonly config = input.required<GenericScrollPickerConfig>();
  /** The field's new value, after each choice. */
  readonly change = output<string>();

  /** The next opening starts where the last choice ended. */
  private readonly ultimos = linkedSignal(() => {
    const config = this.config();
    return [
      config.initialValueFirstColumn,
      config.initialValueSecondColumn,
      config.initialValueThirdColumn,
    ];
  });

  constructor() {
    super();
    conterEventos('change');
  }

  protected async escolherNoModal(): Promise<string | undefined> {
    const [primeiro, segundo, terceiro] = this.ultimos();
    const modal = await this.modalService.showModalScrollPicker({
      ...this.config(),
      initialValueFirstColumn: primeiro,
      initialValueSecondColumn: segundo,
      initialValueThirdColumn: terceiro,
    });
    const { data } = await modal.onWillDismiss<ScrollPickerResultado>();
    return data && this.juntar(data);
  }

  protected override escolher(valor: string | null): void {
    super.escolher(valor);
    this.change.emit(valor ?? '');
  }

  /** Zeros and empty texts are left out, as whoever reads the value expects. */
  private juntar(resultado: ScrollPickerResultado): string {
    const valores = [
      resultado.valueFirstColumn,
      resultado.valueSecondColumn,
      resultado.valueThirdColumn,
    ];
    const {
      separador1,
      separador2,
      useFirstColumnInValue = true,
      useSecondColumnInValue = true,
      useThirdColumnInValue = true,
    } = this.config();
    if (separador1 != null && separador2 != null) {
      return [valores[0], separador1, valores[1], separador2, valores[2]].join('');
    }

    const usadas = [useFirstColumnInValue, useSecondColumnInValue, useThirdColumnInValue];
    const usar = (i: number) => Boolean(usadas[i] && valores[i]);
    this.ultimos.update((ultimos) => ultimos.map((ultimo, i) => (usar(i) ? valores[i] : ultimo)));
    return valores.filter((_, i) => usar(i)).join(separador1 ?? '');
  }
}
