import { signal } from '@angular/core';

/**
 * The `aria-live` of what is wrong with a field. While the member types it is spoken: the focus, which
 * would read it out, is there already. A form that was sent shows all its messages at once, and moves the
 * focus to the first.
 */
export const falaDaMensagem = signal<'polite' | 'off'>('polite');

addEventListener('input', () => falaDaMensagem.set('polite'), true);
addEventListener('submit', () => falaDaMensagem.set('off'), true);
addEventListener(
  'click',
  ({ target }) => {
    if ((target as Element).closest('button, ion-button')) falaDaMensagem.set('off');
  },
  true,
);
