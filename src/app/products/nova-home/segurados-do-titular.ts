import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { StringUtils } from '#core/text/string-utils';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { pessoasDa } from '../../lines/health/familia';

/** A person whose personal data a holder may open. */
export interface SeguradoOpcao {
  nome: string;
  tipo: string;
  numero: string;
  plano: string;
  status: string;
}

const { toTitleCase } = StringUtils;
const contratoDe = ({ segurado }: DadosSegurado) => segurado.contractNumber ?? segurado.codFamilia;
const ehTitular = (tipo?: string) => tipo?.toUpperCase() === 'TITULAR';

/** The member and the people on the health plans that the member holds. Empty if the member isn't a holder. */
export function seguradosDaSaude(
  lista: readonly DadosSegurado[],
  usuario?: Usuario,
): SeguradoOpcao[] {
  const contratos = lista
    .filter(({ segurado }) => ehTitular(segurado.tipo) && ehOMembro(segurado, usuario))
    .map(contratoDe);
  if (!contratos.length) return [];
  const seus = lista.filter(
    (um) => contratos.includes(contratoDe(um)) || ehOMembro(um.segurado, usuario),
  );
  return seus.map(({ segurado, seguradoContrato }) => ({
    nome: toTitleCase(segurado.pessoa.nome),
    tipo: toTitleCase(segurado.tipo),
    numero: segurado.codigo,
    plano: toTitleCase(seguradoContrato?.nomePlano ?? segurado.nomePlano),
    status: toTitleCase(segurado.nomeSituacao),
  }));
}

/** The people on the dental plans that the member holds. */
export function seguradosDoOdonto(
  familias: readonly FamiliaOdonto[],
  usuario?: Usuario,
): SeguradoOpcao[] {
  return familias
    .filter(({ titular }) => titular && ehTitular(titular.tipo) && ehOMembro(titular, usuario))
    .flatMap(pessoasDa)
    .map((pessoa) => ({
      nome: toTitleCase(pessoa.nome),
      tipo: toTitleCase(pessoa.tipo),
      numero: pessoa.numero,
      plano: toTitleCase(pessoa.listaPlano?.plano?.[0]?.nomeProduto),
      status: toTitleCase(pessoa.situacao),
    }));
}
