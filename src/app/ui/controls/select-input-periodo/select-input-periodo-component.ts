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
/** How many times older periods are added. */
const MAXIMO = 5;

/**
 * A `select-input` for months or years. It begins with the latest one, and adds older ones while the member
 * scrolls.
 */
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
  /** The latest period of the list, which is chosen at the start. Its month is 0 to 11, as in a `Date`. */
  readonly periodoInicial = input<{ mes: number; ano: number } | null>();
  /** The period that the page chooses. Its month is 1 to 12. */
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

  /** Never go beyond the maximum: the list may ask several times before it is drawn again. */
  protected carregarMais(): void {
    this.page.update((page) => Math.min(page + 1, MAXIMO));
  }

  /** `mes` may be negative: `Date` turns that into a month of an earlier year. */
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
