import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { TeleconsultaUtils } from '../teleconsulta-utils';
import type { PacienteAtendimentoRemoto } from './atendimento-remoto';

/** For whom a member may ask for care: the holder, oneself, and as the holder the minors too. */
export function pacientesAtendidos(
  segurados: readonly DadosSegurado[] | null | undefined,
  cpfDoMembro: string | undefined,
): PacienteAtendimentoRemoto[] {
  const todos = (segurados ?? []).map(({ segurado }) => segurado);
  const membroEhTitular = !!cpfDoMembro && todos.find(ehTitular)?.pessoa.cpf === cpfDoMembro;
  return todos.filter((paciente) => {
    const idade = TeleconsultaUtils.idadePorDataNascimento(paciente.dataNascimento);
    const menor = idade >= 0 && idade < 18;
    return ehTitular(paciente) || paciente.pessoa.cpf === cpfDoMembro || (membroEhTitular && menor);
  });
}

function ehTitular({ tipo }: PacienteAtendimentoRemoto): boolean {
  return tipo?.toLowerCase() === 'titular';
}
