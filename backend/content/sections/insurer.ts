/*
 * Builds one list of sections for each of five insurance lines: health, dental, life, property and
 * pension. The health and dental lists feed `healthHome` and `dentalHome`, which set the first
 * entry aside and spread the rest over tiles and lists. For those two, array order, home position
 * and route text therefore all decide where a service ends up. Feature numbers come from several
 * enums, and `feature` accepts any number, so the compiler won't notice a member taken from the
 * wrong enum.
 */
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { TipoFuncionalidadeSecaoDezeviZaudeEnum as Saude } from '#core/models/tipo-funcionalidade-secao-dezevi-zaude-enum';
import { TipoFuncionalidadeSecaoOdontoEnum as Odonto } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { TipoFuncionalidadeSecaoVidaEnum as Vida } from '#core/models/tipo-funcionalidade-secao-vida-enum';
import { TipoFuncionalidadeSecaoPrevidenciaEnum as Previdencia } from '../../../src/app/finance/statements/relatorio-informe-rendimento/tipo-funcionalidade-secao-previdencia-enum.ts';
import { partnerPage } from '../../pages.ts';
import { feature, section } from './section.ts';

/**
 * Keep the card 101 first, because `healthHome` drops whatever stands there. Of the rest, the six
 * lowest home positions become tiles: 102 to 106 with 2 to 6, then 171 with 17. A new entry at
 * position 7 would push 171 out of the tiles and, as its route contains `copart`, into the
 * payments list. Entries outside the tiles keep their array order, so the shared position 20 of
 * 131 and 186 has no effect there. Their routes sort them: 108 lands among the payments through
 * `relatorio`, while 107 matches nothing and goes to the general list.
 */
export const health = [
  feature(
    101,
    'Cartão Virtual',
    'fal fa-id-card',
    Saude.CartaoVirtual,
    ['/produtos', 'saude-seguradora-carteiras'],
    { home: [1, 'Seu cartão e o da família'], grande: true },
  ),
  feature(
    102,
    'Guia Médico',
    'fal fa-search',
    Saude.GuiaMedico,
    ['/guia-medico-seguros', 'home'],
    {
      home: [2, 'Médicos, clínicas e hospitais'],
    },
    { exibirBannerAtendimento24Hrs: true },
  ),
  section(
    142,
    'Médico de família',
    'fal fa-user-md',
    { rota: JSON.stringify(['/guia-medico-seguros-old', 'home']) },
    { home: [21, 'Escolha o seu e agende'] },
  ),
  feature(
    103,
    'Reembolso',
    'fal fa-receipt',
    Saude.ReembolsoDezeviZaude,
    ['/produtos', 'saude-seguradora-reembolsos'],
    { home: [3, 'Solicite e acompanhe'] },
  ),
  feature(
    104,
    'Autorizações',
    'fal fa-clipboard-check',
    Saude.Autorizacoes,
    ['/produtos', 'saude-seguradora-autorizacoes'],
    { home: [4, 'Exames, terapias e cirurgias'] },
    { ativarBiometriaAutorizacaoSaude: true },
  ),
  feature(
    105,
    'Telemedicina',
    'fal fa-video',
    Saude.Telemedicina,
    ['/produtos', 'saude-seguradora-atendimento-medico'],
    { home: [5, 'Atendimento por vídeo, 24 horas'] },
  ),
  feature(
    106,
    'Agendamento',
    'fal fa-calendar-check',
    F.AgendamentoOnline,
    ['/produtos', 'saude-seguradora-agendamentos'],
    { home: [6, 'Marque consultas e exames'] },
  ),
  feature(107, 'Dados cadastrais', 'fal fa-user-edit', Saude.DadosCadastrais, [
    '/produtos',
    'seguradora-dados-cadastrais',
  ]),
  feature(108, 'Informe de rendimentos', 'fal fa-file-alt', Saude.InformeRendimentos, [
    '/produtos',
    'relatorio-informe-valores',
  ]),
  feature(109, 'Extrato de coparticipação', 'fal fa-coins', Saude.UtilizacaoCoparticipacao, [
    '/produtos',
    'relatorio-utilizacao-coparticipacao',
    'saude',
  ]),
  feature(110, 'Segunda via de boleto', 'fal fa-barcode', Saude.GestaoFinanceira, [
    '/produtos',
    'saude-gestao-financeira',
  ]),
  feature(
    171,
    'Simulador de coparticipação',
    'fal fa-calculator',
    F.SimuladorCoopart,
    ['/produtos', 'coparticipacao', 'busca'],
    { home: [17, 'Compare valores perto de você'] },
  ),
  feature(172, 'Valores de exames', 'fal fa-flask', F.SimuladorCoopart, [
    '/produtos',
    'selecao-exames',
  ]),
  section(
    173,
    'Relatórios',
    'fal fa-chart-bar',
    { rota: '/produtos/relatorios/saude' },
    { home: [18, 'Informes e extratos'] },
  ),
  section(
    174,
    'Faturas e pagamentos',
    'fal fa-money-bill',
    { rota: '/produtos/financeiro?idSegmento=8' },
    { home: [19, 'De todos os seus contratos'] },
  ),
  section(175, 'Histórico de pagamentos', 'fal fa-history', {
    rota: '/produtos/historico-pagamentos/saude',
  }),
  section(180, 'Guia de leitura contratual', 'fal fa-book', {
    rota: '/produtos/guia-leitura-contratual',
  }),
  section(
    131,
    'Demonstrativo de reembolso',
    'fal fa-file-invoice',
    { rota: JSON.stringify(['/produtos', 'demonstrativo-reembolso']) },
    { home: [20, 'O total de cada ano'] },
  ),
  feature(111, 'Resumo de saúde', 'fal fa-heartbeat', F.ResumoSaude, ['/produtos', 'resumo-saude']),
  feature(
    186,
    'Programas de saúde',
    'fal fa-hand-holding-heart',
    F.ProgramasDeSaude,
    ['/produtos', 'saude-seguradora-programas'],
    { home: [20, 'Avaliação, resumo e Covid-19'] },
  ),
];

