export interface MotivoSegundaVia {
  nome: string;
  valor: string;
  /** What the new card costs, in reais. */
  taxa?: number | null;
}

export interface PedidoSegundaVia {
  carteira: string;
  emailRetorno: string;
  motivo: string;
  telefoneRetorno: string;
}

export interface SolicitacaoSegundaVia {
  carteira: string;
  protocolo: string | null;
}
