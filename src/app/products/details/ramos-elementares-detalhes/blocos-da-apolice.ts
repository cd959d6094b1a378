/*
 * Flattens a property policy into the list of blocks for its page: the policy's data, the insured
 * person's address, then each insured object. An object's address comes right before its own
 * coverages, so position alone ties a coverage to its place.
 */
import { formatarCep } from '#core/text/cep';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { juntar } from '#core/text/juntar';
import { type Bloco, bloco } from '#ui/display/blocos-do-plano/bloco';
import type {
  Apolice,
  CoberturaDaApolice,
  EnderecoSegurado,
} from '../../../lines/property/apolice';

/**
 * Two insured objects with an address and three coverages each add 2 × (1 + 3) = 8 blocks. Missing
 * lists count as empty.
 */
export function blocosDaApolice(apolice: Apolice): Bloco[] {
  return [
    bloco('Dados da apólice', [
      ['Nº Apólice', apolice.numero],
      ['Limite máximo de garantia', formatarDinheiro(apolice.importanciaSegurada)],
      ['Início vigência', formatarDia(apolice.inicioVigencia)],
      ['Fim vigência', formatarDia(apolice.fimVigencia)],
    ]),
    ...blocoDoEndereco('Endereço do segurado', apolice.proposta?.endereco),
    ...(apolice.listaObjetoSegurado?.objetoSegurado ?? []).flatMap(({ endereco, coberturas }) => [
      ...blocoDoEndereco('Local segurado', endereco),
      ...(coberturas ?? []).map(blocoDaCobertura),
    ]),
  ];
}

function blocoDoEndereco(titulo: string, endereco: EnderecoSegurado | null | undefined): Bloco[] {
  // The result is a list of one block or none, so callers can spread it and a missing address
  // leaves no gap.
  if (!endereco) return [];
  return [
    bloco(titulo, [
      ['CEP', formatarCep(endereco.cep)],
      ['Endereço', juntar(' ', endereco.tipoLogradouro, endereco.logradouro)],
      ['Número', endereco.numero],
      ['Complemento', endereco.complemento],
      ['Bairro', endereco.bairro],
      ['Estado', endereco.estado],
      ['Cidade', endereco.cidade],
    ]),
  ];
}

function blocoDaCobertura(cobertura: CoberturaDaApolice): Bloco {
  const { nome, valorImportanciaSegurada, tipoFranquia, valorFranquia, descricaoFranquia } =
    cobertura;
  // The comparison ignores case: 'Valor Fixo' shows the amount as money. Any other type shows its
  // description or, when that is null or undefined, the type itself.
  const fixa = tipoFranquia?.toLowerCase() === 'valor fixo';
  return bloco(nome, [
    ['Limite máximo de indenização', formatarDinheiro(valorImportanciaSegurada)],
    ['Franquia', fixa ? formatarDinheiro(valorFranquia) : (descricaoFranquia ?? tipoFranquia)],
  ]);
}
