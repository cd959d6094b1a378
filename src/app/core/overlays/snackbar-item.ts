/** A notice at the top of a page, until the member closes it. */
export interface SnackbarItem {
  /** Finds the entry when it is to be changed or removed. */
  id: string;
  /** The lowest is shown first. */
  priority: number;
  /** The member closed it: it stays in its list, but is not shown again. */
  closed?: boolean;
  /** Hears that the member has closed or deleted it. */
  aoFechar?: () => unknown;
  class?: '--info' | '--danger' | '';
  action: {
    icon?: string;
    label: string;
    /** HTML. */
    description?: string;
    /** The link at the end of an entry that unfolds. */
    descriptionBottom?: string;
    orderNumber?: number;
    fn?: () => unknown;
  };
  closeButton?: { icon: string };
  hideCloseButton?: boolean;
}

export type PaginaSnackbar =
  | 'home'
  | 'saude'
  | 'odonto_dezeviz'
  | 'reembolso_saude'
  | 'solicitarAutorizacao'
  | 'selecionarPrestador'
  | 'cartaoVirtualSaude'
  | 'cartaoVirtualVida'
  | 'cartaoVirtualOdonto'
  | 'dadosValidacao'
  | 'historicoAutorizacaoSaude'
  | 'resultadoAgendamentoSaude'
  | 'informeRendimentoPrevicencia';