/**
 * The card 201 must stay first here too, since `dentalHome` leaves out the first entry. The tiles
 * are 202 to 205 with positions 2 to 5, then 241 with 8 and 242 with 9, although 271 and 272 come
 * earlier in the array. Those two have 17 and 18, so they fall to the payments list, together with
 * 206 and 207, whose routes also match the money pattern. Entries 208, 209 and 210 match nothing
 * there and make up the general list. Changing a route can thus move a service to another block.
 */
export const dental = [
  feature(
    201,
    'Cartão Virtual',
    'fal fa-id-card',
    Odonto.CartaoVirtual,
    ['/produtos', 'odonto-carteiras'],
    { home: [1, 'Seu cartão e o da família'], grande: true },
  ),
  feature(
    202,
    'Rede Credenciada',
    'fal fa-map-marker-alt',
    Odonto.GuiaOdonto,
    ['/guia-odonto', 'home'],
    { home: [2, 'Dentistas perto de você'] },
  ),
  feature(
    203,
    'Reembolso',
    'fal fa-receipt',
    F.ReembolsoOdonto,
    ['/produtos', 'odonto-reembolsos'],
    { home: [3, 'Solicite e acompanhe'] },
  ),
  feature(
    204,
    'Lisel: Saúde Bucal',
    'fal fa-tooth',
    Odonto.AvaliacaoSaudeBucal,
    ['/produtos', 'avaliacao-saude-bucal'],
    { home: [4, 'Descubra como está o seu sorriso'] },
  ),
  feature(
    205,
    'Coberturas do plano',
    'fal fa-list',
    F.CoberturaCarenciaOdonto,
    ['/produtos', 'odonto-cobertura-plano'],
    { home: [5, 'O que o plano cobre, e desde quando'] },
  ),
  feature(206, 'Informe de rendimentos', 'fal fa-file-alt', Odonto.InformeRendimentos, [
    '/produtos',
    'relatorio-informe-valores',
  ]),
  section(207, 'Segunda via de boleto', 'fal fa-barcode', {
    rota: '/produtos/odonto-gestao-financeira',
  }),
  section(
    271,
    'Relatórios',
    'fal fa-chart-bar',
    { rota: '/produtos/relatorios/odonto' },
    { home: [17, 'Informes e extratos'] },
  ),
  feature(
    272,
    'Faturas e pagamentos',
    'fal fa-money-bill',
    Odonto.GestaoFinanceira,
    ['/produtos', 'financeiro'],
    { home: [18, 'De todos os seus contratos'] },
  ),
  feature(208, 'Check-up', 'fal fa-clipboard-check', F.CheckUpOdontoV2, [
    '/produtos',
    'odonto-check-up',
  ]),
  section(209, 'Dados cadastrais', 'fal fa-user-edit', {
    rota: JSON.stringify(['/produtos', 'odonto-dados-cadastrais']),
  }),
  feature(
    241,
    'Autorizações',
    'fal fa-clipboard-check',
    F.AutorizacaoOdonto,
    ['/produtos', 'autorizacao-odonto'],
    { home: [8, 'Acompanhe os seus tratamentos'] },
  ),
  section(
    242,
    'Chamados',
    'fal fa-headset',
    { rota: JSON.stringify(['/produtos', 'odonto-chamados']) },
    { home: [9, 'Fale com o nosso atendimento'] },
  ),
  section(210, 'Dúvidas frequentes', 'fal fa-question-circle', {
    rota: JSON.stringify(['/produtos', 'odonto-faq']),
  }),
];

