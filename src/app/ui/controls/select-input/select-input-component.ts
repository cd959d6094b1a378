import {
  Component,
  ElementRef,
  Injector,
  type OnInit,
  afterNextRender,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { InfiniteScroll } from '#core/text/infinite-scroll';
import { getNested, textoDaOpcao } from '#ui/controls/opcoes/buscar-opcoes';
import { PercorrerComSetasDirective } from '#ui/controls/opcoes/percorrer-com-setas-directive';

/**
 * A short list that unfolds under its field, within the page: for filters. What is chosen has to be
 * cleared before something else can be.
 */
@Component({
  selector: 'select-input',
  templateUrl: './select-input-component.html',
  styleUrl: './select-input-component.scss',
  hostDirectives: [PercorrerComSetasDirective],
  host: {
    class: 'ui-field',
    '[class.is-open]': 'show()',
    '[class.is-disabled]': 'disableSelection()',
    '[class.is-error]': 'required() && !temEscolha()',
    '(keydown.escape)': 'fechar($event)',
    '(document:click)': 'aoTocarFora($event)',
  },
})
export class SelectInputComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly items = input<readonly unknown[] | null>();
  readonly itemSelected = model<unknown>();
  /** Chosen at the start. */
  readonly initialValue = input<unknown>();
  readonly placeholder = input('');
  /** The field of an item that is shown; `displayValue` goes before `key`. */
  readonly key = input<string | null>();
  readonly displayValue = input<string | null>();
  readonly showBackdrop = input(false, { transform: booleanAttribute });
  readonly enableLoadMore = input(false, { transform: booleanAttribute });
  readonly loadComplete = input(false, { transform: booleanAttribute });
  /** The choice can be seen, not changed. */
  readonly disableSelection = input(false, { transform: booleanAttribute });
  /** Marks the field while nothing is chosen. */
  readonly required = input(false, { transform: booleanAttribute });
  readonly dismissListWhenLoseFocus = input(false, { transform: booleanAttribute });

  readonly select = output<unknown>();
  readonly clean = output<true>();
  readonly loadMore = output<true>();

  private readonly lista = viewChild<ElementRef<HTMLElement>>('lista');
  private readonly conteudo = viewChild<ElementRef<HTMLElement>>('conteudo');

  protected readonly show = signal(false);
  protected readonly temEscolha = computed(() => {
    const item = this.itemSelected();
    return item !== undefined && item !== null && item !== '';
  });

  constructor() {
    // The page stands still under an open list.
    effect((aoFechar) => {
      const pagina = this.show() && this.host.closest<HTMLElement>('ion-content');
      if (!pagina) return;
      pagina.style.setProperty('--overflow', 'hidden');
      aoFechar(() => pagina.style.setProperty('--overflow', 'scroll'));
    });
    effect(() => {
      const lista = this.lista()?.nativeElement;
      const conteudo = this.conteudo()?.nativeElement;
      if (!lista || !conteudo) return;
      lista.scrollIntoView({ block: 'nearest' });
      new InfiniteScroll(lista, conteudo).onScroll(() => {
        if (this.enableLoadMore() && !this.loadComplete()) this.loadMore.emit(true);
      });
    });
  }

  ngOnInit(): void {
    const inicial = this.initialValue();
    if (!inicial) return;
    this.itemSelected.set(typeof inicial === 'object' ? { ...inicial } : inicial);
  }

  protected texto(item: unknown): string {
    const campo = this.displayValue() || this.key();
    return textoDaOpcao(campo ? getNested(item, campo) : item);
  }

  protected escolher(item: unknown): void {
    this.show.set(false);
    this.itemSelected.set(item);
    this.select.emit(item);
    this.manterFoco();
  }

  protected limpar(): void {
    this.itemSelected.set(null);
    this.clean.emit(true);
    this.manterFoco();
  }

  /** The list, and not a window that it stands in. */
  protected fechar(evento: Event): void {
    if (!this.show()) return;
    evento.stopPropagation();
    this.show.set(false);
    this.manterFoco();
  }

  protected aoTocarFora({ target }: Event): void {
    if (this.dismissListWhenLoseFocus() && !this.host.contains(target as Node))
      this.show.set(false);
  }

  /** The button that was pressed is gone; another one stands in its place. */
  private manterFoco(): void {
    afterNextRender(() => this.host.querySelector('button')?.focus(), { injector: this.injector });
  }
}
