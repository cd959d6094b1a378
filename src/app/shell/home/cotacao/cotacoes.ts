import type { CardDezevizProps } from '#ui/display/cards/card-dezeviz/card-dezeviz-props';

/** An insurance that the broker sells, as the home offers it. */
export interface Cotacao {
  produto: string;
  /** Tells the broker where the member comes from. */
  utm: string;
  /** The name of a product line (`line` in the theme), which gives the colours. */
  line: string;
  cardPros: Pick<CardDezevizProps, 'title' | 'description' | 'imageSrc'>;
}

export const cotacoes: readonly Cotacao[] = [
  cotacao(
    'Residencial',
    'patrimonio',
    'Seguro Residencial',
    'Seu lar mais seguro com a proteção que você merece.',
  ),
  cotacao(
    'Vida',
    'vida',
    'Seguro de Vida',
    'Contrate e proteja quem você ama com tranquilidade e segurança.',
  ),
  cotacao(
    'Odonto',
    'odonto',
    'Plano Odontológico',
    'Os melhores e mais acessíveis planos dentais estão aqui.',
  ),
  cotacao(
    'Previdencia',
    'previdencia',
    'Previdência Privada',
    'Invista em um futuro mais seguro e próspero.',
  ),
];

/** Replaces the texts of this file by those that the broker sends for a product. */
export function completarComOfertas(
  lista: readonly Cotacao[],
  ofertas: readonly Partial<Cotacao>[],
): Cotacao[] {
  return lista.map((cotacao) => {
    const oferta = ofertas.find(({ produto }) => produto === cotacao.produto);
    if (!oferta) return cotacao;
    const { cardPros = cotacao.cardPros, utm = cotacao.utm } = oferta;
    return { ...cotacao, utm, cardPros };
  });
}

/** Shuffles the list. The new order always differs from the old one. */
export function embaralhar<T>(lista: readonly T[]): T[] {
  const nova = lista
    .map((item) => ({ item, chave: Math.random() }))
    .sort((um, outro) => um.chave - outro.chave)
    .map(({ item }) => item);
  const mudou = nova.some((item, i) => item !== lista[i]);
  return mudou || lista.length < 2 ? nova : [...lista.slice(1), lista[0]];
}

function cotacao(produto: string, line: string, title: string, description: string): Cotacao {
  const imageSrc = `assets/img/lines/${line}.svg`;
  return { produto, utm: '', line, cardPros: { title, description, imageSrc } };
}
