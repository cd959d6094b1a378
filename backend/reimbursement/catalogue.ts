/*
 * Holds the fixed choices that reimbursement requests are built from and checked against:
 * situations, specialties, councils, payment types, and the procedure types of each line with the
 * documents they ask for. The tables are built once on load, and several are derived from others
 * by spreading, so a change to a base entry reaches the lists made from it. Specialties hang on
 * procedure codes, and councils are found by the beginning of an occupation code, which ties these
 * tables to each other by value.
 */
import type {
  Conselho,
  Especialidade,
  SituacaoReembolso,
  TipoAnexo,
  TipoPagamento,
  TipoProcedimento,
} from '../../src/app/reimbursement/shared/reembolso.ts';
import { partnerPage } from '../pages.ts';

/**
 * Claims store these numbers, and their names are looked up in the lists below by the same
 * numbers. A value that is missing from the list of its kind yields no name: previews, for
 * instance, have no entry for pending or cancelled.
 */
export const Situation = { paid: 1, refused: 2, pending: 4, inAnalysis: 6, cancelled: 9 } as const;

const success = { icone: 'fal fa-check', corLetra: '#0b5c38', corFundo: '#d8f3e3' };
const warning = { icone: 'fal fa-clock', corLetra: '#6b4500', corFundo: '#ffefc2' };
const danger = { icone: 'fal fa-exclamation-circle', corLetra: '#a11515', corFundo: '#fde0de' };
const neutral = { icone: 'fal fa-minus', corLetra: '#3d4859', corFundo: '#dce2ec' };

/**
 * The order matters: danger brings its own icon, and the later icone replaces it while both
 * colours stay. The list for previews spreads this object again and changes just the name, so the
 * value 2 and reanalise hold there too.
 */
const refused = {
  valor: Situation.refused,
  nome: 'Negado',
  ...danger,
  icone: 'fal fa-times',
  reanalise: true,
};

export const situations: Record<'reembolso' | 'previa', SituacaoReembolso[]> = {
  reembolso: [
    { valor: Situation.inAnalysis, nome: 'Em análise', ...warning, cancelar: true },
    { valor: Situation.pending, nome: 'Pendente', ...danger, cancelar: true },
    { valor: Situation.paid, nome: 'Pago', ...success, aprovado: true },
    refused,
    { valor: Situation.cancelled, nome: 'Cancelado', ...neutral },
  ],
  previa: [
    { valor: Situation.inAnalysis, nome: 'Em análise', ...warning },
    { valor: Situation.paid, nome: 'Aprovada', ...success, aprovado: true },
    { ...refused, nome: 'Negada' },
  ],
};

/**
 * The other lines' situations: only the insurer lets members answer a pendency in the app, and says which
 * requests can be cancelled.
 */
export const situationsWithoutPendency = situations.reembolso
  .filter(({ valor }) => valor !== Situation.pending)
  .map((situation) => ({ ...situation, cancelar: undefined }));

const CONSULTATION = 1010;
const THERAPY = 1120;

const specialties: Record<number, Especialidade[] | undefined> = {
  [CONSULTATION]: [
    { codigo: 101, codigoCbo: 225120, descricao: 'Cardiologia' },
    { codigo: 102, codigoCbo: 225125, descricao: 'Clínica Médica' },
    { codigo: 103, codigoCbo: 225135, descricao: 'Dermatologia' },
    { codigo: 104, codigoCbo: 225250, descricao: 'Ginecologia e Obstetrícia' },
    { codigo: 105, codigoCbo: 225270, descricao: 'Ortopedia e Traumatologia' },
    { codigo: 106, codigoCbo: 225124, descricao: 'Pediatria' },
  ],
  [THERAPY]: [
    { codigo: 1210, codigoCbo: 223605, descricao: 'Fisioterapia', permiteMultiSessoes: true },
    { codigo: 1211, codigoCbo: 223810, descricao: 'Fonoaudiologia', permiteMultiSessoes: true },
    { codigo: 1212, codigoCbo: 251510, descricao: 'Psicologia', permiteMultiSessoes: true },
    { codigo: 1213, codigoCbo: 223710, descricao: 'Nutrição' },
  ],
};

/**
 * Number() lets a code arrive as text or as a number: '1120' and 1120 both give the four
 * therapies. An unknown code, or undefined, which becomes NaN, gives an empty list. The array is
 * the table's own, so callers must not change it.
 */
export function specialtiesOf(type: string | number | undefined): Especialidade[] {
  return specialties[Number(type)] ?? [];
}

const councils: Record<string, [descricao: string, cbo: string]> = {
  CRM: ['Conselho Regional de Medicina', '225'],
  CREFITO: ['Conselho Regional de Fisioterapia e Terapia Ocupacional', '2236'],
  CRFA: ['Conselho Regional de Fonoaudiologia', '2238'],
  CRN: ['Conselho Regional de Nutrição', '2237'],
  CRP: ['Conselho Regional de Psicologia', '2515'],
};

/**
 * Matches by the beginning of the occupation code: '223605' starts with '2236' and leaves just
 * CREFITO, while '225120' leaves CRM. Without a code there is nothing to narrow by, and all five
 * councils are returned.
 */
