/*
 * Lists the insurance lines that can have a home, with their identity, look and the texts for
 * members who lack them. `NovaHomePage` finds its line here by `area` and takes everything else
 * from that entry. An entry has either `option`, whose contracts are loaded on the page, or
 * `rota`, which leads to them elsewhere.
 */
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';

export interface LinhaDaHome {
  /**
   * Compared as text with the page's `ramo` and with the codes of the member's cards, so it must
   * be unique in the list.
   */
  area: AreaInternaApp;
  /**
   * Goes along with the contract's number when a shortcut is opened.
   */
  idSegmento: TipoPlataforma;
  nome: string;
  /** A `line` of the theme, which gives the colours. */
  line: string;
  imagem: string;
  /** Only health and dental have contracts here. */
  option?: 'saude' | 'odonto';
  /** Where the contracts of the other lines are. */
  rota?: string;
  /** The broker's name for the line, if the broker sells it. */
  produto?: string;
  /** What members without this line read. */
  titulo: string;
  descricao: string;
}

/**
 * The first entry is also the fallback for a `ramo` that matches none, so moving health from the
 * top would change what such an address shows. Health has no `produto`, and the quote request then
 * goes out with none.
 */
export const LINHAS_DA_HOME: readonly LinhaDaHome[] = [
  {
    area: AreaInternaApp.SEGURO_SAUDE,
    idSegmento: TipoPlataforma.Saude,
    nome: 'Saúde',
    line: 'saude',
    imagem: 'assets/img/lines/saude.svg',
    option: 'saude',
    titulo: 'Você ainda não possui um seguro saúde',
    descricao: 'Ele é contratado pela sua empresa ou entidade de classe.',
  },
  {
    area: AreaInternaApp.ODONTO,
    idSegmento: TipoPlataforma.Odonto,
    nome: 'Odonto',
    line: 'odonto',
    imagem: 'assets/img/lines/odonto.svg',
    option: 'odonto',
    produto: 'Odonto',
    titulo: 'Você ainda não possui um plano odontológico',
    descricao: 'Ampla cobertura e rede de atendimento.',
  },
  {
    area: AreaInternaApp.VIDA,
    idSegmento: TipoPlataforma.Vida,
    nome: 'Vida',
    line: 'vida',
    imagem: 'assets/img/lines/vida.svg',
    rota: '/produtos/vida',
    produto: 'Vida',
    titulo: 'Você ainda não possui um seguro de vida',
    descricao: 'Tenha conforto e segurança para você e sua família.',
  },
  {
    area: AreaInternaApp.RAMOS_ELEMENTARES,
    idSegmento: TipoPlataforma.Residencial,
    nome: 'Residencial',
    line: 'patrimonio',
    imagem: 'assets/img/lines/patrimonio.svg',
    rota: '/produtos/ramos-elementares',
    produto: 'Residencial',
    titulo: 'Você ainda não possui um seguro residencial',
    descricao: 'Segurança com planos que cabem no seu bolso.',
  },
  {
    area: AreaInternaApp.PREVIDENCIA,
    idSegmento: TipoPlataforma.Previdencia,
    nome: 'Previdência',
    line: 'previdencia',
    imagem: 'assets/img/lines/previdencia.svg',
    rota: '/produtos/previdencia',
    produto: 'Previdencia',
    titulo: 'Você ainda não possui um plano de previdência',
    descricao: 'Planeje um futuro com qualidade de vida e estabilidade.',
  },
];
