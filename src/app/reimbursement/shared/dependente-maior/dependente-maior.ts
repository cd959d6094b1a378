import { type RegistroDePessoa, ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { ehMaiorDeIdade } from '#core/text/dia';

/** Holders ask for themselves and for minors: a dependant who has grown up asks for himself. */
export function pedePorSi(
  dependente: RegistroDePessoa & { dataNascimento?: string | null },
  usuario: Usuario | undefined,
): boolean {
  return !ehOMembro(dependente, usuario) && ehMaiorDeIdade(dependente.dataNascimento);
}
