/** Runs whenever a wellness page has saved something that others show. */
export function aoMudarDados(atualizar: () => unknown): void {
  inject(BemEstarStore).select('lastUpdatedDate').pipe(skip(1), takeUntilDestroyed()).subscribe(atualizar);
}
