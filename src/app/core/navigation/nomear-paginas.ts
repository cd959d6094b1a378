/**
 * Leaves out the greeting in the header of a home: it contains the member's name, which must not get into the
 * browser's history.
 */
const TITULOS = 'h1:not(main-header h1, user-header h1)';

/**
 * Call this when the app starts. Sets the document's title to the page's heading and the app's name. Browser
 * tabs, the browser's history and screen readers show it.
 */
export function nomearPaginas(): void {
  const app = document.title;
  let espera: MutationObserver | undefined;
  // Ionic's page events don't bubble. The document sees them in the capture phase.
  document.addEventListener(
    'ionViewDidEnter',
    ({ target }) => {
      const pagina = target as Element;
      // The content of a window sends this event too. But nothing is sent when the window closes, and its title
      // would stay.
      if (pagina.closest('ion-modal, ion-popover')) return;
      const nomear = () => {
        const titulo = [...pagina.querySelectorAll(TITULOS)]
          .findLast((h1) => !h1.closest('.ion-page-hidden'))
          ?.textContent.trim();
        document.title = titulo ? `${titulo} – ${app}` : app;
        if (titulo) espera?.disconnect();
      };
      espera?.disconnect();
      // Some headings appear only with the back end's answer.
      espera = new MutationObserver(nomear);
      espera.observe(pagina, { childList: true, subtree: true });
      nomear();
    },
    true,
  );
}
