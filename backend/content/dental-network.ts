/*
 * Provides the dental guide's data: plans, areas, qualifications, kinds of establishment, reasons
 * for a report, and 24 generated dentists. The dentists are computed from their index, so they
 * refer to the other lists by position or code, and changing the order of those lists changes who
 * offers what.
 */
import { plans } from '../people/plans.ts';
import { phoneNumber, pick, professionalName, street } from './network.ts';

/**
 * dentalPlans refers to these codes, and derives its classificacao from whether the code is 1.
 */
export const productGroups = [
  { codigo: 1, nome: 'Individual e familiar' },
  { codigo: 2, nome: 'Empresarial' },
];

/** The plans in the dental guide. The first is the one that most members have. */
export const dentalPlans = (
  [
    [1, plans.odonto],
    [1, plans.odontoEssencial],
    [2, plans.odontoEmpresa],
  ] as const
).map(([codigoGrupoProduto, { nomeProdutoAns: nomeProdutoANS, codigoRegistroAns }], index) => ({
  codigo: 301 + index,
  codigoGrupoProduto,
  codigoProdutoANS: 71 + index,
  nomeProdutoANS,
  nomeComercial: nomeProdutoANS,
  registroANS: codigoRegistroAns,
  situacao: 'Ativo',
  classificacao: codigoGrupoProduto === 1 ? 'Individual ou Familiar' : 'Coletivo Empresarial',
}));

/**
 * The first area is given to every dentist and the six others are handed out in turn, so general
 * practice must stay first.
 */
export const dentalAreas = [
  { codigo: 1, nome: 'Clínica Geral', sinonimos: ['limpeza', 'cárie', 'restauração'] },
  { codigo: 2, nome: 'Endodontia', sinonimos: ['canal'] },
  { codigo: 3, nome: 'Ortodontia', sinonimos: ['aparelho'] },
  { codigo: 4, nome: 'Odontopediatria', sinonimos: ['criança', 'dente de leite'] },
  { codigo: 5, nome: 'Periodontia', sinonimos: ['gengiva', 'tártaro'] },
  { codigo: 6, nome: 'Cirurgia', sinonimos: ['siso', 'extração'] },
  { codigo: 7, nome: 'Prótese Dentária', sinonimos: ['dentadura', 'coroa'] },
];

export const dentalQualifications = [
  { codigo: 8, nome: 'Residência' },
  { codigo: 9, nome: 'Título de Especialista' },
  { codigo: 13, nome: 'Certificação ISO 9001' },
  { codigo: 15, nome: 'Mestrado' },
];

/**
 * Picked by position: 0 for a single dentist, 1 for a clinic.
 */
export const establishmentKinds = [
  { codigo: 1, nome: 'Consultório' },
  { codigo: 2, nome: 'Clínica odontológica' },
];

/**
 * The ids follow the order, from 1, so new reasons belong at the end.
 */
export const reportReasons = [
  'Endereço incorreto',
  'Telefone incorreto ou não atende',
  'Prestador não atende mais o plano',
  'Especialidade não disponível',
  'Cobrança indevida',
].map((issue, index) => ({ id: index + 1, issue, segment: { id: 5 } }));

/**
 * These take the first places among the dentists; the rest get a person's name.
 */
const clinics = ['Clínica Sorriso Aberto', 'Centro Odontológico Ipê', 'Instituto Dental Aurora'];

/**
 * A clinic gets a document of 14 digits, all areas and qualification 13; a person gets one of 11
 * digits and two areas. Index 3 has place 0 and place 1 + 3 = 4, thus Clínica Geral and
 * Periodontia. The undefined entries leave some people without a qualification.
 */
export const dentists = Array.from({ length: 24 }, (_, index) => ({
  nome: clinics[index] ?? professionalName(index + 40),
  document: String((clinics[index] ? 41_220_310_000_110 : 31_570_428_010) + index * 1013),
  cro: String(48120 + index * 173),
  kind: pick(establishmentKinds, clinics[index] ? 1 : 0),
  street: street(index + 1),
  phone: phoneNumber(index + 100),
  areas: dentalAreas.filter((_, place) => clinics[index] || !place || place === 1 + (index % 6)),
  qualification: clinics[index] ? 13 : pick([8, 9, undefined, 15, undefined], index),
}));

export type Dentist = (typeof dentists)[number];
