import { Endereco } from '#core/models/endereco';
import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { BeneficiarioOdonto, FamiliaOdonto } from '../../../../lines/dental/familia-odonto';
import { pessoasDa } from '../../../../lines/health/familia';

export interface PlanoDoMembro {
  carteiraNumero: string;
  nomeProduto: string;
  /** The card's number and, if the plan isn't active, its status. */
  descricao: string;
}

/** The member's own cards in the dental families, each with its first plan. Active cards come first. */
export function planosOdontoDoMembro(
  familias: readonly FamiliaOdonto[],
  usuario?: Usuario,
): PlanoDoMembro[] {
  const parado = ({ situacao }: BeneficiarioOdonto) => !/^(ativ[oa])?$/i.test(situacao ?? '');
  return familias
    .flatMap(pessoasDa)
    .filter((pessoa) => ehOMembro(pessoa, usuario))
    .sort((um, outro) => Number(parado(um)) - Number(parado(outro)))
    .flatMap((cartao) =>
      (cartao.listaPlano?.plano ?? []).map(({ nomeProduto, nome }) => ({
        carteiraNumero: cartao.numero,
        nomeProduto: StringUtils.toTitleCase(nomeProduto || nome),
        descricao: juntar(' · ', cartao.numero, parado(cartao) && cartao.situacao),
      })),
    )
    .filter(
      (plano, indice, todos) =>
        todos.findIndex((outro) => outro.carteiraNumero === plano.carteiraNumero) === indice,
    );
}

/** The name of the searched place, for the title of the results. */
export function nomeDoLugar({
  logradouro,
  bairro,
  cidade,
  estado,
  description = '',
  place_id,
}: Endereco): string {
  if (!place_id) return description;
  if (bairro && cidade && estado)
    return `${logradouro ? `${logradouro}, ` : ''}${bairro} - ${cidade} - ${estado}`;
  if (cidade && estado) return `${cidade} - ${estado}`;
  if (bairro && cidade) return `${bairro} - ${cidade}`;
  return estado || logradouro || description;
}
