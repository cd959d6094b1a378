/*
 * Lets the member pick both ends of a range in calendar modals, and keeps the two days consistent
 * with each other. The first day leads: without it the second field is disabled, clearing it
 * clears both, and a new one drops a last day that no longer fits. Both days are two-way models,
 * so the parent gets each change at once.
 */
import { Component, booleanAttribute, inject, input, model } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { type Dia, formatarDia, hoje, lerDia } from '#core/text/dia';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { falhaDoIntervalo, limiteDoFim } from './intervalo-do-filtro';

/**
 * Used for the days given to the calendar and for the text it returns, which `lerDia` then reads.
 */
const FORMATO = 'YYYY-MM-DD';

/** Filters a list by a range of days. The first and the last day are chosen in calendars. */
@Component({
  selector: 'app-intervalo-de-dias',
  imports: [CustomInputComponent],
  template: `
    <h3>Filtrar por período</h3>
    <custom-input
      selectable
      showClearItemButton
      label="De"
      placeholder="Início do período"
      selectableIClass="fal fa-calendar"
      [value]="formatarDia(inicio())"
      (openModal)="escolherInicio()"
      (clearItem)="inicio.set(null); fim.set(null)"
    />
    <custom-input
      selectable
      showClearItemButton
      label="Até"
      placeholder="Final do período"
      selectableIClass="fal fa-calendar"
      [disabled]="!inicio()"
      [value]="formatarDia(fim())"
      (openModal)="escolherFim()"
      (clearItem)="fim.set(null)"
    />
  `,
  host: { class: 'ui-section' },
})
export class IntervaloDeDiasComponent {
  private readonly modalService = inject(ModalService);

  readonly inicio = model.required<Dia | null>();
  readonly fim = model.required<Dia | null>();
  /** Lets the last day lie in the future, for lists of appointments. */
  readonly fimLivre = input(false, { transform: booleanAttribute });

  /**
   * Templates see only members of the class, so the imported function is made one.
   */
  protected readonly formatarDia = formatarDia;

  protected async escolherInicio(): Promise<void> {
    // The first day can't be later than today, even with `fimLivre`.
    const inicio = await this.escolherDia('Selecionar data inicial', this.inicio(), null, hoje());
    // If the calendar closes without a day, both days stay as they were.
    if (!inicio) return;
    this.inicio.set(inicio);
    // With a last day 3 days ago, a new first day 40 days ago makes 37 days, more than the 31
    // allowed, so the last day is cleared. A last day that is still missing fails the check too,
    // and stays null.
    this.fim.update((fim) => (falhaDoIntervalo(inicio, fim, this.fimLivre()) ? null : fim));
  }

  protected async escolherFim(): Promise<void> {
    const inicio = this.inicio();
    // The calendar starts at the first day. If that was 60 days ago, it ends 30 days ago; if it
    // was 10 days ago, it ends today. With `fimLivre` it gets no upper limit.
    const fim =
      inicio &&
      (await this.escolherDia(
        'Selecionar data final',
        this.fim(),
        inicio,
        this.fimLivre() ? null : limiteDoFim(inicio),
      ));
    if (fim) this.fim.set(fim);
  }

  private async escolherDia(
    title: string,
    initialValue: Dia | null,
    minValue: Dia | null,
    maxValue: Dia | null,
  ): Promise<Dia | null> {
    const modal = await this.modalService.showModalCalendarioPicker({
      title,
      initialValue,
      minValue,
      maxValue,
      initialValueFormat: FORMATO,
      minValueFormat: FORMATO,
      maxValueFormat: FORMATO,
      selectedValueFormat: FORMATO,
    });
    // Two waits: one for the modal to begin closing, and before it, above, one for the modal
    // itself.
    return lerDia((await modal.onWillDismiss<string>()).data);
  }
}
