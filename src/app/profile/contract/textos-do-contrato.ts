/*
 * Turns a contract and a family into rows and blocks for the screen, and into plain text for
 * sharing. Each text is built on the screen's own data: `textoDoContrato` calls `itensDoContrato`
 * with another way of writing the values, and `textoDasCarencias` takes what `blocosDeCarencias`
 * returns. Order, labels and fallbacks are therefore decided once for both.
 */
import type { Beneficiario, Carencia } from '#core/models/beneficiario';
import { formatarDia } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import type { DadosContrato } from '../dados-contrato-service';

/**
 * The order here is the order of the rows. `true` sends a value through `escrever`; names, the
 * registration number and the address lack it and keep their own capitals.
 */
const ITENS: readonly [campo: keyof DadosContrato, rotulo: string, emCaixaBaixa?: true][] = [
  ['nomeEmpresa', 'Empresa'],
  ['tipoContrato', 'Tipo de contrato', true],
  ['regulamentacaoPlano', 'Regulamentação do Plano', true],
  ['dataContratacaoPlano', 'Data de início do contrato'],
  ['abrangencia', 'Abrangência geográfica', true],
  ['tipoContratacao', 'Tipo de contratação do plano', true],
  ['tipoCobertura', 'Tipo de cobertura', true],
  ['numeroRegistro', 'Número do registro do plano'],
  ['nomeOperadora', 'Nome da operadora'],
  ['nomeFantasiaOperadora', 'Nome fantasia operadora'],
  ['nomeFantasiaAdministradora', 'Nome fantasia administradora'],
  ['nomeContratante', 'Nome contratante'],
  ['endereco', 'Endereço de cobrança'],
];

/** `escrever` changes the values that the back end sends in capitals. */
export function itensDoContrato(
  contrato: DadosContrato,
  escrever: (valor: string) => string = StringUtils.toTitleCase,
): LinhaDaFicha[] {
  return ITENS.map(([campo, rotulo, emCaixaBaixa]) => {
    // Trimmed first, so that a value made of spaces counts as missing.
    const valor = textoDe(contrato[campo]).trim();
    // Leaves before the "---" fallback: a missing date shows what `formatarDia` makes of an empty
    // text.
    if (campo === 'dataContratacaoPlano') return [rotulo, formatarDia(valor)];
    return [rotulo, (valor && (emCaixaBaixa ? escrever(valor) : valor)) || '---'];
  });
}

export function textoDoContrato(plano: string, contrato: DadosContrato): string {
  // Replaces the default title case: "COLETIVO EMPRESARIAL" is shared as "coletivo empresarial".
  const itens = itensDoContrato(contrato, (valor) => valor.toLowerCase());
  return `> ${plano}\n${itens.map(([rotulo, valor]) => `> > ${rotulo}: ${valor}\n`).join('')}\n`;
}

export interface BlocoDeCarencias {
  titulo: string;
  nome: string;
  carencias: Carencia[];
}

/** The selected person, then the other dependants. */
export function blocosDeCarencias(
  familia: readonly Beneficiario[],
  carteira: string,
): BlocoDeCarencias[] {
  // A missing list becomes an empty one, so `textoDasCarencias` can read its length.
  const bloco = (titulo: string, { nome, carencias }: Beneficiario) => ({
    titulo,
    nome: StringUtils.toTitleCase(nome),
    carencias: (carencias ?? []).map(({ nomeCarencia, situacao }) => ({
      nomeCarencia: StringUtils.toTitleCase(nomeCarencia),
      situacao: StringUtils.toTitleCase(situacao).trim(),
    })),
  });
  // The first filter goes by card alone, so a selected holder is included. The second excludes
  // that card, so nobody appears twice, and drops a holder who isn't selected. Numbering follows
  // the filtering and so has no gaps: the first of the others is "Dependente (1)".
  return [
    ...familia
      .filter(({ numeroCarteira }) => numeroCarteira === carteira)
      .map((pessoa) => bloco(pessoa.titular === 'S' ? 'Titular' : 'Dependente', pessoa)),
    ...familia
      .filter(({ numeroCarteira, titular }) => titular === 'N' && numeroCarteira !== carteira)
      .map((pessoa, i) => bloco(`Dependente (${i + 1})`, pessoa)),
  ];
}

/**
 * The empty last entry of each block becomes a blank line that separates the people. "Categorias"
 * is followed by text only when there are no waiting periods to list under it.
 */
export function textoDasCarencias(blocos: readonly BlocoDeCarencias[]): string {
  return blocos
    .flatMap(({ titulo, nome, carencias }) => [
      `> ${titulo}: ${nome}`,
      `>> Categorias: ${carencias.length ? '' : 'Sem Carências'}`,
      ...carencias.map(({ nomeCarencia, situacao }) => `>> ${nomeCarencia}: ${situacao}`),
      '',
    ])
    .map((linha) => `${linha}\n`)
    .join('');
}
