/*
 * Serves two sets of news, one for the college and one for health, as pages, a highlight and
 * single articles. Both sets are built once, when the area is set up, and withFiles saves the PDFs
 * at that moment. The lists choose a set by tenant, but the detail route searches both, so their
 * ids must not overlap.
 */
import { type Area, Refusal } from '../api.ts';
import { type Article, collegeNews, healthNews, newsCategories } from '../content/news.ts';
import { firstHealthId, newsItem } from '../content/news-item.ts';
import { pdf } from '../pdf.ts';
import { isCollege } from '../tenant.ts';

const pageSize = 10;

const news: Area = ({ tenant, files, open, post }) => {
  const health = healthNews.map((article, index) =>
    withFiles(article, firstHealthId + index, index),
  );
  // Ids follow the order of the articles, so inserting one in the middle shifts the ids after it.
  const academic = collegeNews.map((article, index) => withFiles(article, 501 + index, index));
  const of = (idTenant: string | undefined) => (isCollege(tenant, idTenant) ? academic : health);

  function withFiles(article: Article, id: number, age: number) {
    const { titulo, arquivo, funcionalidade } = article;
    const file = arquivo && {
      nome: arquivo.nome,
      url: files.save(arquivo.nome, pdf(titulo, arquivo.linhas), 'application/pdf'),
    };
    return {
      ...newsItem(article, id, age),
      arquivos: file ? [file] : [],
      configuracaoFuncionalidade: funcionalidade ? JSON.stringify(funcionalidade) : null,
    };
  }

  open.get('Cms/novidades', ({ query }) => {
    const categories = query.categorias?.split(',').map(Number);
    // Pages count from 1: page 2 starts at index 10 and ends at 19. A page past the end is an
    // empty list.
    const first = (Number(query.pagina ?? 1) - 1) * pageSize;
    return of(query.idTenant)
      .filter(({ idCategoria }) => !categories || categories.includes(idCategoria))
      .slice(first, first + pageSize);
  });

  open.get('Cms/destaque-novidade', ({ query }) => of(query.idTenant).find((n) => n.destaque));
  open.get('Cms/categorias', () => newsCategories);

  /** No pop-up by default: tests script one. */
  open.get('Cms/novidades/popup', () => null);
  post('Cms/novidades/popup/visualizacao/:id', () => true);

  open.get('Cms/novidades/:id', ({ params }) => {
    // Only this call gives the category as an object.
    const all = [...health, ...academic].map((item) => ({
      ...item,
      categoria: { idCategoria: item.idCategoria, nome: item.categoria },
    }));
    const item = all.find(({ idNovidade }) => String(idNovidade) === params.id);
    if (!item) throw new Refusal('Esta novidade não está mais disponível.', null, 404);
    // Related items share the category. The item itself is left out by identity, which works
    // because both come from the same array.
    return {
      ...item,
      relacionados: all
        .filter((other) => other.idCategoria === item.idCategoria && other !== item)
        .slice(0, 3),
    };
  });
};
export default news;
