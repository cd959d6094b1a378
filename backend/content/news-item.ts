/*
 * Turns a stored article into the record that news lists use, joining it with its category and
 * dating it relative to today. The caller supplies the id and the age, so the article itself needs
 * neither.
 */
import { type Article, newsCategories } from './news.ts';
import { moment } from '../dates.ts';
import { picture } from '../pictures.ts';

export const firstHealthId = 101;

/** A news item as lists show it; its age is its place in the list. */
export function newsItem(article: Article, idNovidade: number, age: number) {
  // Each step of age is three days: age 0 is published today at 08:00, age 4 twelve days ago. Only
  // age 1 is highlighted. The event fields are left out entirely, not set to null, when there is
  // no event.
  const { titulo, textos, imagem, evento, categoria } = article;
  // An unknown category gives an empty name instead of an error. The name also decides who sees
  // the item: just 'Cooperados' is withheld from beneficiaries, so an article without a known
  // category stays visible to them.
  const nome = newsCategories.find(({ idCategoria }) => idCategoria === categoria)?.nome ?? '';
  return {
    idNovidade,
    titulo,
    descricao: textos.map((texto) => `<p>${texto}</p>`).join(''),
    categoria: nome,
    idCategoria: categoria,
    dataPublicacao: moment(-age * 3, '08:00'),
    dataVisibilidade: moment(-age * 3, '08:00'),
    dataFimVisibilidade: moment(365),
    imagemDestaque: picture(imagem),
    thumbnail: picture(imagem),
    destaque: age === 1,
    publicada: true,
    perfilBeneficiario: nome !== 'Cooperados',
    perfilCooperado: true,
    ...(evento && {
      tituloEvento: titulo,
      localEvento: evento.local,
      dataInicioEvento: moment(evento.dia, evento.inicio),
      dataFimEvento: moment(evento.dia, evento.fim),
    }),
  };
}
