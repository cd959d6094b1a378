import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  numberAttribute,
} from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { CampoComJanela } from '#ui/controls/campo-com-janela/campo-com-janela';
import { CampoComJanelaComponent } from '#ui/controls/campo-com-janela/campo-com-janela-component';
import { formatarNumero, rodasDeNumero } from './rodas-de-numero';

/** A field for a number, chosen on one wheel with steps, or on several wheels, one for each digit. */
@Component({
  selector: 'minmax-input',
  imports: [CampoComJanelaComponent],
  template: '<campo-com-janela [campo]="this" />',
  host: { '[class.--read-only]': 'ultimalinha()' },
})
export class MinmaxInputComponent extends CampoComJanela<number | string> {
  private readonly modalService = inject(ModalService);

  readonly min = input(0, { transform: numberAttribute });
  readonly max = input(900, { transform: numberAttribute });
  readonly scale = input(1, { transform: numberAttribute });
  /** Where a single wheel starts while the field is empty. */
  readonly default = input<number | null>(null);
  /** Accepted, without effect: in this look every label stands above its field. */
  readonly position = input('stacked');
  /** This field is the last one of its group. */
  readonly ultimalinha = input(false, { transform: booleanAttribute });

  readonly texto = computed(() => {
    const valor = this.valor() ?? '';
    return typeof valor === 'number' ? formatarNumero(valor) : valor;
  });

  protected async escolherNoModal(): Promise<number | undefined> {
    const valor = this.valor() ?? '';
    const config = rodasDeNumero(valor === '' ? null : Number(valor), {
      min: this.min(),
      max: this.max(),
      scale: this.scale(),
      sufixo: this.suffix(),
      nome: this.label() ?? 'Selecionar',
      inicial: this.default(),
    });
    const modal = await this.modalService.presentModal(config, 'rodas');
    return (await modal.onWillDismiss<number>()).data;
  }
}
