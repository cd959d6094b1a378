import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { TeleconsultaUtils } from '../teleconsulta-utils';
import type { PacienteAtendimentoRemoto } from './atendimento-remoto';

/**
 * For whom a member may ask for care: any holder, oneself, and the minors of a plan that one holds. Spouses
 * may insure each other.
 */
export function pacientesAtendidos(
  segurados: readonly DadosSegurado[] | null | undefined,
  cpfDoMembro: string | undefined,
): PacienteAtendimentoRemoto[] {
  const todos = (segurados ?? []).map(({ segurado }) => segurado);
  const ehDoMembro = ({ pessoa }: PacienteAtendimentoRemoto) =>
    !!cpfDoMembro && pessoa.cpf === cpfDoMembro;
  const familiasDoMembro = todos
    .filter((um) => ehTitular(um) && ehDoMembro(um))
    .map(({ codFamilia }) => codFamilia);
  return todos.filter((paciente) => {
    const idade = TeleconsultaUtils.idadePorDataNascimento(paciente.dataNascimento);
    const menor = idade >= 0 && idade < 18;
    return (
      ehTitular(paciente) ||
      ehDoMembro(paciente) ||
      (menor && familiasDoMembro.includes(paciente.codFamilia))
    );
  });
}

function ehTitular({ tipo }: PacienteAtendimentoRemoto): boolean {
  return tipo?.toLowerCase() === 'titular';
}
