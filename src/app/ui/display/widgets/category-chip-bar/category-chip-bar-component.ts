import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
  signal,
} from '@angular/core';

export interface Categoria {
  titulo?: string | null;
  nome?: string | null;
  descricao?: string | null;
}

/** Shows the chosen categories in one row. If some don't fit, shows how many. */
@Component({
  selector: 'category-chip-bar',
  template: `
    <div class="filters">
      <div class="content">
        @for (categoria of categories(); track $index) {
          <span class="item ui-badge">
            {{ categoria.titulo || categoria.nome || categoria.descricao }}
          </span>
        }
      </div>
      @if (hasHiddenItems()) {
        <span class="ui-badge">+{{ hiddenItens() }}<span class="ui-hidden"> categorias</span></span>
      }
    </div>
  `,
  styles: `
    .filters {
      display: flex;
      align-items: flex-start;
      gap: var(--space-2);
    }

    .content {
      display: flex;
      flex: 0 1 auto;
      flex-wrap: wrap;
      gap: var(--space-2);
      min-width: 0;
    }

    .item[data-visible='none'] {
      position: absolute;
      top: -2000px;
      left: -2000px;
    }
  `,
  host: { '[class.categories]': 'categories().length' },
})
export class CategoryChipBarComponent {
  private readonly barra = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly categories = input<Categoria[]>([]);
  readonly hiddenItens = signal(0);

  constructor() {
    afterRenderEffect({
      mixedReadWrite: () => {
        this.categories();
        // Read the number as well: it takes room, so the row has to be measured again when it appears.
        this.hiddenItens();
        this.medir();
      },
    });
    if (typeof ResizeObserver !== 'undefined') {
      const largura = new ResizeObserver(() => this.medir());
      largura.observe(this.barra);
      inject(DestroyRef).onDestroy(() => largura.disconnect());
    }
  }

  hasHiddenItems(): boolean {
    return this.hiddenItens() > 0;
  }

  /**
   * Hides the items that don't fit into the first row, and counts them. An unchanged count triggers no new
   * rendering, so this doesn't run in a loop.
   */
  private medir(): void {
    const itens = [...this.barra.querySelectorAll<HTMLElement>('.item')];
    for (const item of itens) delete item.dataset['visible'];
    const topo = itens[0]?.offsetTop;
    const sobram = itens.filter((item) => item.offsetTop > topo);
    for (const item of sobram) item.dataset['visible'] = 'none';
    this.hiddenItens.set(sobram.length);
  }
}
