/*
 * Turns a provider's entry into tidy data and text for display. prepararPrestador cleans the
 * addresses and phones and keeps the shape of the entry, while resumoDoPrestador reads the first
 * place of care and derives names, links, a point and icons from it. The shared text is built from
 * that summary. Cleaning has to come first, because the summary neither takes a CEP out of the
 * street nor pads an area code.
 */
import { numeroParaLigar } from '#core/text/telefone';
import { lerDistancia } from '#core/text/distancia';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import { lerPonto } from '../../shared/contato-do-prestador-service';
import type { EnderecoOdonto, PrestadorGuiaOdonto } from './guia-odonto-models';

export interface QualificacaoOdonto {
  icone: string;
  descricao: string;
}

/**
 * Keyed by codigoQualificacao. The undefined in the type forces a check for codes that aren't in
 * the table.
 */
const QUALIFICACOES: Record<string, [arquivo: string, descricao: string] | undefined> = {
  6: ['comunicacao-eventos-adversos', 'Comunicação de Eventos Adversos'],
  7: ['pos-graduacao-latus-senso', 'Pós-graduação lato sensu'],
  8: ['residencia', 'Residência'],
  9: ['titulo-especialista', 'Título de Especialista'],
  10: ['qualidade-monitorada', 'Qualidade monitorada'],
  11: ['programa-acreditacao', 'Programa de Acreditação'],
  12: ['doutorado-pos-doutorado', 'Doutorado / Pós-doutorado'],
  13: ['certificacao-iso-9001', 'Certificação ISO 9001'],
  14: [
    'certificacoes-entidades-gestoras-outros-programas-qualidade',
    'Certificações de Entidades Gestoras de Outros Programas de Qualidade',
  ],
  15: ['mestrado', 'Mestrado'],
};

/** Tidies up the phone numbers and street addresses that the back end sends for a provider. */
export function prepararPrestador(prestador: PrestadorGuiaOdonto): PrestadorGuiaOdonto {
  // Returns a copy and leaves the given entry as it was. Missing places, addresses and phones stay
  // missing. The area code is padded to three digits, so '11' becomes '011', and a missing one
  // becomes an empty string.
  return {
    ...prestador,
    locaisAtendimento: prestador.locaisAtendimento?.map((local) => ({
      ...local,
      endereco: local.endereco && limparEndereco(local.endereco),
      telefone: local.telefone?.map(({ ddd, numero }) => ({
        ddd: ddd ? String(ddd).padStart(3, '0') : '',
        numero,
      })),
    })),
  };
}

/** What the card and the pages show of a provider and its first place of care. */
export function resumoDoPrestador(prestador: PrestadorGuiaOdonto) {
  // An entry without places gives an empty object here, and so empty lists and texts instead of an
  // error.
  const { endereco, telefone, areasAtuacao } = prestador.locaisAtendimento?.at(0) ?? {};
  const areas = areasAtuacao ?? [];
  // A CPF has 11 digits and a CNPJ 14, so a longer number gets the clinic's icon. Phones without a
  // number are left out, and a hyphen goes before the last four digits if a digit stands there:
  // '35550100' becomes '3555-0100', while '93555-0200' stays. Areas and qualifications pass
  // through a Set, because several areas can repeat them.
  return {
    nome: StringUtils.toTitleCase(prestador.nome),
    icone: textoDe(prestador.cpfCnpj).length > 11 ? 'fal fa-clinic-medical' : 'fal fa-tooth',
    endereco: endereco ? enderecoEmUmaLinha(endereco) : '',
    distancia: endereco?.distancia,
    ponto: lerPonto(endereco?.latitude, endereco?.longitude),
    telefones: (telefone ?? [])
      .filter(({ numero }) => numero)
      .map(({ ddd, numero = '' }) => ({
        texto: juntar(' ', ddd && `(${ddd})`, numero.trim().replace(/(\d)(\d{4})$/, '$1-$2')),
        link: `tel:${numeroParaLigar(textoDe(ddd) + numero)}`,
      })),
    areas: [...new Set(areas.map((area) => StringUtils.toTitleCase(area.descricaoAreaAtuacao)))],
    qualificacoes: [...new Set(areas.map((area) => String(area.codigoQualificacao)))].flatMap(
      qualificacao,
    ),
  };
}

export function textoDoPrestadorOdonto(prestador: PrestadorGuiaOdonto): string {
  const { nome, telefones, endereco } = resumoDoPrestador(prestador);
  return juntar(' - ', `${nome},`, ...telefones.map(({ texto }) => texto), endereco);
}

/**
 * Returns a list so that flatMap drops a code that isn't in the table, or the text 'undefined' of
 * an area without one. Code '15' gives 'Mestrado' and the file 15-mestrado.png.
 */
function qualificacao(codigo: string): QualificacaoOdonto[] {
  const [arquivo, descricao] = QUALIFICACOES[codigo] ?? [];
  return descricao
    ? [{ descricao, icone: `assets/img/guia-odonto/qualificacoes/${codigo}-${arquivo}.png` }]
    : [];
}

/**
 * Splits a CEP off the end of the street: 'RUA A, 10 - CEP 01001-000' gives 'RUA A, 10' and
 * '01001-000', without the separators between them. A CEP found there wins over the cep field; if
 * none is found, the defaults keep both fields as sent.
 */
function limparEndereco(endereco: EnderecoOdonto): EnderecoOdonto {
  // Finds the word "CEP" only before a number: "Rua Cepeda" keeps its name.
  const [, logradouro = endereco.logradouro, cep = endereco.cep] =
    /^(.*?)[\s,-]*\bcep[\s:]*(\d.*)$/i.exec(endereco.logradouro ?? '') ?? [];
  const km = lerDistancia(endereco.distancia);
  // Rounds down and adds one, so 2.7 becomes '3' and 0 becomes '1'. Clean an entry just once: a
  // second pass would turn that '3' into '4'.
  const distancia = km === null ? undefined : String(Math.floor(km) + 1);
  return { ...endereco, logradouro, cep, distancia };
}

function enderecoEmUmaLinha({ logradouro, bairro, cidade, uf, cep }: EnderecoOdonto): string {
  const lugar = StringUtils.toTitleCase(juntar(', ', logradouro?.trim(), bairro, cidade));
  // The state is kept out of the title case above, which would turn 'SP' into 'Sp'. trim removes
  // the space that is left if the state or the CEP is missing.
  return juntar(' - ', lugar, `${textoDe(uf).toUpperCase()} ${textoDe(cep)}`.trim());
}
