/*
 * Shows the chosen figures as cards for the day in a two-way model, so the parent can set the day
 * and hears of each change made here. The buttons and the calendar change that model; the parent
 * calls recarregar to renew today's date, the choice of figures and the values of the cards.
 */
import { Component, computed, inject, model, signal, viewChildren } from '@angular/core';
import { RouterLink } from '@angular/router';

import { lerData } from '#core/text/dayjs';
import { type Dia, formatarDia, hoje, lerDia, somarDias } from '#core/text/dia';
import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { SumarioCardComponent } from '../sumarios/sumario-card-component';
import { SumariosService } from '../sumarios/sumarios-service';

/** The member's figures of one day, with buttons and a calendar for other days. */
@Component({
  selector: 'zad-iziro-resumo-do-dia',
  imports: [CalendarioPickerDirective, RouterLink, SumarioCardComponent],
  templateUrl: './resumo-do-dia-component.html',
  styles: `
    .ui-section-head,
    .dia {
      display: flex;
      align-items: center;
      column-gap: 0;
    }

    .dia {
      margin-left: calc(var(--space-3) * -1);
    }
  `,
  host: { class: 'ui-section' },
})
export class ResumoDoDiaComponent {
  private readonly sumariosService = inject(SumariosService);
  private readonly cartoes = viewChildren(SumarioCardComponent);

  readonly dia = model.required<Dia>();

  /**
   * Today as of the last reload, not a running clock; the calendar's upper limit follows it.
   */
  protected readonly hoje = signal(hoje());
  protected readonly sumarioItens = signal(this.sumariosService.obterSumarioItensSelecionados());
  protected readonly rotulo = computed(() => lerData(this.dia()).format('DD MMM'));
  protected readonly calendario = computed(() => ({ maxValue: formatarDia(this.hoje()) }));
  protected readonly formatarDia = formatarDia;

  recarregar(): void {
    // If the page showed today, it shows the new day after midnight.
    if (this.dia() === this.hoje()) this.dia.set(hoje());
    // Must follow the comparison above. Opened on the 10th and reloaded on the 11th, a page
    // showing the 10th moves to the 11th, while one showing the 8th stays there.
    this.hoje.set(hoje());
    this.sumarioItens.set(this.sumariosService.obterSumarioItensSelecionados());
    // Reaches the cards already rendered; those for newly chosen figures appear with the next
    // render.
    for (const cartao of this.cartoes()) cartao.valor.reload();
  }

  protected mover(dias: number): void {
    this.dia.update((dia) => somarDias(dia, dias));
  }

  protected escolher(texto: string | null): void {
    // Text that lerDia can't turn into a day keeps the current one.
    this.dia.update((dia) => lerDia(texto) ?? dia);
  }
}
