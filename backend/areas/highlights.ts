/*
 * Answers requests for highlighted offers, the broker's products and links to the broker. The
 * tenant, together with the idTenant of the query, chooses between the college lists and the
 * general one; record then turns each entry into the shape that is sent. The broker links share
 * one function that puts the product's name into the query string.
 */
import { caminhos } from '#core/config/caminhos';
import type { Area } from '../api.ts';
import { day } from '../dates.ts';
import { partnerPage } from '../pages.ts';
import { type Picture, picture } from '../pictures.ts';
import { isCollege } from '../tenant.ts';

/**
 * The source form of a highlight. record derives the numeric tipo from the key that it finds in
 * target.
 */
interface Highlight {
  titulo: string;
  descricao: string;
  imagem: Picture;
  /**
   * Has to be an id from categories, since the category filter compares these numbers.
   */
  idCategoria: number;
  /** A URL outside the app, a product of the broker, or a route of the app. */
  target: { link: string } | { idProdutoCorretora: string } | { rota: string[] };
  corBarraLateral?: string;
}

const categories = [
  { id: 1, nome: 'Prevenção' },
  { id: 2, nome: 'Produtos' },
  { id: 3, nome: 'Serviços' },
];

/**
 * Position matters: record numbers the entries by their index, so inserting one shifts the ids of
 * those after it.
 */
const ofVestra: Highlight[] = [
  {
    titulo: 'Vacinação em dia',
    descricao: 'Veja onde se vacinar perto de você.',
    imagem: 'vacina',
    idCategoria: 1,
    target: { link: partnerPage('vacinas') },
    corBarraLateral: '#00995d',
  },
  {
    titulo: 'Seguro de vida para a família',
    descricao: 'Proteção a partir de R$ 19,90 por mês.',
    imagem: 'familia',
    idCategoria: 2,
    target: { idProdutoCorretora: 'vida' },
    corBarraLateral: '#ff7b70',
  },
  {
    titulo: 'Clube de Vantagens',
    descricao: 'Descontos em cinema, farmácia e muito mais.',
    imagem: 'cinema',
    idCategoria: 3,
    target: { rota: ['/orbel', 'ofertas', 'loja', 'clube'] },
    corBarraLateral: '#fccc68',
  },
];

const coursesOnOffer: Highlight[] = [
  {
    titulo: 'Gestão em saúde',
    descricao: 'Inscrições abertas para a próxima turma.',
    imagem: 'estudo',
    idCategoria: 2,
    target: { rota: ['/faculdadevestra', 'curso-detalhes', '1'] },
  },
  {
    titulo: 'Cursos online',
    descricao: 'Estude no seu ritmo, com certificado.',
    imagem: 'telemedicina',
    idCategoria: 2,
    target: { rota: ['/faculdadevestra', 'cursos-por-modalidade', '4'] },
  },
];

const ofCollege: Highlight[] = [
  {
    titulo: 'Bolsas de iniciação científica',
    descricao: 'Veja os editais com inscrições abertas.',
    imagem: 'formatura',
    idCategoria: 2,
    target: { rota: ['/faculdadevestra', 'editais'] },
  },
  {
    titulo: 'Estágios em hospitais parceiros',
    descricao: 'Comece a carreira ainda na graduação.',
    imagem: 'hospital',
    idCategoria: 3,
    target: { rota: ['/faculdadevestra', 'estagios'] },
  },
  {
    titulo: 'Visita ao laboratório',
    descricao: 'Conheça o espaço de aulas práticas.',
    imagem: 'laboratorio',
    idCategoria: 3,
    target: { link: partnerPage('redes') },
  },
];

/** Highlights, and the broker who sells what they show. */
const highlights: Area = ({ tenant, open, get }) => {
  open.get('Cms/destaques-produtos', ({ query }) =>
    (isCollege(tenant, query.idTenant) ? coursesOnOffer : ofVestra).map(record),
  );
  open.get('Cms/destaques-vestra', ({ query }) => {
    // "1,3" becomes [1, 3]; without the parameter chosen is undefined and all entries pass.
    const chosen = query.categorias?.split(',').map(Number);
    // Numbering comes before filtering, so an entry keeps its id under any filter: with
    // categorias=3 the third entry of ofVestra still has the id 3, not 1.
    return (isCollege(tenant, query.idTenant) ? ofCollege : ofVestra)
      .map(record)
      .filter(({ idCategoria }) => !chosen || chosen.includes(idCategoria));
  });
  open.get('Cms/destaques-vestra/categorias', () => categories);

  // The first three get a price and situacao 1 from monthly; the last has situacao 2 and a link to
  // the broker instead.
  get('Oferta/produtos', () => [
    { produto: 'Vida', titulo: 'Vida', utm: 'campanha-familia', ...monthly('R$ 19,90') },
    { produto: 'Residencial', titulo: 'Residencial', ...monthly('R$ 14,90') },
    { produto: 'Ap', titulo: 'Ap', ...monthly('R$ 7,50') },
    { titulo: 'RC Profissional', situacao: 2, saibaMaisUrl: broker('RC Profissional') },
  ]);

  get(`${caminhos.corretora}/:produto`, ({ params }) => broker(params.produto));
  get(caminhos.renovacaoCorretora, () => null);
  get(`${caminhos.renovacaoCorretora}/:produto`, ({ params }) => broker(params.produto));
  // Empty text, not a refusal, tells that the member has no policy of the line previdencia.
  get(caminhos.consultoriaPrevidencia, ({ member }) =>
    member.policies.some(({ line }) => line === 'previdencia') ? `acesso-${member.id}` : '',
  );
};
export default highlights;

function monthly(preco: string) {
  return { situacao: 1, preco, precoRecorrencia: 'por mês' };
}

/**
 * The name is encoded for the query string: 'RC Profissional' gives produto=RC%20Profissional, and
 * a missing name gives an empty produto.
 */
function broker(produto = ''): string {
  return `${partnerPage('corretora')}?produto=${encodeURIComponent(produto)}`;
}

/**
 * Array.map supplies the index, so the function can be passed as it is. target is spread last so
 * that its link replaces the empty default; a product or a route leaves link empty. tipo is 1 for
 * a link, 2 for a product of the broker and 3 for a route.
 */
function record({ imagem, target, ...highlight }: Highlight, index: number) {
  return {
    ...highlight,
    idProdutoDestaque: index + 1,
    imagem: picture(imagem),
    thumbnail: picture(imagem),
    tipo: 'link' in target ? 1 : 'idProdutoCorretora' in target ? 2 : 3,
    link: '',
    controlesWebview: true,
    injetarCpf: false,
    dataInicioVisibilidade: day(-30),
    dataFimVisibilidade: day(60),
    ...target,
  };
}
