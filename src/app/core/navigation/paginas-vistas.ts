/**
 * For the start of the app: a page's content comes in once. Whoever goes back to it, or to a tab that
 * was open, finds it there. The style sheet of the pages reads the mark.
 */
export function marcarPaginasVistas(): void {
  document.addEventListener('animationend', ({ animationName, target }) => {
    if (animationName !== 'ui-page') return;
    (target as Element).closest('.ion-page')?.setAttribute('data-vista', '');
  });
}
