import { Component, computed, input, model } from '@angular/core';

/** The current page and its neighbours, between the arrows. Pages count from 1. */
@Component({
  selector: 'app-paginador',
  template: `
    <button
      type="button"
      class="ui-icon-button"
      aria-label="Página anterior"
      [disabled]="atual() <= 1"
      (click)="atual.set(atual() - 1)"
    >
      <i class="fal fa-chevron-left" aria-hidden="true"></i>
    </button>
    @if (paginas()[0] > 1) {
      <span aria-hidden="true">…</span>
    }
    @for (pagina of paginas(); track pagina) {
      <button
        type="button"
        class="ui-icon-button"
        [attr.aria-label]="'Página ' + pagina"
        [attr.aria-current]="pagina === atual() ? 'page' : null"
        (click)="atual.set(pagina)"
      >
        {{ pagina }}
      </button>
    }
    @if (!paginas().includes(total())) {
      <span aria-hidden="true">…</span>
    }
    <button
      type="button"
      class="ui-icon-button"
      aria-label="Próxima página"
      [disabled]="atual() >= total()"
      (click)="atual.set(atual() + 1)"
    >
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      color: var(--brand);
      font: var(--type-label);
    }

    [aria-current] {
      background: var(--brand-deep);
      color: var(--text-inverse);
    }

    :disabled {
      color: var(--text-disabled);
    }
  `,
  host: { role: 'navigation', 'aria-label': 'Páginas' },
})
export class PaginadorComponent {
  readonly atual = model.required<number>();
  readonly total = input.required<number>();

  protected readonly paginas = computed(() => {
    const primeira = Math.max(1, Math.min(this.atual() - 1, this.total() - 2));
    return [primeira, primeira + 1, primeira + 2].filter((pagina) => pagina <= this.total());
  });
}
