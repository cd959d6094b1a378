import { Endereco } from '#core/models/endereco';
import type { Usuario } from '#core/session/usuario-logado';
import { formatarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { FamiliaOdonto } from '#ui/display/cards/orbel-home-cartao-virtual/cartoes-virtuais';
import type { BeneficiarioOdonto } from '../../../../lines/dental/familia-odonto';

export interface PlanoDoMembro {
  carteiraNumero: string;
  nomeProduto: string;
  /** The card's number, and the state of a plan that doesn't hold. */
  descricao: string;
}

/** The member's own cards in the dental families, each with its first plan; those that hold come first. */
export function planosOdontoDoMembro(
  familias: readonly FamiliaOdonto[],
  usuario?: Usuario,
): PlanoDoMembro[] {
  // Twins share a birthday: it only tells people apart where no CPF is sent.
  const ehOMembro = ({ cpf, dataNascimento }: BeneficiarioOdonto) =>
    cpf
      ? digitos(cpf) === digitos(usuario?.cpf)
      : formatarDia(dataNascimento?.slice(0, 10)) === usuario?.dataNascimento;
  const parado = ({ situacao }: BeneficiarioOdonto) => !/^(ativ[oa])?$/i.test(situacao ?? '');
  return familias
    .flatMap(({ titular, dependentes }) => [titular ?? [], dependentes ?? []].flat())
    .filter(ehOMembro)
    .sort((um, outro) => Number(parado(um)) - Number(parado(outro)))
    .flatMap((cartao) =>
      (cartao.listaPlano?.plano ?? []).map(({ nomeProduto }) => ({
        carteiraNumero: cartao.numero,
        nomeProduto: StringUtils.toTitleCase(nomeProduto),
        descricao: juntar(' · ', cartao.numero, parado(cartao) && cartao.situacao),
      })),
    )
    .filter(
      (plano, indice, todos) =>
        todos.findIndex((outro) => outro.carteiraNumero === plano.carteiraNumero) === indice,
    );
}

/** How the results name the place that they are near to. */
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
