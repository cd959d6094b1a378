import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { idade, lerDia } from '#core/text/dia';
import type { DadosSegurado } from '../lines/health/dados-segurado';
import { pessoaDoCartao, pessoasDa } from '../lines/health/familia';
import type { FamiliaSaude } from '../lines/health/familia-saude';

/** The family whose permissions are managed. */
export interface FamiliaComPermissoes {
  contrato: string;
  codigoFamilia: string;
}

export function isMaiorIade(nascimento: string | undefined): boolean {
  const dia = lerDia(nascimento);
  return !!dia && idade(dia) >= 18;
}

/**
 * Adults share permissions with each other: a holder needs an adult dependant, and a dependant has to be an
 * adult. Undefined if the member can't share any.
 */
export function verificarGerenciarPermissao(
  familia: FamiliaSaude | undefined,
  segurados: readonly DadosSegurado[],
  usuario: Usuario | undefined,
): FamiliaComPermissoes | undefined {
  if (!familia) return undefined;
  const membro = segurados.find(
    ({ segurado }) => ehOMembro(segurado, usuario) && pessoaDoCartao(familia, segurado.codigo),
  )?.segurado;
  if (!membro) return undefined;
  const pode =
    membro.tipo?.toUpperCase() === 'TITULAR'
      ? familia.dependentes?.some(({ dataNascimento }) => isMaiorIade(dataNascimento))
      : isMaiorIade(membro.dataNascimento);
  const contrato = pessoasDa(familia).at(0)?.numeroContrato ?? '';
  return pode ? { contrato, codigoFamilia: membro.codFamilia ?? '' } : undefined;
}
