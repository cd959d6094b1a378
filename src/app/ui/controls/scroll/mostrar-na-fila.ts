/** Scrolls a horizontal row until this entry is visible. `scrollIntoView` would move the page, too. */
export function mostrarNaFila(item: Element | null | undefined): void {
  const fila = item?.parentElement;
  if (!item || !fila) return;
  const entrada = item.getBoundingClientRect();
  const janela = fila.getBoundingClientRect();
  // Keep the entry as far from the edge as the first and the last one of the row.
  const margem = parseFloat(getComputedStyle(fila).paddingLeft) || 0;
  if (entrada.left < janela.left) fila.scrollLeft += entrada.left - janela.left - margem;
  else if (entrada.right > janela.right) fila.scrollLeft += entrada.right - janela.right + margem;
}
