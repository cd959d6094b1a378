import { Component, computed, inject, input } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { CampoComJanela } from '#ui/controls/campo-com-janela/campo-com-janela';
import { CampoComJanelaComponent } from '#ui/controls/campo-com-janela/campo-com-janela-component';
import { rodasDeHora } from '#ui/controls/campo-com-janela/rodas-de-hora';

/** A field for a time of day, held as a `Dayjs` on 1 January 1970 in UTC. */
@Component({
  selector: 'time-input',
  imports: [CampoComJanelaComponent],
  template: '<campo-com-janela icone="fal fa-clock" [campo]="this" />',
})
export class TimeInputComponent extends CampoComJanela<Dayjs> {
  private readonly modalService = inject(ModalService);

  /** The latest time that can be chosen. Its date doesn't matter. */
  readonly max = input<Dayjs | Date>(new Date());

  readonly texto = computed(() => this.valor()?.utc().format('HH:mm') ?? '');

  /** Puts one o'clock into an empty field. */
  protected override ajustar(valor: Dayjs | null): Dayjs {
    return valor ?? horaDoDia(60);
  }

  protected async escolherNoModal(): Promise<Dayjs | undefined> {
    const max = dayjs(this.max());
    const valor = this.valor()?.utc();
    const modal = await this.modalService.presentModal(
      rodasDeHora(
        valor ? 60 * valor.hour() + valor.minute() : 0,
        { max: 60 * max.hour() + max.minute() },
        { title: this.label() ?? 'Selecionar horário' },
      ),
      'rodas',
    );
    const { data } = await modal.onWillDismiss<number>();
    return data === undefined ? undefined : horaDoDia(data);
  }
}

function horaDoDia(minutos: number): Dayjs {
  return dayjs.utc(60_000 * minutos);
}
