/** The buttons or tabs at the bottom of the page, which no notice may cover. */
export function rodapeDaPagina(): HTMLElement | undefined {
  return [...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar')].find(
    (rodape) => rodape.getClientRects().length,
  );
}

/**
 * Keeps a toast above the footer when another page opens, or when the footer appears later than its page. Ionic
 * places a toast only once. Stops when the toast closes.
 */
export function seguirRodape(aviso: HTMLIonToastElement): void {
  const inicio = alturaDoRodape();
  const mover = () =>
    aviso.style.setProperty('--subida', `calc(${alturaDoRodape()} - (${inicio}))`);
  // When a footer appears or disappears, the height of the page's content changes.
  const alturas = new ResizeObserver(mover);
  const observar = () => {
    for (const pagina of document.querySelectorAll('ion-content')) alturas.observe(pagina);
  };
  observar();
  addEventListener('ionViewDidEnter', observar, true);
  void aviso.onDidDismiss().then(() => {
    removeEventListener('ionViewDidEnter', observar, true);
    alturas.disconnect();
  });
}

function alturaDoRodape(): string {
  const rodape = rodapeDaPagina();
  return rodape
    ? `${innerHeight - rodape.getBoundingClientRect().top}px`
    : 'var(--ion-safe-area-bottom, 0px)';
}
