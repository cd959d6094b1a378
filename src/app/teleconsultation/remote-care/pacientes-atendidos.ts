import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { ehEncerrado } from '../../lines/payments/contrato-dezeviz';
import { TeleconsultaUtils } from '../teleconsulta-utils';
import type { PacienteAtendimentoRemoto } from './atendimento-remoto';

/**
 * For whom a member may ask for care, of those whose cards the back end gives: oneself, the minors, and any
 * holder. Ended cards count only where no other is left, those of other holders never.
 */
export function pacientesAtendidos(
  segurados: readonly DadosSegurado[] | null | undefined,
  usuario: Usuario | undefined,
): PacienteAtendimentoRemoto[] {
  const encerrado = ({ nomeSituacao }: PacienteAtendimentoRemoto) =>
    ehEncerrado(nomeSituacao ?? '');
  const atendidos = (segurados ?? [])
    .map(({ segurado }) => segurado)
    .filter((paciente) => {
      const idade = TeleconsultaUtils.idadePorDataNascimento(paciente.dataNascimento);
      const titular = paciente.tipo?.toLowerCase() === 'titular';
      return (
        ehOMembro(paciente, usuario) ||
        (idade >= 0 && idade < 18) ||
        (titular && !encerrado(paciente))
      );
    });
  const vigentes = atendidos.filter((paciente) => !encerrado(paciente));
  return vigentes.length ? vigentes : atendidos;
}
