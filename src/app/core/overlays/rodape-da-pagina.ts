/** The buttons or tabs at the bottom of the page, which no notice may cover. */
export function rodapeDaPagina(): HTMLElement | undefined {
  return [...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar')].find(
    (rodape) => rodape.getClientRects().length,
  );
}
