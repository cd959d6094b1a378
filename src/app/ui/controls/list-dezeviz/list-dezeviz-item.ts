/** An entry of a list of `list-dezeviz`, as pages keep it. */
export interface ListDezevizItem {
  id?: string | number;
  icon?: string;
  title: string;
  text?: string;
  /** The analytics event of its tap. */
  eventLoggerClick?: string;
  click?: () => unknown;
  /** The item's place in the list. */
  itemOrder?: number;
  /** Set by the static functions of `ListDezevizComponent`. */
  order?: OrdemNaLista;
  disabled?: boolean;
}

/** Where an entry stands: the first and the last one of a list have round corners. */
export type OrdemNaLista = 'first' | 'last' | 'only' | null;
