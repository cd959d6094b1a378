/*
 * Supplies what certain routes need before they can be opened on their own: values for the
 * placeholders in the address, records that an earlier page would have left, a query, or the
 * address where the route ends up instead. The keys are route patterns, and the small objects
 * above them are shared by several entries.
 */
import type { Examples } from '../walk/example.ts';

/**
 * Written without a leading slash, like the route keys built from it; `passo` adds the slash
 * because it names an address.
 */
const saude = 'produtos/saude-seguradora-autorizacoes';
const autorizacao = {
  numero: '88210430',
  status: 'Em análise',
  subStatus: '1',
  observacaoWhatsapp: 'Pedido médico',
  segurado: { nome: 'Marina Souza', cpf: '52998224725' },
};
const guia = {
  guia: '345670096',
  status: 5,
  carteira: '08650001234567000',
  tipoAtendimento: 'Internação',
};
const documento = { chave: '1', documentoNome: 'Pedido médico_1', pendente: true };
/** Opened without a request, its later steps lead to the form. */
const passo = { leadsTo: `/${saude}/solicitar` };

/**
 * Keys must match the route patterns literally, placeholders included. In ':produto', the name
 * after the colon is also the key under `params`.
 */
export const examples: Examples = {
  'produtos/autorizacao-odonto/lista-autorizacao': { leadsTo: '/produtos/autorizacao-odonto' },
  'produtos/autorizacoes/parecer-auditoria': { records: { autorizacao: guia } },
  'produtos/autorizacoes/:produto': { params: { produto: 'saudeSingular' } },
  'produtos/autorizacoes-detalhe': { records: { autorizacao: guia, configuracoes: {} } },
  'produtos/autorizacoes-documento': {
    records: { autorizacao: guia, documentosPendentes: [documento] },
  },
  'produtos/autorizacoes-filtro/:produto': { params: { produto: 'saudeSingular' } },
  [`${saude}/anexar-documentos-autorizacao`]: { records: { autorizacao } },
  [`${saude}/autorizacoes-complementares/:autorizacao`]: {
    onlyIn: 'dezeviz',
    params: { autorizacao: '88210423' },
  },
  [`${saude}/detalhe-autorizacao`]: {
    onlyIn: 'dezeviz',
    records: { autorizacao, cpf: autorizacao.segurado.cpf },
  },
  [`${saude}/orientacao-biometria`]: { records: { autorizacao } },
  [`${saude}/ouvidoria`]: { query: { protocolo: '30076420260105004101' } },
  [`${saude}/solicitar/buscar-prestador`]: passo,
  [`${saude}/solicitar/selecionar-prestador`]: passo,
  [`${saude}/solicitarCovid`]: { onlyIn: 'dezeviz' },
};
