/** The buttons or tabs at the bottom of the page, which no notice may cover. */
export function rodapeDaPagina(): HTMLElement | undefined {
  return [...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar')].find(
    (rodape) => rodape.getClientRects().length,
  );
}

/**
 * Keeps a notice that stands above them there when another page comes, or they come later than their page.
 * Ionic places it only once. Ends with the notice.
 */
export function seguirRodape(aviso: HTMLIonToastElement): void {
  const inicio = alturaDoRodape();
  const mover = () =>
    aviso.style.setProperty('--subida', `calc(${alturaDoRodape()} - (${inicio}))`);
  // Whatever comes or goes at the bottom changes the height that is left for the page.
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