/**
 * Position 0 is a real place: `section` tests whether the `home` tuple exists, not its number, so
 * 304 is shown and its position comes before the 1 of 302. Entry 301 has no place and is flagged
 * for neither home nor profile. The route of 304 is the same as that of 272 and 480, but each
 * passes a different enum member as its feature number.
 */
export const life = [
  section(301, 'Cartão do seguro', 'fal fa-id-card', {
    idFuncionalidade: Vida.CartaoVirtual,
    rota: '/produtos/selecionar-produto-carteira',
  }),
  feature(
    302,
    'Comunicar afastamento',
    'fal fa-file-medical',
    Vida.ComunicadosKovat,
    ['/produtos', 'vida-kovat', 'sinistros'],
    { home: [1, 'Envie e acompanhe comunicados'] },
  ),
  feature(
    303,
    'Informe de quitação',
    'fal fa-file-alt',
    Vida.InformeQuitacao,
    ['/produtos', 'relatorio-informe-quitacao', 'vida'],
    { home: [2, 'O que você pagou no ano'] },
  ),
  feature(
    304,
    'Pagamentos',
    'fal fa-file-invoice-dollar',
    F.FinanceiroVida,
    ['/produtos', 'financeiro'],
    { home: [0, 'Parcelas e segunda via'] },
  ),
  section(
    305,
    'Recibos de sinistro',
    'fal fa-file-alt',
    { rota: JSON.stringify(['/produtos', 'vida-recebimentos-sinistro']) },
    { home: [3, 'Indenizações já pagas'] },
  ),
];

/**
 * Payments hold position 0 and so rank ahead of 401 by position, despite coming second in the
 * array. Entry 402 replaces the default action type with a file upload and has neither a route nor
 * a place. Its limits are a separate copy of those in section 616 of the cooperative list, so a
 * change to one doesn't reach the other.
 */
export const property = [
  section(
    401,
    'Assistência residencial',
    'fal fa-tools',
    {
      rota: JSON.stringify(['/produtos', 'ramos-elementares-assistencia-residencial']),
    },
    { home: [1, 'Chaveiro, eletricista e encanador'] },
  ),
  feature(
    480,
    'Pagamentos',
    'fal fa-file-invoice-dollar',
    F.GestaoFinanceira,
    ['/produtos', 'financeiro'],
    { home: [0, 'Parcelas e segunda via'] },
  ),
  section(402, 'Enviar documentos', 'fal fa-file-upload', {
    tipo: TipoAcaoSecao.EnvioArquivo,
    configuracaoEnvioArquivos: {
      extensoes: ['pdf', 'jpg', 'jpeg', 'png'],
      tamanhoMaximo: 4,
      quantidadeMaxima: 5,
      descricao: 'Envie fotos e documentos do imóvel para a sua proposta.',
    },
  }),
];

/**
 * Entry 502 opens an external link, so it sets `tipo` itself and carries no route or feature
 * number. `[CPF]` is not a template expression: it stays in the address as literal text when this
 * list is built. Without a `home` or `perfil` value, the entry is flagged for neither screen.
 */
export const pension = [
  feature(
    501,
    'Informe de rendimentos',
    'fal fa-file-alt',
    Previdencia.InformeRendimentos,
    ['/produtos', 'relatorio-informe-rendimento', 'previdencia'],
    { home: [0, 'Para o imposto de renda'] },
  ),
  section(502, 'Fale com um consultor', 'fal fa-comments', {
    tipo: TipoAcaoSecao.Link,
    linkExterno: `${partnerPage('corretora')}?cpf=[CPF]`,
    abriEmWebView: true,
  }),
];
