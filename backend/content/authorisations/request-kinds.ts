/*
 * Describes what a request for authorisation consists of: the kinds of care, the flags for the
 * details that each kind requires, its attachments, and the option lists. The kinds are assembled
 * by spreading small shared groups of flags, so a change to one group reaches each kind that uses
 * it. A flag that a kind doesn't need is left out, not set to false, so it reads as undefined. A
 * specialty leads to its council through codigoCbo, which is the key of councils.
 */
import type {
  EspecialidadeAutorizacao,
  TipoAtendimentoAutorizacao,
} from '../../../src/app/lines/health/solicitacao-autorizacao.ts';

/**
 * Spread into all five kinds, so a flag added here becomes a requirement for each of them.
 */
const professional = {
  exigeNomeProfissional: true,
  exigeConselho: true,
  exigeUfConselho: true,
  exigeNumeroConselho: true,
};
/**
 * Only medicines (3) and materials (4) spread this, as these are the kinds that are sent to an
 * address.
 */
const delivery = { exigeDetinatario: true, exigeEnderecoEntrega: true };
/**
 * Kinds 1 to 4 require it. The cochlear implant asks for the technical assistance's report in its
 * place.
 */
const prescription = { tipo: 'PEDIDO', nome: 'pedido médico', obrigatorio: true };
/**
 * Optional unless a kind overrides it: medicines spread it into a new object with obrigatorio set
 * to true. Changing the shared object itself would alter the other kinds too.
 */
const report = { tipo: 'RELATORIO', nome: 'relatório médico', obrigatorio: false };

/** The kinds of care that the insurer's members can ask for by themselves. */
export const careKinds: TipoAtendimentoAutorizacao[] = [
  {
    codigo: '1',
    nome: 'Exames',
    alerta:
      'Tenha em mãos o <strong>pedido médico</strong>. Exames simples de laboratório não precisam de autorização.',
    localLabel: 'Local do exame',
    exigeEspecialidade: true,
    exigeLocal: true,
    ...professional,
    anexos: [prescription, report],
  },
  {
    codigo: '2',
    nome: 'Terapias',
    alerta: 'O pedido precisa informar o <strong>número de sessões</strong>.',
    localLabel: 'Local do tratamento',
    exigeEspecialidade: true,
    exigeInicioTratamento: true,
    exigeLocal: true,
    ...professional,
    anexos: [prescription, report],
  },
  {
    codigo: '3',
    nome: 'Medicamentos',
    alerta: 'Depois de aprovado, o medicamento é entregue no endereço que você informar.',
    exigeTipoMedicamento: true,
    ...professional,
    ...delivery,
    anexos: [prescription, { ...report, obrigatorio: true }],
  },
  {
    codigo: '4',
    nome: 'Materiais',
    alerta: 'Para bolsas de colostomia, sondas e outros materiais de uso contínuo.',
    ...professional,
    ...delivery,
    anexos: [prescription],
  },
  {
    codigo: '5',
    nome: 'Implante coclear',
    alerta: 'Tenha em mãos o modelo e o número de série do aparelho.',
    exigeFabricante: true,
    exigeModelo: true,
    exigeNumeroSerie: true,
    exigeTipoSolicitacao: true,
    ...professional,
    anexos: [
      {
        tipo: 'ASSISTENCIA',
        nome: 'relatório da assistência técnica especializada',
        obrigatorio: true,
      },
      report,
    ],
  },
];

/**
 * Each codigoCbo is looked up in councils. Physiotherapy's 223605 gives CREFITO, while
 * cardiology's 225120 has no entry and gives undefined, which leaves doctors only.
 */
export const authorisationSpecialties: EspecialidadeAutorizacao[] = [
  { codigo: '16401', descricao: 'ANÁLISES CLÍNICAS', codigoCbo: '225335' },
  { codigo: '16410', descricao: 'CARDIOLOGIA', codigoCbo: '225120' },
  { codigo: '16449', descricao: 'COVID-19', codigoCbo: '225103' },
  { codigo: '16422', descricao: 'FISIOTERAPIA', codigoCbo: '223605' },
  { codigo: '16425', descricao: 'FONOAUDIOLOGIA', codigoCbo: '223810' },
  { codigo: '16437', descricao: 'PSICOLOGIA', codigoCbo: '251510' },
  { codigo: '16440', descricao: 'RADIOLOGIA', codigoCbo: '225320' },
];

/**
 * Besides doctors, members of these councils may order a specialty's care. The key is the specialty's
 * occupation code.
 */
export const councils: Record<string, string | undefined> = {
  223605: 'CREFITO',
  223810: 'CREFONO',
  251510: 'CRP',
};

/** The lists that the request form asks for. Each key is the end of the list's path. */
export const requestOptions = {
  tiposmedicamento: ['Oncológico oral', 'Imunobiológico', 'Outros'],
  tipossolicitacao: ['Manutenção', 'Troca de peça', 'Troca do processador'],
  fabricantes: ['Audiplus', 'Sonare', 'Vibra Medical'],
};