export function councilsOf({ codigoCboEspecialidade: cbo }: Record<string, string>): Conselho[] {
  return Object.entries(councils)
    .filter(([, [, occupations]]) => !cbo || cbo.startsWith(occupations))
    .map(([codigo, [descricao]]) => ({ codigo, descricao }));
}

export const paymentTypes: TipoPagamento[] = [
  { codigo: 1, nome: 'Crédito em conta corrente', exigeDadosBancarios: true, tipoContaBancaria: 1 },
  { codigo: 2, nome: 'Crédito em conta poupança', exigeDadosBancarios: true, tipoContaBancaria: 2 },
  { codigo: 3, nome: 'Ordem de pagamento', exigeDadosBancarios: false },
];

export const dentalPaymentTypes: TipoPagamento[] = [
  {
    codigo: 1,
    nome: 'Transferência em Conta corrente',
    exigeDadosBancarios: true,
    tipoContaBancaria: 1,
  },
  {
    codigo: 2,
    nome: 'Não possuo conta corrente',
    exigeDadosBancarios: false,
    tipoContaBancaria: 2,
  },
];

/** A kind of document. Its code stands in three fields, as each of the three lines reads another one. */
function kind(
  nome: string,
  code: number,
  obrigatorio = false,
  more: Partial<TipoAnexo> = {},
): TipoAnexo {
  // The spread comes last, so whatever is passed in more wins over the fields set here.
  return {
    nome,
    obrigatorio,
    tipo: String(code),
    tipoAnexo: String(code),
    codigo: String(code),
    ...more,
  };
}

const order = kind('Pedido médico', 1, true, {
  descricao: 'Com o nome do paciente, a data e o carimbo do médico.',
});
const payment = kind('Comprovante de pagamento', 7);
const budget = kind('Orçamento', 2);

export const insurerTypes: TipoProcedimento[] = [
  {
    codigo: CONSULTATION,
    nome: 'Consulta Médica',
    exigeEspecialidade: true,
    exigeTipoAtendimento: true,
    valorMaximoProcedimento: 2500,
    anexos: [payment],
  },
  { codigo: 1050, nome: 'Exames', exigeCid: true, anexos: [order, payment] },
  {
    codigo: THERAPY,
    nome: 'Terapias',
    exigeEspecialidade: true,
    limiteMultiSessoes: 10,
    valorMaximoProcedimento: 5000,
    anexos: [order, payment],
  },
  {
    codigo: 1200,
    nome: 'Cirurgia',
    exigeCid: true,
    anexos: [kind('Relatório médico', 3, true), payment],
  },
];

/**
 * Leaves out the consultation by its place, so it must stay first in insurerTypes. The other three
 * keep their codes, limits and required fields, but their documents are replaced by the order,
 * which is obligatory, and the budget, which is not. The spread makes new objects, so the
 * insurer's own types stay as they are.
 */
export const previewTypes: TipoProcedimento[] = insurerTypes
  .slice(1)
  .map((type) => ({ ...type, indTipoReembolso: '2', anexos: [order, budget] }));

/**
 * Adds the category as a number next to the three text codes that kind() sets: for category 1 they
 * hold '1' and categoriaAnexo holds 1. The quantity is 0 unless given, as for the receipt with 3.
 */
const category = (nome: string, categoriaAnexo: number, obrigatorio = false, quantidade = 0) => ({
  ...kind(nome, categoriaAnexo, obrigatorio),
  categoriaAnexo,
  quantidade,
});
const receipt = category('Recibo/Nota Fiscal', 0, true, 3);
const report = category('Pedido/Relatório Médico', 1, true);
const others = category('Outros', 5);

export const cooperativeTypes: TipoProcedimento[] = [
  {
    codigo: CONSULTATION,
    nome: 'Consulta Médica',
    exigeEspecialidade: true,
    termoAceite: true,
    anexos: [receipt, others],
  },
  { codigo: 1050, nome: 'Exames', anexos: [receipt, report, others] },
  {
    codigo: THERAPY,
    nome: 'Terapias',
    exigeEspecialidade: true,
    limiteMultiSessoes: 10,
    anexos: [receipt, report],
  },
  {
    codigo: 1200,
    nome: 'Cirurgia',
    exigeEquipeMedica: true,
    anexos: [receipt, report, category('FDA/Protocolo', 4), others],
  },
].map((type) => ({
  ...type,
  indTipoReembolso: '1',
  linkDocumentosNecessarios: partnerPage('documentos-reembolso'),
}));

/**
 * The codes come from the position, 81, 82 and 83, so a new type belongs at the end: one put in
 * between would shift the codes of those after it.
 */
export const dentalTypes: TipoProcedimento[] = [
  'Clínica Geral',
  'Tratamento de Canal',
  'Prótese',
].map((nome, index) => ({
  codigo: 81 + index,
  nome,
  valorMaximoProcedimento: 6000,
  linkDocumentosNecessarios: partnerPage('documentos-reembolso'),
  anexos: [kind('Relatório Odontológico', 11), kind('Radiografia', 12)],
}));
