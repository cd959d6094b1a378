/*
 * Answers for the pages outside the app that links lead to, all drawn by one HTML shell.
 * `partnerPage` makes the path that goes into an answer, and `servePartnerPage` takes the name at
 * its end and looks up the title in `partners`. The keys of that table are therefore both the
 * names in the paths and the source of the `PartnerPage` type.
 */
import { videoRoom } from './scheduling/video-room.ts';

const partners = {
  aulas: 'Ambiente virtual de aprendizagem',
  'banco-de-leite': 'Banco de leite',
  boletos: 'Segunda via de boleto',
  'busca-cep': 'Busca de CEP',
  carrinho: 'Loja da Faculdade Vestra',
  clube: 'Clube de Vantagens',
  'consultoria-previdencia': 'Consultoria de Previdência',
  corretora: 'Corretora digital',
  dispositivo: 'Conexão autorizada',
  'documentos-reembolso': 'Documentos para o reembolso',
  farmacia: 'Desconto em farmácias',
  ouvidoria: 'Ouvidoria',
  inscricao: 'Formulário de inscrição',
  pesquisa: 'Pesquisa de satisfação',
  seguradora: 'Site da seguradora',
  redes: 'Nossas redes sociais',
  'tabela-reembolso': 'Tabela de reembolsos',
  telemedicina: 'Sala de telemedicina',
  vacinas: 'Calendário nacional de vacinação',
};

/**
 * Taken from the keys, so a link to a page that has no title in `partners` fails to compile.
 */
export type PartnerPage = keyof typeof partners;

/** Plays a page outside the app that a link leads to. */
export function servePartnerPage(name: string): Response {
  const title = (partners as Record<string, string>)[name];
  if (!title) return page('Página não encontrada', '<p>Este endereço não existe.</p>', 404);
  // The video room brings its own content, so it has to be caught before the general text below.
  if (name === 'telemedicina') return page(title, videoRoom);
  return page(
    title,
    '<p>O atendimento continua aqui, no site do parceiro.</p><p>Para voltar ao aplicativo, feche esta página.</p>',
  );
}

/** The path of a page outside the app, for an answer. A query may be added to it. */
export function partnerPage(name: PartnerPage): string {
  return `/paginas/${name}`;
}

/**
 * Title and content go into the HTML as they are, so a caller passes markup and not raw text.
 */
export function page(title: string, content: string, status = 200): Response {
  // The empty `data:,` icon keeps the browser from asking the server for a favicon.
  const html = `<!doctype html>
<html lang="pt-BR">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <link rel="icon" href="data:," />
  <title>${title}</title>
  <style>
    body { margin: 0 auto; max-width: 40rem; padding: 2rem 1.25rem; color: #222a36; font: 1rem/1.5 system-ui, sans-serif; }
    h1 { font-size: 1.5rem; line-height: 1.25; }
    h2 { font-size: 1.125rem; margin: 1.5rem 0 0; }
  </style>
  <h1>${title}</h1>
  ${content}
</html>`;
  return new Response(html, { status, headers: { 'content-type': 'text/html; charset=utf-8' } });
}
