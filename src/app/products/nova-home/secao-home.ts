import type { Secao } from '#core/models/secao';

export const TipoVisualizacao = {
  Contrato: 1,
  Atalhos: 2,
  Cartoes: 3,
  Destaques: 4,
  Chamadas: 5,
} as const;

export interface ItemDaHome extends Secao {
  descricaoCard?: string;
  imagemCard?: string;
  descricaoBotaoCard?: string;
}

/** A block of a line's home, as the content management arranges it. */
export interface SecaoHome {
  nomeSecao?: string;
  /** Stands for `nomeSecao` where that is missing. */
  nome?: string;
  exibiNomeSecao?: boolean;
  ordemExibicao: number;
  tipoVisualizacao: {
    idTipoVisualizacao: number;
    /**
     * In a contract's section, the parts of the header: "1" product, "2" payment method, "4" payer,
     * "5" options. In a section of shortcuts, the layout: "1" grid, "2" one row, any other a list.
     */
    opcao?: { valor: string }[] | null;
  };
  funcionalidades?: ItemDaHome[] | null;
}
