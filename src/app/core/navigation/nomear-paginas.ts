/** The greeting of a home holds the member's name, which is nothing for a browser's history. */
const TITULOS = 'h1:not(main-header h1, user-header h1)';

/**
 * For the start of the app: a browser's tabs and history, and screen readers, know each page by its
 * heading and the name of the app.
 */
export function nomearPaginas(): void {
  const app = document.title;
  let espera: MutationObserver | undefined;
  // Ionic's event does not bubble, but the document sees it on its way down.
  document.addEventListener(
    'ionViewDidEnter',
    ({ target }) => {
      const pagina = target as Element;
      // What a window shows enters like a page, and nothing follows when it closes.
      if (pagina.closest('ion-modal, ion-popover')) return;
      const nomear = () => {
        const titulo = [...pagina.querySelectorAll(TITULOS)]
          .findLast((h1) => !h1.closest('.ion-page-hidden'))
          ?.textContent.trim();
        document.title = titulo ? `${titulo} – ${app}` : app;
        if (titulo) espera?.disconnect();
      };
      espera?.disconnect();
      // Some headings come with the answer that they name.
      espera = new MutationObserver(nomear);
      espera.observe(pagina, { childList: true, subtree: true });
      nomear();
    },
    true,
  );
}
