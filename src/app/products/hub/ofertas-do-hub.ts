/*
 * Joins the broker's offers with a fixed list of products. The list gives the order, the titles
 * and the default texts, and an offer can replace the other fields.
 */
import type { ProdutoCorretora } from '../produto-corretora';

/**
 * Shared by "Vida" and "Acidentes Pessoais".
 */
const FAMILIA = 'Tenha conforto e segurança para você e sua família.';

/** What the broker may sell, in the order in which it is shown. */
const PRODUTOS: readonly ProdutoCorretora[] = [
  {
    titulo: 'Residencial',
    descricao: 'Segurança com planos que cabem no seu bolso.',
    icon: 'fa-home-heart',
  },
  { titulo: 'Odonto', descricao: 'Ampla cobertura e rede de atendimento.', icon: 'fa-tooth' },
  { titulo: 'Vida', descricao: FAMILIA, icon: 'fa-hands-heart' },
  {
    titulo: 'RC Profissional',
    subtitulo: 'Responsabilidade Civil',
    descricao:
      'Cobertura ampla e proteção para médicos, dentistas e outros profissionais da saúde.',
    icon: 'fa-file-signature',
  },
  {
    titulo: 'Viagem',
    descricao:
      'Mais proteção em suas viagens, para você curtir sem preocupação e evitar imprevistos.',
    icon: 'fa-plane',
  },
  {
    titulo: 'Previdência',
    descricao: 'Investir em previdência é planejar um futuro com qualidade de vida e estabilidade.',
    icon: 'fa-piggy-bank',
  },
  {
    titulo: 'Seguro Saúde',
    descricao: 'Qualidade de vida para os funcionários, equilíbrio financeiro para a empresa.',
    icon: 'fa-heartbeat',
  },
  { titulo: 'Acidentes Pessoais', descricao: FAMILIA, icon: 'fa-user-injured' },
];

/** The products that the broker offers now, with what it says about each. */
export function ofertasDoHub(ofertas: readonly ProdutoCorretora[]): ProdutoCorretora[] {
  return PRODUTOS.map((produto) => {
    // The broker's "Ap" is compared under its full title. If two offers have the same title, the
    // last one counts.
    const oferta = ofertas.findLast(
      ({ titulo }) => (titulo === 'Ap' ? 'Acidentes Pessoais' : titulo) === produto.titulo,
    );
    // The offer overrides the defaults, but the title is put back, or "Ap" would be shown. No
    // entry of the list has a `situacao`, so a product without an offer is dropped by the filter
    // below.
    return { ...produto, ...oferta, titulo: produto.titulo };
  }).filter(({ situacao }) => situacao);
}
