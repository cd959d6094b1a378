/*
 * Turns a record of entries into rows sorted by key and shows them while `aberta` is true. A click
 * on a row writes its key and value to the two-way `keyValueSelected` and folds the list; Escape
 * folds it without a choice. Both go through `recolher`, which gives the focus back to the button,
 * whereas a click on the button itself just toggles the signal.
 */
import {
  Component,
  type ElementRef,
  computed,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';

import { PercorrerComSetasDirective } from '#ui/controls/opcoes/percorrer-com-setas-directive';

export interface EntradaDaLista {
  display: string;
}

export interface EscolhaDaLista {
  key: string;
  value: EntradaDaLista;
}

/** A button that unfolds a short list below it. Pages bind the choice with `[(keyValueSelected)]`. */
@Component({
  selector: 'drop-list',
  template: `
    @if (aberta()) {
      <div class="fundo"></div>
    }
    <button
      #botao
      type="button"
      class="ui-field-box"
      [class]="buttonClass()"
      [attr.aria-expanded]="aberta()"
      (click)="aberta.set(!aberta())"
    >
      <span class="ui-field-value" [class.is-empty]="!keyValueSelected()">
        {{ keyValueSelected()?.value?.display ?? 'Selecione...' }}
      </span>
      <i aria-hidden="true" [class]="aberta() ? 'fal fa-chevron-up' : 'fal fa-chevron-down'"></i>
    </button>
    @if (aberta()) {
      <div class="lista">
        @for (entrada of entradas(); track entrada.key) {
          <button type="button" class="ui-row" (click)="escolher(entrada)">
            {{ entrada.value.display }}
          </button>
        }
      </div>
    }
  `,
  styleUrl: '../select-input/select-input-component.scss',
  hostDirectives: [PercorrerComSetasDirective],
  host: {
    class: 'ui-field',
    '[class.open]': 'aberta()',
    '[class.close]': '!aberta()',
    '[class.selected]': '!!keyValueSelected()',
    '[class.null]': '!keyValueSelected()',
    '(keydown.escape)': 'fechar($event)',
  },
})
export class DropListComponent {
  readonly list = input.required<Record<string, EntradaDaLista>>();
  /**
   * Null and undefined both mean that nothing is chosen: the button then shows 'Selecione...' and
   * the host gets the class `null`.
   */
  readonly keyValueSelected = model<EscolhaDaLista | null>();
  readonly buttonClass = input<string | null>();
  /** Accepted, without effect: the label is not shown. */
  readonly label = input<string | null>();

  private readonly botao = viewChild.required<ElementRef<HTMLElement>>('botao');
  protected readonly aberta = signal(false);
  /**
   * `sort()` without a comparator goes by text, so the keys '1', '2' and '10' come out as '1',
   * '10', '2'. A page that needs another order has to choose its keys for it.
   */
  protected readonly entradas = computed<EscolhaDaLista[]>(() =>
    Object.keys(this.list())
      .sort()
      .map((key) => ({ key, value: this.list()[key] })),
  );

  protected escolher(entrada: EscolhaDaLista): void {
    // The pair is an object that `entradas` made and makes anew when `list` changes, so compare
    // choices by `key`, not by identity.
    this.keyValueSelected.set(entrada);
    this.recolher();
  }

  /** Closes the list with Escape. Without `stopPropagation` a modal around it would close too. */
  protected fechar(evento: Event): void {
    // With the list closed, Escape passes through to whatever surrounds the control.
    if (!this.aberta()) return;
    evento.stopPropagation();
    this.recolher();
  }

  private recolher(): void {
    this.aberta.set(false);
    // Focus the button: the row that had the focus is gone.
    this.botao().nativeElement.focus();
  }
}
