import { Component, ElementRef, effect, inject, input, output } from '@angular/core';

/**
 * Shows that a list is filtered, and lets the member remove the filter. Hidden while the whole list is shown.
 * When the filter changes, the page scrolls to its top.
 */
@Component({
  selector: 'app-filtro-ativo',
  template: `
    @if (categorias().length; as quantidade) {
      <div class="ui-section-head">
        <h2>Filtros</h2>
        <button type="button" class="ui-link" (click)="limpar.emit()">Limpar filtros</button>
      </div>
      <button
        type="button"
        class="ui-chip is-selected"
        [attr.aria-label]="'Categorias: ' + quantidade"
        (click)="abrir.emit()"
      >
        Categorias
        <span class="quantidade">{{ quantidade }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .ui-section-head {
      margin-bottom: var(--space-3);
    }
  `,
})
export class FiltroAtivoComponent {
  readonly categorias = input.required<readonly unknown[]>();

  readonly abrir = output();
  readonly limpar = output();

  constructor() {
    const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let antes: readonly unknown[] | undefined;
    effect(() => {
      const categorias = this.categorias();
      if (antes) void pagina.closest('ion-content')?.scrollToTop?.();
      antes = categorias;
    });
  }
}
