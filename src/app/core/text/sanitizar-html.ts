import DOMPurify from 'dompurify';

/**
 * HTML from outside, fit to be shown: scripts, event handlers and script addresses are gone;
 * formatting, links, pictures, `id`, `class`, `style` and `data-*` stay.
 *
 * What the first screen needs must not import this file, or the sanitiser joins the first load.
 */
export function sanitizarHtml(html: string | null | undefined): string {
  return DOMPurify.sanitize(html ?? '', {
    ADD_ATTR: ['target'],
    // A style sheet would reach the whole app, and a form send what is typed to anybody.
    FORBID_TAGS: ['form', 'style'],
    // Links that open other apps ("whatsapp:").
    ALLOW_UNKNOWN_PROTOCOLS: true,
  });
}
