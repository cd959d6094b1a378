import type { Examples } from '../walk/example.ts';

const ano = String(new Date().getFullYear() - 1);
const cartao = '09940004410027000';

const plano = {
  numeroCarteirinha: cartao,
  planoNome: 'NACIONAL APARTAMENTO',
  codTSContrato: '94410027',
  temCopart: true,
};
const endereco = {
  bairro: 'Consolação',
  cidade: 'São Paulo',
  estado: 'SP',
  latitude: -23.55,
  longitude: -46.65,
};
const procedimentos = [
  { itemMedico: 40304361, nomeItem: 'Hemograma completo' },
  { itemMedico: 40901122, nomeItem: 'Ultrassonografia de abdome total' },
];
const prestador = {
  nomePrestador: 'LABORATÓRIO BOA VISTA',
  distancia: 0.8,
  latitude: -23.54,
  longitude: -46.65,
  valorTotalEmProcedimentos: '7,04',
  qtdProcRetornados: 1,
  qtdProcRequisitados: 2,
  indMaisProximo: 'S',
  coparticipacao: [{ codProcedimento: '40304361', valParticipacao: '7,04' }],
  txtEndereco: 'RUA DAS ACÁCIAS, 120',
  sglUF: 'SP',
};
const mes = { mesAtendimento: 3, anoAtendimento: 2026 };
const isencao = {
  ...mes,
  id: 47102,
  diaAtendimento: 5,
  codigoSituacao: 3,
  situacao: 'Aprovada',
  nomePrestador: 'Hospital Santa Clara',
  parecer: 'Urgência confirmada.',
};

const simulador = (inicio: string): Examples => ({
  [`${inicio}/valores-exames`]: {
    records: {
      listaExamesSelecionados: procedimentos.map(({ itemMedico, nomeItem }) => ({
        code: itemMedico,
        name: nomeItem,
      })),
      segurado: { codigo: cartao, codigoPlano: '471836142' },
    },
  },
  [`${inicio}/resultado`]: {
    records: { listaProcedimentos: procedimentos, endereco, planoSelecionado: plano },
  },
  [`${inicio}/tabela-copart`]: {
    records: {
      listaExames: procedimentos,
      prestadoresSearch: [prestador],
      dataHora: '2026-03-05T10:00:00',
      plano,
      endereco,
    },
  },
  [`${inicio}/detalhes`]: { records: { prestador, plano, endereco } },
});

export const examples: Examples = {
  ...simulador('produtos/coparticipacao'),
  ...simulador('produtos/selecao-exames'),
  'produtos/filtro-historico-utilizacao/:produto': { params: { produto: 'odonto' } },
  'produtos/gestao-financeira/:filtro': { params: { filtro: 'plano' } },
  'produtos/historico-pagamentos/:ramo': { params: { ramo: 'null' } },
  'produtos/relatorios/:ramo': { params: { ramo: 'null' } },
  'produtos/relatorio-informe-valores/:ramo': { params: { ramo: 'odonto' } },
  'produtos/relatorio-informe-quitacao/:ramo': { params: { ramo: 'vida' } },
  'produtos/relatorio-utilizacao-coparticipacao/:produto': { params: { produto: 'odonto' } },
  'produtos/relatorio-informe-valores-selecao': {
    records: { ramo: 'saude', ano, carteirinha: cartao },
  },
  'produtos/relatorio-informe-quitacao-selecao': {
    records: { ramo: 'vida', ano, numero: '93120045' },
  },
  'produtos/isencao-coparticipacao/detalhar': {
    records: {
      nomeBeneficiario: 'Lúcia Helena de Albuquerque',
      coparticipacao: { ...mes, solicitacoes: [isencao] },
    },
  },
  'produtos/isencao-coparticipacao/solicitar': {
    records: {
      beneficiario: { nome: 'Lúcia Helena de Albuquerque', numeroCarteira: '08650001234567010' },
    },
  },
};
