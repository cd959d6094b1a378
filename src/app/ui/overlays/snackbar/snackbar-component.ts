import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';

import type { PaginaSnackbar, SnackbarItem } from '#core/overlays/snackbar-item';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { HtmlDeForaDirective } from '#core/text/html-de-fora-directive';
import { conterEventos } from '#ui/controls/campo/conter-eventos';

/** Shows the most urgent notice of a page. When the member closes it, the next one appears. */
@Component({
  selector: 'snackbar',
  imports: [NgTemplateOutlet, HtmlDeForaDirective],
  templateUrl: './snackbar-component.html',
  styleUrl: './snackbar-component.scss',
})
export class SnackbarComponent {
  private readonly store = inject(SnackbarStore);

  /** The page whose notices are shown. */
  readonly storage = input.required<PaginaSnackbar>();
  readonly close = output<SnackbarItem>();

  private readonly lista = toSignal(
    toObservable(this.storage).pipe(switchMap((pagina) => this.store.select(pagina))),
  );
  protected readonly item = computed(() =>
    (this.lista() ?? [])
      .filter(({ closed }) => !closed)
      .reduce<SnackbarItem | null>(
        (antes, item) => (antes && antes.priority <= item.priority ? antes : item),
        null,
      ),
  );

  constructor() {
    // Stop native clicks here, so that an element around the snackbar doesn't react to them.
    conterEventos('click');
  }

  protected fechar(item: SnackbarItem): void {
    this.close.emit(item);
    item.closed = true;
    item.aoFechar?.();
    // Read the list again: `close` or `aoFechar` may have removed the notice.
    const lista = this.store.getSnapshot()[this.storage()] ?? [];
    this.store.setSnackbar(
      this.storage(),
      lista.map((outro) => (outro.id === item.id ? item : outro)),
    );
  }
}
