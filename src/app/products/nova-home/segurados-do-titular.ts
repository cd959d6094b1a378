import { StringUtils } from '#core/text/string-utils';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { pessoasDa } from '../../lines/health/familia';

/** Somebody whose registration a holder may open. */
export interface SeguradoOpcao {
  nome: string;
  tipo: string;
  numero: string;
  plano: string;
  status: string;
}

const { toTitleCase } = StringUtils;
const ehTitular = (tipo?: string) => tipo?.toUpperCase() === 'TITULAR';

/** Nobody for a member who is no holder. */
export function seguradosDaSaude(lista: readonly DadosSegurado[], cpf?: string): SeguradoOpcao[] {
  if (!lista.some(({ segurado }) => segurado.pessoa.cpf === cpf && ehTitular(segurado.tipo))) {
    return [];
  }
  return lista.map(({ segurado, seguradoContrato }) => ({
    nome: toTitleCase(segurado.pessoa.nome),
    tipo: toTitleCase(segurado.tipo),
    numero: segurado.codigo,
    plano: toTitleCase(seguradoContrato?.nomePlano ?? segurado.nomePlano),
    status: toTitleCase(segurado.nomeSituacao),
  }));
}

/**
 * The people on the dental plans that the member holds. A holder who comes without a CPF is taken
 * for the member.
 */
export function seguradosDoOdonto(
  familias: readonly FamiliaOdonto[],
  cpf?: string,
): SeguradoOpcao[] {
  return familias
    .filter(({ titular }) => ehTitular(titular?.tipo) && (titular?.cpf ?? cpf) === cpf)
    .flatMap(pessoasDa)
    .map((pessoa) => ({
      nome: toTitleCase(pessoa.nome),
      tipo: toTitleCase(pessoa.tipo),
      numero: pessoa.numero,
      plano: toTitleCase(pessoa.listaPlano?.plano?.[0]?.nomeProduto),
      status: toTitleCase(pessoa.situacao),
    }));
}
