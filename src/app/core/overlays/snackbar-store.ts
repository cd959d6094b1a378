import { Service, inject } from '@angular/core';

import { Store } from '#core/state/store';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { type NomeSnackbar, criarCatalogo } from './catalogo-snackbars';
import type { PaginaSnackbar, SnackbarItem } from './snackbar-item';

export type SnackbarState = Partial<Record<PaginaSnackbar, SnackbarItem[]>>;

/** The notices at the top of each page. */
@Service()
export class SnackbarStore extends Store<SnackbarState> {
  /** All callers share these records: if one changes an entry, the others see it. */
  snackbars = criarCatalogo();
  private readonly doMembro = inject(ArmazenamentoDoMembro);

  constructor() {
    super({});
  }

  setSnackbar(pagina: PaginaSnackbar, lista: SnackbarItem[]): void {
    this.setState({ [pagina]: lista });
  }

  /** Adds the notice, unless there is already one with its `id`. With `substituir`, it replaces that one. */
  addSnackbar(item: SnackbarItem, substituir = false, pagina: PaginaSnackbar = 'home'): void {
    const lista = this.getSnapshot()[pagina] ?? [];
    if (!lista.some(({ id }) => id === item.id)) this.setSnackbar(pagina, [...lista, item]);
    else if (substituir) {
      this.setSnackbar(
        pagina,
        lista.map((outro) => (outro.id === item.id ? item : outro)),
      );
    }
  }

  rmSnackbar(item: Pick<SnackbarItem, 'id'>, pagina: PaginaSnackbar): void {
    const lista = this.getSnapshot()[pagina] ?? [];
    if (!lista.some(({ id }) => id === item.id)) return;
    this.setSnackbar(
      pagina,
      lista.filter(({ id }) => id !== item.id),
    );
  }

  rmSnackbarFromAllPages(item: Pick<SnackbarItem, 'id'>): void {
    for (const pagina of Object.keys(this.getSnapshot())) {
      this.rmSnackbar(item, pagina as PaginaSnackbar);
    }
  }

  /**
   * Whether the member has closed or deleted this invitation on this phone. If they do so later, this is
   * stored.
   */
  async recusou(convite: NomeSnackbar, cpf: string): Promise<boolean> {
    const chave = `RECUSOU_${convite}`;
    this.snackbars[convite].aoFechar = () => this.doMembro.set(chave, cpf, true);
    return !!(await this.doMembro.get(chave, cpf));
  }

  /** Also creates the catalogue anew: its entries hold texts for the last member, and what they have closed. */
  protected override reiniciar(): void {
    this.snackbars = criarCatalogo();
    const vazias = Object.keys(this.getSnapshot()).map((pagina) => [pagina, []]);
    this.setState(Object.fromEntries(vazias) as SnackbarState);
  }
}
