/*
 * Shows a page with the camera picture and a link that leads back to the caller's address, and a
 * closing page for the way back. Neither route keeps any state.
 */
import type { Area } from '../api.ts';
import { page } from '../pages.ts';

/** The outside page that takes a picture of the face, and then sends the browser to `url`. */
const facePage: Area = ({ open }) => {
  open.get('/autenticacao-facial', ({ query }) => {
    const target = URL.canParse(query.url ?? '') ? new URL(query.url ?? '') : undefined;
    // Only web addresses may become the link on the page. A missing or malformed `url`, or one
    // with a scheme such as `javascript:`, gets the 400 page.
    if (!target || !/^https?:$/.test(target.protocol)) {
      return page('Identificação facial', '<p>Faltam dados para continuar.</p>', 400);
    }
    // If the camera is missing or denied, the script does nothing and the link still works.
    return page(
      'Identificação facial',
      '<p>Olhe para a câmera e toque no botão.</p>' +
        '<video autoplay playsinline muted style="width: 100%; border-radius: 16px"></video>' +
        `<p><a href="${target.href}">Tirar foto</a></p>` +
        '<script>navigator.mediaDevices?.getUserMedia({ video: { facingMode: "user" } })' +
        '.then((stream) => (document.querySelector("video").srcObject = stream), () => {})</script>',
    );
  });

  open.get('produto/vestra/saude/webhook/autenticacaoFacial/:tenant', () =>
    page('Identificação concluída', '<p>Você já pode voltar ao aplicativo.</p>'),
  );
};
export default facePage;
