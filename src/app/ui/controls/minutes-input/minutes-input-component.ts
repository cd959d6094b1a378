/*
 * Lets the user pick a duration on an hour wheel and a minute wheel, while the value stays a plain
 * number of minutes. The component hands itself to the shared window field in its template, and
 * adds to the base class the text, the correction of values and the modal to choose from.
 */
import { Component, computed, inject, input, numberAttribute } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { DataUtils } from '#core/text/data-utils';
import { CampoComJanela } from '#ui/controls/campo-com-janela/campo-com-janela';
import { CampoComJanelaComponent } from '#ui/controls/campo-com-janela/campo-com-janela-component';
import { rodasDeHora } from '#ui/controls/campo-com-janela/rodas-de-hora';

/** A duration in minutes, chosen and shown as hours and minutes. */
@Component({
  selector: 'minutes-input',
  imports: [CampoComJanelaComponent],
  template: '<campo-com-janela icone="fal fa-clock" [campo]="this" />',
})
export class MinutesInputComponent extends CampoComJanela<number> {
  private readonly modalService = inject(ModalService);

  readonly max = input(124, { transform: numberAttribute });
  /** Accepted, without effect: the wheels always begin at zero, and need no mask. */
  readonly min = input<number | string>(0);
  readonly mask = input<string | null>();

  readonly texto = computed(() => DataUtils.SegundosToHorarioDoisDigitos(60 * (this.valor() ?? 0)));

  protected override ajustar(valor: number | null): number | null {
    // An empty value stays null and is not turned into zero; -5 becomes 0.
    return valor && Math.max(0, valor);
  }

  protected async escolherNoModal(): Promise<number | undefined> {
    const modal = await this.modalService.presentModal(
      rodasDeHora(
        this.valor() ?? 0,
        { max: this.max() },
        { title: this.label() ?? undefined, confirmar: 'Confirmar', sufixos: ['h', 'm'] },
      ),
      'rodas',
    );
    // Undefined if the modal closes without a choice.
    return (await modal.onWillDismiss<number>()).data;
  }
}
