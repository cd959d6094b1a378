import { signal } from '@angular/core';

/**
 * The `aria-live` of all error messages. While the member types, screen readers announce a new message: the
 * field already has the focus. After a form was sent they announce none: all messages appear at once, and the
 * first invalid field gets the focus, with which its message is read.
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
