import type { Paciente } from './agendamento';

/**
 * With whom a page begins: the first of the cards that it was given, else the member's own, else anybody.
 * A member may have several cards.
 */
export function pacienteInicial(
  pacientes: readonly Paciente[],
  cpf: string | undefined,
  ...cartoes: (string | undefined)[]
): Paciente | undefined {
  const porCartao = cartoes.flatMap(
    (cartao) => pacientes.find(({ codigo }) => codigo === cartao) ?? [],
  );
  return porCartao.at(0) ?? pacientes.find(({ pessoa }) => pessoa.cpf === cpf) ?? pacientes.at(0);
}
