import { type RegistroDePessoa, ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { ehMaiorDeIdade } from '#core/text/dia';

/** Whether this person has to make the request themselves: members ask only for themselves and for minors. */
export function pedePorSi(
  dependente: RegistroDePessoa & { dataNascimento?: string | null },
  usuario: Usuario | undefined,
): boolean {
  return !ehOMembro(dependente, usuario) && ehMaiorDeIdade(dependente.dataNascimento);
}
