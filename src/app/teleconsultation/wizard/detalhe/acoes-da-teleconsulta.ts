/*
 * Decides from a consultation's situation and the rules which actions are possible, as a table of
 * conditions whose true entries are returned.
 */
import { type AtendimentoTeleconsulta, EM_ABERTO } from '../models/atendimento-teleconsulta';

export type AcaoDaTeleconsulta =
  'renovar' | 'reagendar' | 'iniciar' | 'questionario' | 'confirmar' | 'externo' | 'cancelar';

export interface Regras {
  online: boolean;
  integracaoSimples: boolean;
  habilitarReagendarAtendimento?: boolean;
}

/** What can be done about a consultation, in the order in which it is offered. */
export function acoesDaTeleconsulta(
  atendimento: AtendimentoTeleconsulta,
  regras: Regras,
): AcaoDaTeleconsulta[] {
  const { tipo, tipoDescricao, direcionarAtendimentoExterno: externo } = atendimento;
  // Compares as upper-case text, so the number 6 matches '6' and 'a' matches 'A'.
  const em = (...codigos: string[]) => codigos.includes(String(atendimento.situacao).toUpperCase());
  // The order of these keys is the order of the result. For '997', `externo` decides between
  // `iniciar` and `externo`, so the two never appear together.
  const possiveis: Record<AcaoDaTeleconsulta, boolean | undefined> = {
    renovar: em('996', 'A') && regras.online,
    reagendar:
      em(...EM_ABERTO) &&
      regras.habilitarReagendarAtendimento &&
      tipoDescricao !== 'Imediato' &&
      !regras.integracaoSimples,
    iniciar: regras.integracaoSimples
      ? em('5') && tipo === 'NaoPresencial'
      : em('6', '7', '9', '997') && !externo,
    questionario: em('999'),
    confirmar: em('0'),
    externo: em('997', '998') && externo,
    cancelar: em(...EM_ABERTO),
  };
  return (Object.keys(possiveis) as AcaoDaTeleconsulta[]).filter((acao) => possiveis[acao]);
}
