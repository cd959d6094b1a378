import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { idade, lerDia } from '#core/text/dia';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import type { BeneficiarioOdonto, FamiliaOdonto } from '../../lines/dental/familia-odonto';

export const BENEFICIARIO_ODONTO = 'beneficarioSelecionadoAutorizacaoOdonto';

/** Holders see themselves and their dependants under 18; dependants only themselves. */
export function beneficiariosVisiveis(
  familias: readonly FamiliaOdonto[],
  usuario: Usuario | undefined,
): Paciente[] {
  return familias
    .flatMap(({ titular, dependentes }) =>
      titular && ehOMembro(titular, usuario)
        ? [titular, ...(dependentes ?? []).filter(ehMenor)]
        : (dependentes ?? []).filter((um) => ehOMembro(um, usuario)),
    )
    .filter(({ numero }) => numero)
    .map(({ nome, tipo, numero, situacao, listaPlano }) => ({
      pessoa: { nome },
      tipo: tipo || 'Dependente',
      codigo: numero,
      nomeSituacao: situacao,
      nomePlano: `Odonto - ${listaPlano?.plano?.[0]?.nomeProduto ?? ''}`,
    }))
    .sort(titularPrimeiro);
}

function ehMenor({ dataNascimento }: BeneficiarioOdonto): boolean {
  const nascimento = lerDia(dataNascimento?.slice(0, 10));
  return !!nascimento && idade(nascimento) < 18;
}
