/*
 * Serves a fixed catalogue of extras beside the health plan: programmes, partner discounts, shops,
 * medicine discounts and the benefits club. The main lists are built once when the module loads,
 * and the routes hand them out whole or filtered without changing them. Programmes depend on who
 * asks, and the menu depends on the query. The sign-up route stores nothing: it checks the e-mail
 * address and answers with a confirmation text.
 */
import { type Area, Refusal } from '../api.ts';
import { partnerPage } from '../pages.ts';
import { type Picture, picture } from '../pictures.ts';

/** Kinds of offers, as numbers. */
const kinds = { Loja: 1, Parceiro: 2, Programa: 3, ClubeVantagem: 4, DescontoMedicamento: 5 };

/**
 * `rest` is spread last, so an offer can override the defaults above it. That is how a programme
 * becomes `exclusivoCooperado: true`. The normal and the highlighted image come from the same
 * picture.
 */
const offer = (id: number, tipoOferta: number, titulo: string, imagem: Picture, rest: object) => ({
  id,
  tipoOferta,
  titulo,
  imagem: picture(imagem),
  imagemDestaque: picture(imagem),
  exclusivoCooperado: false,
  ...rest,
});

/** The page that shows this HTML makes the button work. */
const signUpButton = (tipo: 'link' | 'email', url = '') =>
  `<p><a id="inscricao_button" data-tipo="${tipo}" data-url="${url}">Quero participar</a></p>`;

/**
 * The descriptions are HTML and end with the sign-up button. The first programme's button has type
 * 'email' and an empty address, and goes with the text in `informacaoInscricao`. The second has
 * type 'link' and carries the page to open. Ids run in separate ranges per list (1, 11 and 21
 * onwards), so an id is unique across programmes, partners and shops.
 */
const programmes = [
  offer(1, kinds.Programa, 'Viver Bem', 'mente', {
    subtitulo: 'Grupos de apoio para quem quer mudar de hábito',
    descricao:
      '<p>Encontros semanais com psicólogos, nutricionistas e educadores físicos, presenciais ou por vídeo.</p>' +
      `<p>O programa dura três meses e não tem custo. <a href="${partnerPage('redes')}">Veja quem já participou.</a></p>` +
      signUpButton('email'),
    informacaoInscricao: 'Informe seu e-mail. Entramos em contato em até dois dias úteis.',
    parceiroCategoria: 'Zad-iziro',
  }),
  offer(2, kinds.Programa, 'Consultório Digital', 'telemedicina', {
    subtitulo: 'Prontuário e agenda sem custo por um ano',
    descricao:
      '<p>Uma ferramenta completa para o seu consultório, com suporte da cooperativa.</p>' +
      signUpButton('link', partnerPage('redes')),
    exclusivoCooperado: true,
    parceiroCategoria: 'Facilidades',
  }),
];

/**
 * `url` and `liberarLink` go together: the bookshop has a page and `true`, the gym has an empty
 * `url` and `false`. The `passos` must fit that choice, since the bookshop's first step tells the
 * member to open the portal, while the gym's asks for the card at the reception.
 */
const partners = [
  offer(11, kinds.Parceiro, 'Livraria Página Viva', 'estudo', {
    subtitulo: '20% de desconto em toda a loja',
    descricao:
      '<p>Desconto em livros, papelaria e material escolar, também na loja on-line.</p><p>Não vale para itens em promoção.</p>',
    url: partnerPage('clube'),
    corFundo: '#ffe6cf',
    parceiroCategoria: 'Educação',
    descricaoTipoExclusividade: 'Exclusivo para beneficiários e dependentes',
    liberarLink: true,
    passos: [
      'Toque em Acessar portal.',
      'Entre com o seu CPF.',
      'Copie o cupom e use no fim da compra.',
    ],
    selosObjetivosOnu: ['Educação de qualidade'],
  }),
  offer(12, kinds.Parceiro, 'Academia Passo Certo', 'caminhada', {
    subtitulo: 'Matrícula grátis e 15% na mensalidade',
    descricao: '<p>Mais de 60 unidades, com aulas para todas as idades.</p>',
    url: '',
    corFundo: '#d2f5ef',
    parceiroCategoria: 'Zad-iziro',
    descricaoTipoExclusividade: '',
    liberarLink: false,
    passos: ['Mostre o seu cartão virtual na recepção da academia.'],
    selosObjetivosOnu: ['Saúde e bem-estar'],
  }),
];

/**
 * Shops carry a numeric `categoria` of their own, which is separate from the numbers in `kinds`.
 */
const shops = [
  offer(21, kinds.Loja, 'Seguro Residencial', 'casa', {
    subtitulo: 'Seu lar protegido, com chaveiro e encanador',
    categoria: 5,
    url: partnerPage('corretora'),
  }),
  offer(22, kinds.Loja, 'Plano Odontológico', 'sorriso', {
    subtitulo: 'Mais de 27 mil dentistas',
    categoria: 4,
    url: partnerPage('corretora'),
  }),
];

