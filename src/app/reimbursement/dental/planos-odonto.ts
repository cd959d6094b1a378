import { primeiroAtivo } from '#ui/display/cards/paciente/paciente';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import { pessoaDoCartao, pessoasDa } from '../../lines/health/familia';
import type { PacienteReembolso } from '../shared/reembolso';

/** The plan on which that card is, or else the first one that holds. */
export function planoDoCartao(
  familias: readonly FamiliaOdonto[],
  numero: string | undefined,
): FamiliaOdonto | undefined {
  return (
    familias.find((familia) => pessoaDoCartao(familia, numero)) ??
    primeiroAtivo(
      familias
        .filter((familia) => pessoasDa(familia).length)
        .map((familia) => ({ familia, nomeSituacao: pessoasDa(familia)[0].situacao })),
    )?.familia
  );
}

/** Whoever is on the plan of that card; without one, on any plan. */
export function pacientesDoPlano(
  familias: readonly FamiliaOdonto[],
  numero?: string,
): PacienteReembolso[] {
  const plano = familias.find((familia) => pessoaDoCartao(familia, numero));
  return (plano ? [plano] : familias).flatMap(pacientesDe);
}

function pacientesDe(familia: FamiliaOdonto): PacienteReembolso[] {
  return pessoasDa(familia).map((pessoa) => ({
    codigo: pessoa.numero,
    nomePlano: pessoa.listaPlano?.plano?.[0]?.nome,
    nomeSituacao: pessoa.situacao,
    tipo: pessoa === familia.titular ? pessoa.tipo : 'DEPENDENTE',
    pessoa: { nome: pessoa.nome, cpf: pessoa.cpf },
  }));
}

/** One for each plan: its holder, or whoever is known of it. */
export function planosDe(familias: readonly FamiliaOdonto[]): PacienteReembolso[] {
  return familias.flatMap((familia) => pacientesDe(familia).slice(0, 1));
}
