import { Component, computed, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { GlobalEventService } from '#core/device/global-event-service';
import type { CalendarioPickerConfig } from '#core/models/calendario-picker-config';
import { limitesDoCalendario } from '#core/overlays/limites-do-calendario';
import { lerData } from '#core/text/dayjs';
import { CalendarioComponent } from '#ui/controls/calendario/calendario-component';

const FORMATO = 'DD/MM/YYYY';

/**
 * A modal with a calendar. It announces each month that it shows, so that a page can send the days that are
 * free.
 */
@Component({
  selector: 'calendario-picker-modal',
  imports: [CalendarioComponent, IonButton],
  templateUrl: './calendario-picker-modal-component.html',
  styleUrl: './calendario-picker-modal-component.scss',
  host: { class: 'custom-modal-content' },
})
export class CalendarioPickerModalComponent {
  private readonly janela = inject(IonModalToken);
  protected readonly globalEvent = inject(GlobalEventService);

  readonly props = input.required<CalendarioPickerConfig>();

  private readonly calendario = viewChild.required(CalendarioComponent);

  protected readonly datas = computed(() => {
    const { initialValue, initialValueFormat = FORMATO } = this.props();
    const { minima, maxima } = limitesDoCalendario(this.props());
    const escrita = lerData(initialValue ?? new Date(), initialValueFormat);
    let inicial = escrita.isValid() ? escrita : lerData(new Date());
    if (maxima && inicial.isAfter(maxima)) inicial = maxima;
    if (minima && inicial.isBefore(minima)) inicial = minima;
    return { inicial, minima, maxima };
  });

  protected selecionar(): void {
    const formato = this.props().selectedValueFormat ?? FORMATO;
    this.fechar(this.calendario().selecionada().format(formato));
  }

  protected fechar(resultado?: string): void {
    void this.janela.dismiss(resultado);
  }
}
