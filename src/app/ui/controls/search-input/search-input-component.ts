import {
  Component,
  DestroyRef,
  type ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';

/** What a search has found: a list made by `listaPaginada`, or the number of entries. */
export type Achados =
  number | { atuais(): readonly unknown[]; hasMore(): boolean } | null | undefined;

/** How many results there are, for screen readers. Empty if there are none: the page then says so itself. */
export function contagemDaBusca(achados: Achados): string {
  const total = typeof achados === 'object' ? achados?.atuais().length : achados;
  if (!total) return '';
  if (total === 1) return '1 resultado encontrado';
  const mais = typeof achados === 'object' && achados?.hasMore() ? 'Mais de ' : '';
  return `${mais}${total} resultados encontrados`;
}

/**
 * The search field of headers, lists and sheets. `search` emits the text after a pause in typing, or at once
 * with the search key. `keyup` emits each key; the event's `target` holds the text. `clear` emits when the
 * field is emptied.
 */
@Component({
  selector: 'search-input',
  templateUrl: './search-input-component.html',
  styleUrl: './search-input-component.scss',
  host: { '[class]': 'classes()' },
})
export class SearchInputComponent {
  readonly value = model<string | null>('');
  readonly placeholder = input('');
  /** Name of the field for screen readers, if the placeholder is only an example. */
  readonly label = input('');
  /** What the search has found, so that screen readers can announce how many results there are. */
  readonly encontrados = input<Achados>();
  readonly showIconSearch = input(false, { transform: booleanAttribute });
  readonly showIconClear = input(true, { transform: booleanAttribute });
  readonly iconClear = input('fa-times');
  readonly iconMarginTop = input(0);
  readonly enableActiveBorder = input(true, { transform: booleanAttribute });
  readonly mode = input('');
  readonly isNewDs = input(false, { transform: booleanAttribute });
  readonly inputHeight = input('');
  /** Accepted, without effect: in this look all search fields are alike. */
  readonly isOdontoDezeviz = input(false, { transform: booleanAttribute });
  readonly size = input('');

  readonly search = output<string>();
  readonly keyup = output<KeyboardEvent>();
  readonly clear = output();

  private readonly input = viewChild.required<ElementRef<HTMLInputElement>>('campo');
  protected readonly inFocus = signal(false);
  protected readonly classes = computed(() =>
    Object.entries({
      '--has-value': !!this.value(),
      '--active': this.enableActiveBorder() && (this.inFocus() || !this.showIconSearch()),
      '--with-search-icon': this.showIconSearch(),
      '--new-ds': this.isNewDs(),
      '--small': this.inputHeight() === 'small',
    })
      .filter(([, vale]) => vale)
      .map(([classe]) => classe)
      .join(' '),
  );

  protected readonly contagem = computed(() =>
    this.value()?.trim() ? contagemDaBusca(this.encontrados()) : '',
  );

  /** Wait after the last key before `search` emits, in ms. */
  protected readonly pausa: number = 400;
  protected readonly lupaNoFim: boolean = false;
  private espera?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.espera));
  }

  setFocus(): void {
    this.input().nativeElement.focus();
  }

  clearSearchInput(): void {
    clearTimeout(this.espera);
    this.value.set('');
    this.clear.emit();
  }

  protected onInput(texto: string): void {
    this.value.set(texto);
    clearTimeout(this.espera);
    this.espera = setTimeout(() => this.search.emit(texto), this.pausa);
  }

  protected onEnter(evento: Event): void {
    evento.preventDefault();
    clearTimeout(this.espera);
    this.search.emit(this.value() ?? '');
  }
}
