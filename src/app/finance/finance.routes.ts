import type { Rota } from '../core/navigation/rota';

export const financeRoutes: Rota[] = [
  { path: 'novo-financeiro', tenants: 'seguradora' },
  { path: 'produtos/adicionar-metodo-pagamento', tenants: 'seguradora' },
  { path: 'produtos/cadastro-fatura-digital', tenants: 'singular' },
  ...calculoDeCoparticipacao('produtos/coparticipacao'),
  { path: 'produtos/editar-cartao-credito', tenants: 'seguradora' },
  { path: 'produtos/editar-debito', tenants: 'seguradora' },
  { path: 'produtos/fatura-digital', tenants: 'singular' },
  { path: 'produtos/filtro-historico-utilizacao/:produto' },
  { path: 'produtos/financeiro', tenants: 'seguradora' },
  { path: 'produtos/gestao-financeira/:filtro', tenants: 'singular' },
  { path: 'produtos/historico-pagamentos/:ramo' },
  { path: 'produtos/informe-rendimentos/:filtro' },
  { path: 'produtos/isencao-coparticipacao', tenants: 'singular' },
  {
    path: 'produtos/isencao-coparticipacao/detalhar',
    tenants: 'singular',
    registros: ['coparticipacao', 'nomeBeneficiario'],
  },
  {
    path: 'produtos/isencao-coparticipacao/solicitar',
    tenants: 'singular',
    registros: ['beneficiario'],
  },
  { path: 'produtos/odonto-gestao-financeira', tenants: 'seguradora', registros: ['contrato'] },
  { path: 'produtos/odonto-gestao-financeira/alterar-fatura', tenants: 'seguradora' },
  { path: 'produtos/relatorio-extrato-IRPF/:ramo', tenants: 'singular' },
  { path: 'produtos/relatorio-extrato-coparticipacao', tenants: 'singular' },
  { path: 'produtos/relatorio-extrato-coparticipacao/:ramo', tenants: 'singular' },
  { path: 'produtos/relatorio-historico-utilizacao', tenants: 'singular' },
  { path: 'produtos/relatorio-historico-utilizacao/:ramo', tenants: 'singular' },
  { path: 'produtos/relatorio-informe-quitacao/:ramo', tenants: 'seguradora' },
  { path: 'produtos/relatorio-informe-quitacao-selecao', tenants: 'seguradora' },
  { path: 'produtos/relatorio-informe-rendimento/:ramo', tenants: 'dezeviz' },
  { path: 'produtos/relatorio-informe-valores', tenants: 'seguradora' },
  { path: 'produtos/relatorio-informe-valores/:ramo', tenants: 'seguradora' },
  { path: 'produtos/relatorio-informe-valores-selecao', tenants: 'dezeviz' },
  { path: 'produtos/relatorio-utilizacao-coparticipacao/:produto', tenants: 'seguradora' },
  { path: 'produtos/relatorios' },
  { path: 'produtos/relatorios/:ramo' },
  { path: 'produtos/saude-gestao-financeira', tenants: 'dezeviz' },
  ...calculoDeCoparticipacao('produtos/selecao-exames'),
  { path: 'produtos/ver-cartao-credito', tenants: 'seguradora' },
];

/** What exams will cost the member. Both addresses of these pages are in use. */
function calculoDeCoparticipacao(inicio: string): Rota[] {
  return [
    { path: inicio, tenants: 'dezeviz' },
    { path: `${inicio}/busca`, tenants: 'dezeviz' },
    {
      path: `${inicio}/detalhes`,
      tenants: 'dezeviz',
      registros: ['plano', 'endereco'],
    },
    {
      path: `${inicio}/resultado`,
      tenants: 'dezeviz',
      registros: ['listaProcedimentos', 'endereco', 'planoSelecionado'],
    },
    {
      path: `${inicio}/tabela-copart`,
      tenants: 'dezeviz',
      registros: [
        'listaExames',
        'plano',
        'prestadoresSearch',
        'resultadoConsulta',
        'dataHora',
        'endereco',
        'erroBusca',
        'codeStatus',
        'isOnline',
      ],
    },
    {
      path: `${inicio}/valores-exames`,
      tenants: 'dezeviz',
      registros: ['listaExamesSelecionados'],
    },
  ];
}
