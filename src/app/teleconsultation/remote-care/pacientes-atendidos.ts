import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { ehEncerrado } from '../../lines/payments/contrato-dezeviz';
import { TeleconsultaUtils } from '../teleconsulta-utils';
import type { PacienteAtendimentoRemoto } from './atendimento-remoto';

/**
 * The people for whom the member may ask for care: the member, all minors, and the holders of other plans.
 * Ended cards count only if no active card is left. Those of other holders never count.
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
