import { Directive, inject, input, linkedSignal, output } from '@angular/core';

import type { ScrollPickerConfig, ScrollPickerResultado } from '#core/models/scroll-picker-config';
import { ModalService } from '#core/overlays/modal-service';
import { conterEventos } from '#ui/controls/campo/conter-eventos';
import { PickerBase } from '#ui/controls/picker-base/picker-base';

/** Which wheels become part of the value, and the separators between them. */
export interface GenericScrollPickerConfig extends ScrollPickerConfig {
  useFirstColumnInValue?: boolean;
  useSecondColumnInValue?: boolean;
  useThirdColumnInValue?: boolean;
  separador1?: string;
  separador2?: string;
}

/** Makes an element a form field that opens one to three wheels. Its value joins their entries: "1.75". */
@Directive({
  selector: '[genericScrollPicker][config]',
  exportAs: 'genericScrollPicker',
})
export class GenericScrollPickerDirective extends PickerBase {
  private readonly modalService = inject(ModalService);

  readonly config = input.required<GenericScrollPickerConfig>();
  /** Emits the new value after each choice. */
  readonly change = output<string>();

  /** The wheels open at the last choice. */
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

  /**
   * Joins the chosen entries. Unless both separators are set, zeros and empty texts are left out: pages rely on
   * that.
   */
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
