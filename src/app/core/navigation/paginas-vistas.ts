/**
 * Call this when the app starts. The content of a page fades in only the first time. This marks pages that have
 * been shown, for the style sheet: when the member goes back to one, or to an open tab, its content is there at
 * once.
 */
export function marcarPaginasVistas(): void {
  document.addEventListener('animationend', ({ animationName, target }) => {
    if (animationName !== 'ui-page') return;
    (target as Element).closest('.ion-page')?.setAttribute('data-vista', '');
  });
}
