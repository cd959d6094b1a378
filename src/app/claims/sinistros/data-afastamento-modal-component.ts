import { Component, computed, inject, input } from '@angular/core';
import { type AbstractControl, FormControl, Validators } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** Asks for the first day of the leave, and returns it. */
@Component({
  selector: 'data-afastamento-modal',
  imports: [DatetimeInputComponent, FolhaComponent],
  template: `
    <app-folha titulo="Qual é a data de início do seu afastamento?" (fechar)="janela.dismiss()">
      <datetime-input label="Data do afastamento" [max]="agora" [control]="campo()" />
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="janela.dismiss()">
          Voltar
        </button>
        <button type="button" class="ui-button" (click)="continuar()">Continuar</button>
      </div>
    </app-folha>
  `,
})
export class DataAfastamentoModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly dataAfastamento = input<string>();

  protected readonly agora = dayjs().endOf('day');
  private readonly primeiroDia = this.agora.subtract(1, 'year').subtract(2, 'month').startOf('day');
  protected readonly campo = computed(
    () =>
      new FormControl(this.dataAfastamento() ? dayjs(this.dataAfastamento()) : null, [
        Validators.required,
        ({ value }: AbstractControl<Dayjs | null>) =>
          value?.isBefore(this.primeiroDia)
            ? {
                customValidator: 'A data mínima aceita é de até 1 (um) ano e 2 (dois) meses atrás.',
              }
            : null,
      ]),
  );

  protected continuar(): void {
    this.campo().markAsTouched();
    if (this.campo().valid) void this.janela.dismiss(this.campo().value?.format('YYYY-MM-DD'));
  }
}
