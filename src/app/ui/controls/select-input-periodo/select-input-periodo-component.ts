import {
  Component,
  type OnInit,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';

import { Mes } from '#core/models/mes';
import { SelectInputComponent } from '#ui/controls/select-input/select-input-component';

export type TipoDePeriodo = 'mesAno' | 'mes' | 'ano';

export interface Periodo {
  /** "Março/2024", "Março" or "2024". */
  label: string;
  /** "202403", "03" or "2024". */
  periodo: string;
}

const POR_VEZ = 12;
/** How many times more periods are loaded. */
const MAXIMO = 5;

/** Months or years, from the latest one back; older ones come while one scrolls. */
@Component({
  selector: 'select-input-periodo',
  imports: [SelectInputComponent],
  template: `
    <select-input
      key="label"
      placeholder="Selecione um período"
      [items]="periodos()"
      [(itemSelected)]="escolhido"
      [showBackdrop]="showBackdrop()"
      [enableLoadMore]="enableLoadMore() && type() !== 'mes'"
      [loadComplete]="page() === maximo"
      (loadMore)="carregarMais()"
      (select)="select.emit($any($event))"
      (clean)="clean.emit($event)"
    />
  `,
})
export class SelectInputPeriodoComponent implements OnInit {
  readonly type = input<TipoDePeriodo>();
  /** The latest one, chosen at the start. Its month counts from 0, as a date's does. */
  readonly periodoInicial = input<{ mes: number; ano: number } | null>();
  /** The page's choice. Its month counts from 1, as it is written. */
  readonly itemSelected = input<{ mes: number | string; ano: number | string } | null>();
  readonly showBackdrop = input(true, { transform: booleanAttribute });
  readonly enableLoadMore = input(true, { transform: booleanAttribute });

  readonly select = output<Periodo>();
  readonly clean = output<true>();

  protected readonly maximo = MAXIMO;
  protected readonly page = signal(0);
  protected readonly periodos = computed(() => {
    const hoje = new Date();
    const { mes, ano } = this.periodoInicial() ?? { mes: hoje.getMonth(), ano: hoje.getFullYear() };
    return Array.from({ length: POR_VEZ * (this.page() + 1) }, (_, i) =>
      this.type() === 'ano' ? this.criar(mes, ano - i) : this.criar(mes - i, ano),
    );
  });
  protected readonly escolhido = linkedSignal<unknown>(() => {
    const escolha = this.itemSelected();
    if (escolha) return this.criar(Number(escolha.mes) - 1, Number(escolha.ano));
    const inicial = this.periodoInicial();
    return inicial && this.criar(inicial.mes, inicial.ano);
  });

  ngOnInit(): void {
    if (!this.type()) throw new Error('Necessário informar um tipo para o select-input-periodo');
  }

  /** Several calls may come before the first of them is drawn. */
  protected carregarMais(): void {
    this.page.update((page) => Math.min(page + 1, MAXIMO));
  }

  /** Months before January are those of the years before. */
  private criar(mes: number, ano: number): Periodo {
    const data = new Date(ano, mes);
    const { nome, numero } = Mes.getMes(data.getMonth()) as Mes;
    const texto = String(data.getFullYear());
    switch (this.type()) {
      case 'mes':
        return { label: nome, periodo: numero };
      case 'ano':
        return { label: texto, periodo: texto };
      default:
        return { label: `${nome}/${texto}`, periodo: texto + numero };
    }
  }
}
