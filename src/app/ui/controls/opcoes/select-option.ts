import { type Signal, isSignal } from '@angular/core';

import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';

/** An option of the selects and their lists. `label` and `option` may be records that have a text. */
export interface SelectOption<T = unknown> {
  /** The text in the closed field, and in the rows of a list with several choices. */
  label?: unknown;
  /** What the form gets. */
  value?: unknown;
  /** The text of the row in a list with one choice. If missing, `label` is shown. */
  option?: unknown;
  description?: string | null;
  /** The page's own record: what a row template gets. */
  item?: T;
  /** Everyday words for the option. They are searched, not shown. */
  termosLeigos?: string | null;
  disabled?: boolean;
  iconTitle?: string | null;
  labelHighContrast?: boolean;
  /** What the row shows while searching, with the matches in bold. */
  highlightedOption?: string;
}

/** A signal if the options may still be loading: the open list then shows them when they arrive. */
export type Opcoes = readonly SelectOption[] | Signal<readonly SelectOption[]>;

export function lerOpcoes(opcoes: Opcoes): readonly SelectOption[] {
  return isSignal(opcoes) ? opcoes() : opcoes;
}

export interface SearchConfig {
  /** Shows the search field. */
  enable?: boolean;
  placeholder?: string;
  /** Also highlights matches whose accents differ from those typed. */
  semAcentos?: boolean;
  /** The search term with which the list opens. */
  initialSearch?: string;
  /** Descriptions are entries joined by ", ": a search shows only the entries that match. */
  listItens?: boolean;
  /** One more value to search, as a path from the option: "item.nome". */
  searchField?: string;
  /**
   * The options are people or towns: their names are searched as typed, so that "Marcelo" doesn't find
   * "Marcela".
   */
  nomes?: boolean;
}

/** Whether two option values are the same. `null` can be an option's value, too. */
export function mesmoValor(um: unknown, outro: unknown): boolean {
  return um === outro || (ehCodigo(um) && ehCodigo(outro) && mesmoCodigo(um, outro));
}

function ehCodigo(valor: unknown): valor is Codigo {
  return ['string', 'number'].includes(typeof valor);
}