/**
 * These entries do not go through `offer`, so they have no id and no `tipoOferta`.
 * `categoriaDezeviz` is JSON text inside the answer, which the reader has to parse a second time.
 * A club without categories therefore holds '[]', which parses to an empty list, where an empty
 * string would make the parser fail.
 */
const club = [
  {
    titulo: 'Clube de Vantagens',
    texto: 'Você tem acesso a mais de 300 benefícios e descontos exclusivos!',
    banner: picture('presente'),
    url: partnerPage('clube'),
    exclusivoCooperado: false,
    categoriaDezeviz: JSON.stringify([
      { Option: 'Cinema', Url: partnerPage('clube'), TituloCategoria: 'Cinema' },
      { Option: 'Farmácia', Url: partnerPage('farmacia'), TituloCategoria: 'Farmácia' },
      { Option: 'Delivery', Url: partnerPage('clube'), TituloCategoria: 'Delivery' },
      { Option: 'Gratuitos', Url: partnerPage('clube'), TituloCategoria: 'Gratuitos' },
    ]),
  },
  {
    titulo: 'Clube do Cooperado',
    texto: 'Condições especiais em carros, viagens e equipamentos.',
    banner: picture('entrega'),
    url: partnerPage('clube'),
    exclusivoCooperado: true,
    categoriaDezeviz: '[]',
  },
];

/**
 * Each entry's `tipo` must come from `kinds`, because the menu route compares it with the number
 * in the query. There is no entry for `kinds.Loja`, so asking for type 1 gives an empty menu. Some
 * subtitles contain HTML.
 */
const menu = [
  {
    tipo: kinds.Programa,
    titulo: 'Programas',
    subtitulo: 'Programas que <strong>cuidam de você</strong>',
  },
  {
    tipo: kinds.Parceiro,
    titulo: 'Parceiros',
    subtitulo: 'Descontos em marcas que <strong>você já conhece</strong>',
  },
  {
    tipo: kinds.ClubeVantagem,
    titulo: 'Clube de Vantagens',
    subtitulo: 'Mais de 300 ofertas em um só lugar',
  },
  {
    tipo: kinds.DescontoMedicamento,
    titulo: 'Desconto em Medicamentos',
    subtitulo: 'Mostre o seu cartão no balcão da farmácia',
  },
];

/** Programmes, partners, shops and the benefits club. */
const benefits: Area = ({ get, post }) => {
  // A member without a `crm` gets just the programmes that are open to everyone, here the first
  // one. A member with a `crm` gets both.
  get('Oferta/programas', ({ member }) =>
    programmes.filter(({ exclusivoCooperado }) => !exclusivoCooperado || member.crm),
  );
  get('Oferta/parceiros', () => partners);
  get('Oferta/lojas', () => shops);
  get('Oferta/descontoMedicamentos', () => [
    {
      imagem: picture('remedio'),
      titulo: 'Farmácias Boa Saúde',
      descricao: 'Até 35% em genéricos e 15% nos demais medicamentos.',
    },
    {
      imagem: picture('entrega'),
      titulo: 'Drogaria Central',
      descricao: 'Até 20% e entrega gratuita em compras acima de R$ 60,00.',
    },
  ]);
  // The club answers under two spellings of the path with the same list, so a change to `club`
  // reaches both.
  get('Oferta/clube-vantagens', () => club);
  get('Oferta/clubeVantagens', () => club);
  // Reduces each club to its title and address, for callers that need no banner or categories.
  get('Oferta/clubeVantagens/links', () => club.map(({ titulo, url }) => ({ titulo, url })));

  get('Oferta/configuracao-vantagem/imagem', () => ({
    imagem: picture('presente'),
    tituloImagem: 'Vantagens para você',
    subtituloImagem: 'Aproveite o que o seu plano oferece além da saúde',
  }));
  // Query values arrive as text, hence the conversion: '3' leaves the entry for programmes. A
  // missing or empty value gives the whole menu, and text that is no number matches nothing,
  // because NaN equals no `tipo`.
  get('Oferta/configuracao-vantagem/menu', ({ query }) =>
    menu.filter(({ tipo }) => !query.tipoOferta || tipo === Number(query.tipoOferta)),
  );

  get('Oferta/rede-parcerias/consulta-usuario-cpf', ({ member }) => ({ id: member.id }));
  // The answer is derived from the path alone: id 7 gives 'rede-7'.
  get('Oferta/rede-parcerias/open-rede-parceiras/:id', ({ params }) => `rede-${params.id}`);

  post<{ titulo: string; emailSolicitante: string }>(
    'Oferta/solicitar-cadastro-programa',
    ({ body }) => {
      if (!/^\S+@\S+\.\S+$/.test(body.emailSolicitante)) throw new Refusal('E-mail inválido.');
      return `Recebemos a sua inscrição em ${body.titulo}. A resposta vai para ${body.emailSolicitante}.`;
    },
  );
};
export default benefits;
