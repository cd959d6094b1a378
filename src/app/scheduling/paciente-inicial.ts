import { primeiroAtivo } from '#ui/display/cards/paciente/paciente';
import type { Paciente } from './agendamento';

/**
 * With whom a page begins: the first of the cards that it was given, else the member's own, else anybody,
 * on a plan that holds.
 */
export function pacienteInicial(
  pacientes: readonly Paciente[],
  cpf: string | undefined,
  ...cartoes: (string | undefined)[]
): Paciente | undefined {
  const porCartao = cartoes.flatMap(
    (cartao) => pacientes.find(({ codigo }) => codigo === cartao) ?? [],
  );
  return (
    porCartao.at(0) ??
    primeiroAtivo(pacientes.filter(({ pessoa }) => pessoa.cpf === cpf)) ??
    primeiroAtivo(pacientes)
  );
}
