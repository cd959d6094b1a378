import {
  Component,
  type Signal,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { JanelasDoGraficoService } from '../../shared/charts/janelas-do-grafico-service';
import { PeriodoHelper, type TipoPeriodo } from '../../shared/charts/periodo-helper';

export type Periodo = Parameters<typeof PeriodoHelper.de>[0];

/**
 * The first day of the period, and the day after the last. `cargas` makes it compute the days anew for each
 * load, which may come after midnight.
 */
export function datasDoPeriodo(
  periodo: Signal<Periodo>,
  cargas: Signal<number>,
): Signal<{ de: string; ate: string }> {
  return computed(
    () => {
      cargas();
      const dias = PeriodoHelper.de(periodo(), 'DD/MM/YYYY');
      return { de: [...dias.data.keys()][0], ate: dias.getLastToBusca() };
    },
    { equal: (uma, outra) => uma.de === outra.de && uma.ate === outra.ate },
  );
}

/**
 * Chooses the days that a page shows. If the member closes the window for their own period without choosing,
 * nothing changes.
 */
@Component({
  selector: 'zad-iziro-periodo',
  imports: [CustomSegmentComponent, ReactiveFormsModule],
  template: `
    <custom-segment ignore-default-segment [options]="opcoes()" [formControl]="tab" />
    @if (proprio(); as texto) {
      <button type="button" class="ui-link" (click)="escolher()">{{ texto }} · Alterar</button>
    }
  `,
})
export class PeriodoComponent {
  private readonly janelas = inject(JanelasDoGraficoService);

  readonly periodo = model.required<Periodo>();
  readonly comHoje = input(false, { transform: booleanAttribute });

  protected readonly tab = new FormControl<TipoPeriodo>('semanal', { nonNullable: true });
  protected readonly opcoes = computed(() => [
    ...(this.comHoje() ? [{ value: 'hoje', label: 'Hoje' }] : []),
    { value: 'semanal', label: '7 dias' },
    { value: 'mensal', label: '30 dias' },
    { value: 'personal', label: this.comHoje() ? 'Outro' : 'Outro período' },
  ]);
  protected readonly proprio = computed(() => {
    const periodo = this.periodo();
    return typeof periodo === 'string'
      ? ''
      : [periodo.periodo_inicial, periodo.periodo_final]
          .map((dia) => dia.format('DD/MM/YYYY'))
          .join(' a ');
  });

  constructor() {
    effect(() => this.marcar());
    this.tab.valueChanges.pipe(takeUntilDestroyed()).subscribe((tipo) => {
      if (tipo === 'personal') void this.escolher();
      else this.periodo.set(tipo);
    });
  }

  protected async escolher(): Promise<void> {
    const escolhido = await this.janelas.escolherPeriodo();
    if (escolhido) this.periodo.set(escolhido);
    else this.marcar();
  }

  private marcar(): void {
    const periodo = this.periodo();
    untracked(() =>
      this.tab.setValue(typeof periodo === 'string' ? periodo : 'personal', { emitEvent: false }),
    );
  }
}
