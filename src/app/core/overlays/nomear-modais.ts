/** Modals that say nothing of themselves are read aloud by their first heading. */
export function nomearModais(): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => {
    const modal = target as HTMLIonModalElement;
    const dialogo = modal.shadowRoot?.querySelector('[role="dialog"]');
    if (!dialogo || dialogo.hasAttribute('aria-label')) return;
    const titulo = modal.querySelector('h1, h2, h3, ion-title')?.textContent.trim();
    dialogo.setAttribute('aria-label', titulo || 'Opções');
  });
}
