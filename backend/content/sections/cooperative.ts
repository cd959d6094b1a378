/*
 * Builds two lists of app sections when the module loads, one with the services of a health plan's
 * members and one with those of its professionals. Most entries go through `feature`, which turns
 * the route segments and the settings into JSON text. The others call `section` directly, because
 * they need another action type, another form of route or no feature number. `section` spreads its
 * `rest` argument last, so a `tipo` given there replaces the default one. Some entries point to
 * others by bare id numbers, which the compiler doesn't check against the list.
 */
import { TipoAcaoSecao } from '../../../src/app/core/models/tipo-acao-secao.ts';
import { TipoFuncionalidade as F } from '../../../src/app/core/models/tipo-funcionalidade.ts';
import { partnerPage } from '../../pages.ts';
import { feature, section } from './section.ts';

/**
 * Ids tie entries together: the menu 611 names 612 to 615, which have no place of their own, so
 * their home and profile flags are both false. Renumbering one of them means changing
 * `idsItensMenu` too. In the same way, `componenteNavegacao: 603` in 602 matches the id of
 * Telemedicina. A feature number isn't unique: 602 and 640 share `F.GuiaMedico` and differ in id
 * and route. The route of 608 isn't valid JSON because of its single quotes, so `JSON.parse` alone
 * would throw on it. `[CPF]` and `[BENEFICIARIO]` stay in the link as literal text here.
 */
export const cooperative = [
  feature(
    601,
    'Cartão Virtual',
    'fal fa-id-card',
    F.CartaoVirtual,
    ['/produtos', 'selecionar-produto-carteira'],
    { home: [1, 'Mostre na recepção, mesmo sem internet'], perfil: 1, grande: true },
    {
      habilitarToken: true,
      habilitarCompartilharToken: true,
      habilitarTrocarBeneficiario: true,
      habilitarModoOffline: true,
      habilitarCopiarNumeroCartao: true,
      gerarTokenGeo: true,
    },
  ),
  feature(
    602,
    'Guia Médico',
    'fal fa-search',
    F.GuiaMedico,
    ['/guia-medico', 'home'],
    { home: [2, 'Encontre médicos e clínicas'] },
    {
      habilitarSalvarListaDeEnderecos: true,
      numeroMaxDeEnderecosSalvos: 3,
      habilitarAgendamento: true,
      habilitarAgendamentoGuiaMedico: true,
      habilitarFiltroEspecialidade: true,
      habilitarFiltroPorQualificacao: true,
      habilitarFiltroAreaMedica: true,
      habilitarProcedimento: true,
      habilitarFacilidadePrestador: true,
      habilitarIconeModalPesquisa: true,
      habilitarAcessoTeleMedicina: true,
      componenteNavegacao: 603,
      habilitarReportarProblema: true,
      habilitarMapaPreVisualizacaoDetalheCredenciado: true,
    },
  ),
  feature(
    603,
    'Telemedicina',
    'fal fa-video',
    F.Teleconsulta,
    ['/produtos', 'saude-singular-teleconsulta'],
    { home: [3, 'Fale com um médico por vídeo'] },
  ),
  feature(
    604,
    'Autorizações',
    'fal fa-clipboard-check',
    F.ConsultaDeAutorizacoes,
    ['/produtos', 'autorizacoes', 'saudeSingular'],
    { home: [4, 'Acompanhe exames e cirurgias'] },
    {
      exibirLinhaDoTempo: true,
      exibirAnexarDocumentos: true,
      exibirDetalhes: true,
      usarGuiaMedico: true,
      guiaPdf: true,
    },
  ),
  feature(605, 'Solicitar autorização', 'fal fa-file-medical', F.SolicitacaoAutorizacao, [
    '/produtos',
    'autorizacoes-solicitar',
  ]),
  feature(606, 'Reembolso', 'fal fa-receipt', F.Reembolso, ['/produtos', 'reembolsos'], {
    home: [5, 'Peça de volta o que pagou'],
  }),
  feature(
    607,
    'Financeiro',
    'fal fa-file-invoice-dollar',
    F.GestaoFinanceira,
    ['/produtos', 'gestao-financeira', 'plano'],
    { home: [6, 'Boletos e pagamentos'], perfil: 2 },
  ),
  // Routes come as a list with single quotes, too, and as plain paths.
  section(
    608,
    'Histórico de utilização',
    'fal fa-history',
    {
      idFuncionalidade: F.HistoricoDeUtilizacao,
      rota: "['/produtos', 'relatorio-historico-utilizacao']",
    },
    { home: [7, 'Consultas e exames que você já fez'] },
  ),
  section(609, 'Extrato de coparticipação', 'fal fa-coins', {
    idFuncionalidade: F.ExtratoDeCoparticipacao,
    rota: '/produtos/relatorio-extrato-coparticipacao',
  }),
  section(
    610,
    'Segunda via de boleto',
    'fal fa-barcode',
    {
      tipo: TipoAcaoSecao.Link,
      linkExterno: `${partnerPage('boletos')}?cpf=[CPF]&carteira=[BENEFICIARIO]`,
      abriEmWebView: true,
    },
    { perfil: 3 },
  ),
  section(
    611,
    'Documentos do plano',
    'fal fa-folder-open',
    { tipo: TipoAcaoSecao.Menu, idsItensMenu: [612, 613, 614, 615] },
    { home: [8, 'Contrato, carências e manual'], perfil: 4 },
  ),
  feature(612, 'Dados do contrato', 'fal fa-file-contract', F.DadosContrato, [
    '/produtos',
    'dados-contrato',
  ]),
  feature(613, 'Carências', 'fal fa-hourglass-half', F.CarenciaContrato, [
    '/produtos',
    'carencia-contrato',
  ]),
  section(614, 'Manual do beneficiário', 'fal fa-book', { tipo: TipoAcaoSecao.Arquivo }),
  feature(615, 'Protocolos', 'fal fa-list-alt', F.Protocolos, [
    '/orbel',
    'protocolos-selecao-produto',
  ]),
  feature(
    660,
    'Meus endereços',
    'fal fa-map-marker-alt',
    F.Enderecos,
    ['/orbel', 'enderecos-confirmacao'],
    { perfil: 9 },
  ),
  section(
    616,
    'Enviar documentos',
    'fal fa-file-upload',
    {
      tipo: TipoAcaoSecao.EnvioArquivo,
      configuracaoEnvioArquivos: {
        extensoes: ['pdf', 'jpg', 'jpeg', 'png'],
        tamanhoMaximo: 4,
        quantidadeMaxima: 5,
        descricao: 'Envie aqui os documentos que pedimos para atualizar o seu cadastro.',
      },
    },
    { home: [9, 'Atualize seu cadastro por foto'] },
  ),
  section(
    617,
    'Dicas de saúde',
    'fal fa-heart',
    { tipo: TipoAcaoSecao.Novidades },
    { home: [10, 'Leituras curtas para viver melhor'] },
  ),
  feature(
    618,
    'Segunda via do cartão',
    'fal fa-address-card',
    F.SegundaViaDoCartaoFisico,
    ['/produtos', 'segunda-via-cartao-fisico'],
    { home: [11, 'Peça um novo cartão físico'] },
  ),
  feature(619, 'Informe de rendimentos', 'fal fa-file-alt', F.InformeDeRendimentos, [
    '/produtos',
    'relatorios',
  ]),
  feature(620, 'Fatura digital', 'fal fa-envelope-open-text', F.FaturaDigital, [
    '/produtos',
    'fatura-digital',
  ]),
  feature(621, 'Transcrição de exames', 'fal fa-notes-medical', F.TranscricaoExame, [
    '/produtos',
    'novo-transcricao-exames',
  ]),
  feature(622, 'Isenção de coparticipação', 'fal fa-hand-holding-heart', F.IsencaoCoparticipacao, [
    '/produtos',
    'isencao-coparticipacao',
  ]),
  feature(
    623,
    'Vestra mais próxima',
    'fal fa-map-marker-alt',
    F.VestraMaisProxima,
    ['/produtos', 'vestra-mais-proxima'],
    { perfil: 20 },
  ),
  feature(
    640,
    'Guia da Vestra Corvina',
    'fal fa-user-md',
    F.GuiaMedico,
    ['/guia-medico-corvina', 'home'],
    { perfil: 21 },
  ),
];

