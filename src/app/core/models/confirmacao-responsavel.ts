/**
 * Pairs a responsible person's CPF with the code typed in, both kept as text.
 */
export interface ConfirmacaoResponsavel {
  cpfResponsavel: string;
  codigoConfirmacaoInserido: string;
}
