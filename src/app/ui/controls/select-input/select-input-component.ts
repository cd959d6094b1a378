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
 * A field for filters, which unfolds a short list within the page. The member has to clear a choice before
 * making another one.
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
  /** The item that is chosen at the start. */
  readonly initialValue = input<unknown>();
  readonly placeholder = input('');
  /** The property of an item that is shown. If both are set, `displayValue` counts. */
  readonly key = input<string | null>();
  readonly displayValue = input<string | null>();
  readonly showBackdrop = input(false, { transform: booleanAttribute });
  readonly enableLoadMore = input(false, { transform: booleanAttribute });
  readonly loadComplete = input(false, { transform: booleanAttribute });
  /** Shows the choice, but doesn't let the member change it. */
  readonly disableSelection = input(false, { transform: booleanAttribute });
  /** Marks the field as invalid while nothing is chosen. */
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
    // Keep the page from scrolling while the list is open.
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

  /** Closes the list with Escape. Without `stopPropagation` a modal around it would close too. */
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

  /** Focuses the button in the field. The button that had the focus has disappeared. */
  private manterFoco(): void {
    afterNextRender(() => this.host.querySelector('button')?.focus(), { injector: this.injector });
  }
}
