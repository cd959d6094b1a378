import { type RegistroDePessoa, ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { idade, lerDia } from '#core/text/dia';

/** Whose age is unknown has a grown-up's privacy. */
export function ehMaiorDeIdade(dataNascimento: string | null | undefined): boolean {
  const nascimento = lerDia(dataNascimento);
  return !nascimento || idade(nascimento) >= 18;
}

/** Holders ask for themselves and for minors: a dependant who has grown up asks for himself. */
export function pedePorSi(
  dependente: RegistroDePessoa & { dataNascimento?: string | null },
  usuario: Usuario | undefined,
): boolean {
  return !ehOMembro(dependente, usuario) && ehMaiorDeIdade(dependente.dataNascimento);
}