/**
 * No entry here has a `home` place, so `exibirPlanoSaude` is false throughout, with position 0 and
 * no description. Only 701, 703 and 730 appear on the profile, at positions 1, 2 and 3; the others
 * get `exibirPerfil: false`. Entry 710 uses `F.ConsultaAutorizacoes`, while 604 in the list above
 * uses `F.ConsultaDeAutorizacoes`: these are two different members, easy to mix up. Route segments
 * can't be derived from the titles, as `tus` for TUSS and `code-conduct` show, so copy them
 * exactly. Entry 730 has a plain path and no feature number, which is why it calls `section`.
 */
export const professional = [
  feature(
    701,
    'Extrato de produção médica',
    'fal fa-chart-line',
    F.ExtratoProducaoMedica,
    ['/professional', 'extrato-producao-medica'],
    { perfil: 1 },
    { exibicaoDados: 1 },
  ),
  feature(702, 'Prévia da produção', 'fal fa-calculator', F.PreviaProducao, [
    '/professional',
    'previa-producao',
  ]),
  feature(
    703,
    'Cota capital',
    'fal fa-piggy-bank',
    F.ExtratoCotaCapital,
    ['/professional', 'extrato-cota-capital'],
    { perfil: 2 },
  ),
  feature(704, 'Extrato de INSS', 'fal fa-file-invoice', F.ExtratoINSS, [
    '/professional',
    'extrato-inss',
  ]),
  feature(705, 'Extrato de IRPF', 'fal fa-file-alt', F.ExtratoIRPF, [
    '/professional',
    'extrato-irpf',
  ]),
  feature(706, 'Gestão à vista', 'fal fa-chart-pie', F.ExtratoGestaoAVista, [
    '/professional',
    'gestao-avista',
  ]),
  feature(707, 'Código de conduta', 'fal fa-balance-scale', F.CodigoDeConduta, [
    '/professional',
    'code-conduct',
  ]),
  feature(708, 'Diretoria e conselhos', 'fal fa-users', F.DiretoriaEConselhos, [
    '/professional',
    'diretoria-conselhos',
  ]),
  feature(709, 'Aniversariantes', 'fal fa-birthday-cake', F.Aniversarios, [
    '/professional',
    'aniversariantes',
  ]),
  feature(710, 'Autorizações', 'fal fa-clipboard-check', F.ConsultaAutorizacoes, [
    '/professional',
    'autorizacoes',
  ]),
  feature(711, 'Eventos', 'fal fa-calendar-alt', F.Eventos, ['/professional', 'eventos']),
  feature(712, 'CID', 'fal fa-disease', F.Cid, ['/professional', 'cid']),
  feature(713, 'TUSS', 'fal fa-procedures', F.Tuss, ['/professional', 'tus']),
  section(
    730,
    'Cartão Cooperado',
    'fal fa-id-card',
    { rota: '/professional/cartao-cooperado' },
    { perfil: 3 },
  ),
  feature(714, 'Quiz', 'fal fa-question-circle', F.Quiz, ['/professional', 'quiz']),
];
