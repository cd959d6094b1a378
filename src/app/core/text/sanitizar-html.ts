import DOMPurify from 'dompurify';

/** Where the public video service shows a video inside other pages. */
const VIDEO = /^(https?:)?\/\/(www\.)?youtube(-nocookie)?\.com\/embed\/([\w-]+)/;

// Frames are taken out. Of a video that an editor put into a text, the link to it stays.
DOMPurify.addHook('uponSanitizeElement', (elemento, { tagName }) => {
  if (tagName !== 'iframe') return;
  const id = VIDEO.exec((elemento as Element).getAttribute('src') ?? '')?.[4];
  if (!id) return;
  const link = document.createElement('a');
  link.href = `https://www.youtube.com/watch?v=${id}`;
  link.target = '_blank';
  link.textContent = 'Assistir ao vídeo';
  elemento.parentNode?.insertBefore(link, elemento);
});

// In the app's own tab another site would take its place.
DOMPurify.addHook('afterSanitizeAttributes', (elemento) => {
  const endereco = elemento.tagName === 'A' && elemento.getAttribute('href');
  if (endereco && /^(https?:)?\/\//i.test(endereco)) elemento.setAttribute('target', '_blank');
});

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
