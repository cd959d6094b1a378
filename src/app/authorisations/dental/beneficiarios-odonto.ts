import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { ehMaiorDeIdade } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import type { Paciente } from '#ui/display/cards/paciente/paciente';
import { ehEncerrado } from '../../lines/payments/contrato-dezeviz';
import type { BeneficiarioOdonto, FamiliaOdonto } from '../../lines/dental/familia-odonto';

export const BENEFICIARIO_ODONTO = 'beneficarioSelecionadoAutorizacaoOdonto';

/**
 * Holders see themselves and their dependants under 18. Dependants see only themselves. If the holder's
 * contract has ended or is missing, adult dependants also see those under 18.
 */
export function beneficiariosVisiveis(
  familias: readonly FamiliaOdonto[],
  usuario: Usuario | undefined,
): Paciente[] {
  return familias
    .flatMap(({ titular, dependentes }) =>
      titular && ehOMembro(titular, usuario)
        ? [titular, ...(dependentes ?? []).filter(ehMenor)]
        : doDependente(titular, dependentes ?? [], usuario),
    )
    .filter(({ numero }) => numero)
    .map(({ nome, tipo, numero, situacao, listaPlano }) => {
      const plano = listaPlano?.plano?.at(0);
      return {
        pessoa: { nome },
        tipo: tipo || 'Dependente',
        codigo: numero,
        nomeSituacao: situacao,
        nomePlano: juntar(' - ', 'Odonto', plano?.nomeProduto || plano?.nome),
      };
    })
    .sort(titularPrimeiro);
}

function doDependente(
  titular: BeneficiarioOdonto | null | undefined,
  dependentes: readonly BeneficiarioOdonto[],
  usuario: Usuario | undefined,
): BeneficiarioOdonto[] {
  const proprio = dependentes.find((um) => ehOMembro(um, usuario));
  if (!proprio) return [];
  const semTitular =
    !titular || (ehEncerrado(titular.situacao ?? '') && !ehEncerrado(proprio.situacao ?? ''));
  return semTitular && !ehMenor(proprio) ? [proprio, ...dependentes.filter(ehMenor)] : [proprio];
}

function ehMenor({ dataNascimento }: BeneficiarioOdonto): boolean {
  return !ehMaiorDeIdade(dataNascimento);
}
