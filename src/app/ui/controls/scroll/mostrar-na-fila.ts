/** Scrolls a horizontal row until this entry is visible. `scrollIntoView` would move the page, too. */
export function mostrarNaFila(item: Element | null | undefined): void {
  const fila = item?.parentElement;
  if (!item || !fila) return;
  const entrada = item.getBoundingClientRect();
  const janela = fila.getBoundingClientRect();
  fila.scrollLeft +=
    Math.min(0, entrada.left - janela.left) || Math.max(0, entrada.right - janela.right);
}
