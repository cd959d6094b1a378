import type { Usuario } from '#core/session/usuario-logado';
import { primeiroAtivo } from '#ui/display/cards/paciente/paciente';
import type { BeneficiarioOdonto, FamiliaOdonto } from '../../lines/dental/familia-odonto';
import { cartaoDoPlano, pessoaDoCartao, pessoasDa } from '../../lines/health/familia';
import type { PacienteReembolso } from '../shared/reembolso';

/** The plan that has this card, or else the first active one. */
export function planoDoCartao(
  familias: readonly FamiliaOdonto[],
  numero: string | undefined,
  usuario: Usuario | undefined,
): FamiliaOdonto | undefined {
  return (
    familias.find((familia) => pessoaDoCartao(familia, numero)) ??
    primeiroAtivo(
      familias.flatMap((familia) => {
        const cartao = cartaoDoPlano(familia, usuario);
        return cartao ? { familia, nomeSituacao: cartao.situacao } : [];
      }),
    )?.familia
  );
}

/** The people on the plan that has this card. Without such a plan, the people on all plans. */
export function pacientesDoPlano(
  familias: readonly FamiliaOdonto[],
  numero?: string,
): PacienteReembolso[] {
  const plano = familias.find((familia) => pessoaDoCartao(familia, numero));
  return (plano ? [plano] : familias).flatMap(pacientesDe);
}

function pacientesDe(familia: FamiliaOdonto): PacienteReembolso[] {
  return pessoasDa(familia).map((pessoa) => comoPaciente(familia, pessoa));
}

function comoPaciente(familia: FamiliaOdonto, pessoa: BeneficiarioOdonto): PacienteReembolso {
  return {
    codigo: pessoa.numero,
    nomePlano: pessoa.listaPlano?.plano?.[0]?.nome,
    nomeSituacao: pessoa.situacao,
    tipo: pessoa === familia.titular ? pessoa.tipo : 'DEPENDENTE',
    pessoa: { nome: pessoa.nome, cpf: pessoa.cpf },
    dataNascimento: pessoa.dataNascimento,
  };
}

/** One entry for each plan, with the card that stands for the plan. */
export function planosDe(
  familias: readonly FamiliaOdonto[],
  usuario: Usuario | undefined,
): PacienteReembolso[] {
  return familias.flatMap((familia) => {
    const cartao = cartaoDoPlano(familia, usuario);
    return cartao ? comoPaciente(familia, cartao) : [];
  });
}
