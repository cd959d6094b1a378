import {
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
  output,
  untracked,
  viewChild,
} from '@angular/core';

import type { RotaDeDestino } from '#core/navigation/ler-rota';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Achados } from '#ui/controls/search-input/search-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** How long the search field takes to unfold, in ms. It gets the focus after that. */
const ESPERA = 900;

/** A page header with a magnifier, which shows and hides a search field. Pages can do so with `searchAtiva`. */
@Component({
  selector: 'search-bar-header',
  imports: [GenericHeaderComponent],
  template: `
    <generic-header
      [type]="searchAtiva() ? 'search-bar-icon' : 'transparent'"
      colorType="default"
      [title]="title()"
      [hasBack]="hasBack()"
      [defaultHref]="defaultHref()"
      [icon]="icon()"
      [actions]="actions()"
      [placeholderSearch]="placeholderSearch()"
      [encontrados]="encontrados()"
      (search)="search.emit($event)"
      (keyup)="keyup.emit($event)"
      (clear)="clear.emit()"
    />
  `,
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class SearchBarHeaderComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly title = input<string | null>();
  readonly hasBack = input(false, { transform: booleanAttribute });
  readonly defaultHref = input<RotaDeDestino | null>('/');
  /** The icon of the back button. */
  readonly icon = input<string>();
  readonly placeholderSearch = input('');
  /** What the search has found, so that screen readers can announce how many results there are. */
  readonly encontrados = input<Achados>();
  readonly searchAtiva = model(false);
  /** Accepted, without effect. */
  readonly funcionalidade = input('');
  readonly mode = input('');

  readonly search = output<string>();
  readonly keyup = output<KeyboardEvent>();
  readonly clear = output();
  readonly focus = output<true>();
  readonly showSearchInput = output<true>();
  readonly hiddenSearchInput = output<true>();

  private readonly header = viewChild.required(GenericHeaderComponent);
  /** The search field, or undefined while it is hidden. */
  readonly searchInput = computed(() => this.header().searchInput());

  protected readonly actions = computed<HeaderAction[]>(() => [
    {
      icon: 'fal fa-search',
      nome: this.searchAtiva() ? 'Fechar busca' : 'Buscar',
      fn: () => this.searchAtiva.update((ativa) => !ativa),
    },
  ]);

  constructor() {
    let antes = false;
    effect((aoMudar) => {
      const ativa = this.searchAtiva();
      if (ativa === antes) return;
      antes = ativa;
      untracked(() => {
        if (!ativa) {
          // The text is gone with the search field: tell the page.
          this.clear.emit();
          this.hiddenSearchInput.emit(true);
          return;
        }
        this.showSearchInput.emit(true);
        const espera = setTimeout(() => {
          this.searchInput()?.setFocus();
          this.focus.emit(true);
        }, ESPERA);
        aoMudar(() => clearTimeout(espera));
      });
    });
  }

  onSetClear(): void {
    this.searchInput()?.clearSearchInput();
  }

  goBack(): void {
    void this.navegacaoService.voltar(this.defaultHref() ?? '/');
  }
}
