import DOMPurify from 'dompurify';

/** The URL with which YouTube shows a video inside other pages. */
const VIDEO = /^(https?:)?\/\/(www\.)?youtube(-nocookie)?\.com\/embed\/([\w-]+)/;

// Frames are removed. If the frame shows a video, a link to the video takes its place.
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

// Links to other sites open a new tab. Otherwise the site would replace the app.
DOMPurify.addHook('afterSanitizeAttributes', (elemento) => {
  const endereco = elemento.tagName === 'A' && elemento.getAttribute('href');
  if (endereco && /^(https?:)?\/\//i.test(endereco)) elemento.setAttribute('target', '_blank');
});

/**
 * Makes HTML from outside safe to show. Removes scripts, event handlers and script URLs. Keeps formatting,
 * links, pictures, `id`, `class`, `style` and `data-*`.
 *
 * Code for the first page must not import this file, because the sanitiser would then be loaded when the app
 * starts.
 */
export function sanitizarHtml(html: string | null | undefined): string {
  return DOMPurify.sanitize(html ?? '', {
    ADD_ATTR: ['target'],
    // A style sheet would change the whole app. A form could send what the member types to any server.
    FORBID_TAGS: ['form', 'style'],
    // Allow links that open other apps ("whatsapp:").
    ALLOW_UNKNOWN_PROTOCOLS: true,
  });
}
