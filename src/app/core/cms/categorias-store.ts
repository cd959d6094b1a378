import { Store } from '#core/state/store';

/** The categories that a list is filtered by. While none is chosen, the list shows all. */
export abstract class CategoriasStore<T extends object> extends Store<{
  selectedCategories: readonly T[];
}> {
  constructor() {
    super({ selectedCategories: [] });
  }

  abstract idDe(categoria: T): number;

  addSelectedCategory(categoria: T): void {
    this.setSelectedCategories([...this.selecionadas, categoria]);
  }

  removeSelectedCategory(categoria: T): void {
    const lugar = this.selecionadas.findIndex((uma) => this.idDe(uma) === this.idDe(categoria));
    this.setSelectedCategories(this.selecionadas.filter((_, indice) => indice !== lugar));
  }

  cleanSelectedCategories(): void {
    this.setSelectedCategories([]);
  }

  setSelectedCategories(categorias: readonly T[]): void {
    this.setState({ selectedCategories: categorias });
  }

  private get selecionadas(): readonly T[] {
    return this.getSnapshot().selectedCategories;
  }
}
