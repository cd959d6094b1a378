import { Component, computed, inject, input } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { CampoComJanela } from '#ui/controls/campo-com-janela/campo-com-janela';
import { CampoComJanelaComponent } from '#ui/controls/campo-com-janela/campo-com-janela-component';
import { rodasDeHora } from '#ui/controls/campo-com-janela/rodas-de-hora';

/** A time of day, held as that much time after the epoch, in UTC. */
@Component({
  selector: 'time-input',
  imports: [CampoComJanelaComponent],
  template: '<campo-com-janela icone="fal fa-clock" [campo]="this" />',
})
export class TimeInputComponent extends CampoComJanela<Dayjs> {
  private readonly modalService = inject(ModalService);

  /** The latest time offered, by its time of day. */
  readonly max = input<Dayjs | Date>(new Date());

  readonly texto = computed(() => this.valor()?.utc().format('HH:mm') ?? '');

  /** An empty field takes one o'clock. */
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
