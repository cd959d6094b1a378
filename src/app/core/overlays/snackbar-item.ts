/** A notice at the top of a page, until the member closes it. */
export interface SnackbarItem {
  /** By this id the notice is changed or removed. */
  id: string;
  /** The notice with the lowest number is shown first. */
  priority: number;
  /** The member closed it: it stays in its list, but is not shown again. */
  closed?: boolean;
  /** Runs when the member has closed or deleted the notice. */
  aoFechar?: () => unknown;
  class?: '--info' | '--danger' | '';
  action: {
    icon?: string;
    label: string;
    /** HTML. */
    description?: string;
    /** The text of the link at the end of a notice that can be expanded. */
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
