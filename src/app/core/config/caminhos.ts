/*
 * Everything about the real back end that isn't confirmed yet, beginning with what most pages need. To connect
 * the app, go through this file from top to bottom, and correct each line here or in the file that it names.
 * Nothing else has to be searched for. Only the numbers of the apps are set elsewhere, in tenants/example.env,
 * because packaging demands them. What members see when an answer lacks a field is described in
 * docs/first-day-back-end.md.
 *
 * A path is the part after `apiUrl`. Beside it stand its methods and what is sent. Data that identify a person
 * or open an account are sent in the body, because URLs end up in logs. The stand-in back end reads the paths
 * and areas here too. But it writes other codes, and names of fields, itself: change them there as well.
 */

export const caminhos = {
  // Most pages need these two: they say which products the member has
  produtosDadosCadastrais: 'Configuracao/dados-cadastrais/produtos', // POST { areas, dataNascimento, todos }
  ramosUsuario: 'GestaoFinanceira/ramos', // GET: the insurance branches that the member holds

  // Before a session. Credential kinds (`tipoCredencial`): 1 CPF, 2 CRM, 3 registration number.
  configuracaoAutenticacao: 'Configuracao/autenticacao-app', // GET
  configuracaoSso: 'Configuracao/autenticacao-sso', // GET
  primeiroAcesso: 'Login/primeiro-acesso', // POST { cpf }
  buscarUsuario: 'Login/buscar-usuario', // POST { cpf, crm, matricula, tipoCredencial }
  senhaTemporaria: 'Login/senha-temporaria', // POST { cpf, email, telefone, enviarPorEmail, enviarPorSms }
  validarSenhaTemporaria: 'Login/senha-temporaria/validar', // POST { cpf, senhaTemporaria, tipoContato? }
  loginBiometria: 'Login/biometria', // POST { cpf, token }

  // The guardian of a minor who signs up
  responsavelLegal: 'Login/responsavel-legal', // POST CadastroResponsavel: sends the code
  buscarResponsavelLegal: 'Login/responsavel-legal/buscar', // POST { cpfResponsavel }
  validarCodigoResponsavel: 'Login/responsavel-legal/validar-codigo', // POST ConfirmacaoResponsavel

  // Forgotten password, cooperatives
  recuperarSenha: 'Login/recuperar-senha', // POST { cpf, canal: 'email' | 'sms' }
  contatosRecuperarSenha: 'Login/recuperar-senha/contatos', // POST { cpf }

  // Forgotten password, insurer
  recuperarSenhaDezeviz: 'Login/dezeviz/recuperar-senha', // POST { cpf, canal }
  validarCodigoRecuperarSenhaDezeviz: 'Login/dezeviz/recuperar-senha/validar-codigo', // POST { cpf, canal, codigo }
  confirmarRecuperarSenhaDezeviz: 'Login/dezeviz/recuperar-senha/confirmar', // POST { cpf, codigo, senha }
  contatosCadastrados: 'Login/dezeviz/contatos', // POST { cpf }
  validarContatoCadastrado: 'Login/dezeviz/contatos/validar', // POST { cpf, contato, tipo: 'email' | 'phone' }
  questionarioRecuperarSenha: 'Login/dezeviz/questionario', // POST { cpf }
  respostasRecuperarSenha: 'Login/dezeviz/questionario/respostas', // POST { cpf, respostas }
  senhaRecuperarSenha: 'Login/dezeviz/questionario/senha', // PUT { cpf, codigo, senha }

  // The member's account
  alterarSenha: 'Login/alterar-senha', // PUT TrocaSenha
  excluirConta: 'Login/excluir-conta', // POST {}
  acessoMenor: 'Configuracao/bloquear-acesso-menor', // GET: true, or { bloquearAcesso: true }: blocked by the guardian
  acessoBemEstar: 'Login/acesso-bem-estar', // GET: has the member been there? POST {}: they are entering now
  corretora: 'Login/corretora/produto', // GET + '/' + product [+ '?origem=']
  renovacaoCorretora: 'Login/corretora/renovacao', // GET: the product to renew; + '/' + product: its URL
  consultoriaPrevidencia: 'Login/consultoria-previdencia', // GET

  // What the back end decides about the app
  controleVersao: 'Configuracao/controle-versao', // GET ?idTenant= &codigo= &versaoAtual=
  timestamp: 'Configuracao/timestamp', // GET: the server's time in seconds
  tempoSessao: 'Configuracao/tempo-sessao', // GET ?idTenant=: seconds
  tempoCacheCartao: 'Configuracao/tempo-cache-cartao', // GET ?idTenant=: minutes
  configuracaoAgendamento: 'Configuracao/agendamento', // GET
  abas: 'Configuracao/abas', // GET: product lines with a tab of their own
  abasMultiplasSecoes: 'Configuracao/abas/multiplas-secoes', // GET: lines whose tab has several sections
  segmentoBoasVindas: 'Configuracao/segmentos/boas-vindas', // GET
  segmentosProdutos: 'Configuracao/segmentos/produtos', // GET
  notificacaoBemEstar: 'Configuracao/notificacao-bem-estar', // GET: reminders of the wellness area

  // The member's own settings and registration
  configuracaoUsuario: 'Configuracao/usuario', // GET; PUT ConfiguracaoUsuario; POST { idUsuario }: a new one
  avatares: 'Configuracao/avatares', // GET ?cpfs=, joined by '-'
  dadosCadastrais: 'Configuracao/dados-cadastrais', // POST { saude, odonto, vida, residencial }
  enderecoCobranca: 'Configuracao/endereco-cobranca', // GET; PUT the street address
  contatosEmail: 'Configuracao/contatos/email', // GET; PUT the contact
  contatosTelefone: 'Configuracao/contatos/telefone', // GET; PUT the contact

  // Product lines, content and files
  previaProducao: 'Profissional/previa-producao', // POST { dtIni, dtFim, tipoAtendimento }
  servicosPrestados: 'Profissional/servicos-prestados', // GET, with "/" and the kind of service
  cartaoCooperado: 'Cooperado/cartao', // GET: what a cooperated doctor's own card says
  sublinks: 'Cms/sublinks', // POST { url }
  arquivos: 'Comum/arquivos', // POST { nome, base64 }: the file's reference, a text
} as const;

/**
 * Invoices, statements and co-payment. To be asked: do `pagamentos` and `faturas` select bills by their due
 * date or by their date of issue? The app asks for the bills of a card up to today.
 */
export const caminhosFinanceiro = {
  // Most pages about money need these three
  pagamentos: 'GestaoFinanceira/pagamentos', // POST { ramo, dataInicial, dataFinal, numero, … }
  faturasSingular: 'GestaoFinanceira/faturas', // GET ?situacao= &pagina=
  filtroRelatorio: 'GestaoFinanceira/relatorios/filtro', // GET ?ramo= [&todos=true]: also contracts that have ended

  inadimplencia: 'GestaoFinanceira/inadimplencia', // POST { cpf, linha }
  pagamentosContrato: 'GestaoFinanceira/pagamentos/contrato', // POST { produto, contrato, cpfTitular }
  segundaVia: 'GestaoFinanceira/segunda-via', // GET + '/' + line + '/' + invoice: { boleto, pdf }
  segundaViaPdf: 'GestaoFinanceira/segunda-via/pdf', // GET + '/' + line + '/' + invoice: the PDF's URL
  segundaViaBoleto: 'GestaoFinanceira/segunda-via/boleto', // POST { produto, parcela, contrato }
  linhaDigitavel: 'GestaoFinanceira/linha-digitavel', // GET + '/' + line + '/' + invoice
  boletoOdonto: 'GestaoFinanceira/odonto/boleto', // POST
  configuracaoPme: 'GestaoFinanceira/configuracao-pme', // GET
  faturaDigital: 'GestaoFinanceira/fatura-digital', // GET; POST and PUT { email, telefone }; DELETE
  faturaDigitalStatus: 'GestaoFinanceira/fatura-digital/status', // GET
  faturaDigitalConfiguracao: 'GestaoFinanceira/fatura-digital/configuracao', // GET
  isencaoCoparticipacao: 'GestaoFinanceira/isencao-coparticipacao', // GET ?numeroCarteira= &ano=; POST
} as const;

/** The wellness token has the claims `id`, `token` and this one. */
export const camposTokenBemEstar = {
  endereco: 'self', // the member's URL in the wellness engine
} as const;

/**
 * For each relation, the path of its records under the member's URL. Requests send the whole URL as `recurso`.
 */
export const recursosDoMembro = {
  self: '',
  '#moves': 'moves',
  '#comments': 'comments',
  '#media': 'media',
  '#tags': 'tags',
  '#healthscores': 'healthscores',
  '#summaries': 'summaries',
  '#bodies': 'bodies',
  '#bmis': 'bmis',
  '#weights': 'weights',
  '#heartrates': 'heartrates',
  '#bloodpressures': 'bloodpressures',
  '#bloodworks': 'bloodworks',
  '#anamneses': 'anamneses',
  '#feelings': 'feelings',
  '#connections': 'connections',
  messages: 'messages',
  achievements: 'achievements',
} as const;

/**
 * The wellness area. Records that its services read and write with `getRecurso` and `postRecurso` have paths of
 * their own, in those services.
 */
export const caminhosBemEstar = {
  token: 'zad-iziro/token', // POST {}: the member's token and links
  recursos: 'zad-iziro/recursos', // DELETE ?recurso=: the record with this "self" link
  comentarios: 'zad-iziro/comentarios', // POST the comment
  midias: 'zad-iziro/midias', // POST the photo
  modalidades: 'zad-iziro/catalogo/modalidades', // GET
  assets: 'zad-iziro/catalogo/assets', // GET + '/' + key
  sonos: 'zad-iziro/habitos-vida/sono', // GET ?dataInicio= &dataFim=; POST and PUT the record
  passos: 'zad-iziro/habitos-vida/passos', // POST { amostras }
  feed: 'zad-iziro/social/feed', // GET [?pagina=]
  amigos: 'zad-iziro/social/amigos', // GET
  pessoas: 'zad-iziro/social/pessoas', // GET ?termo= [&pagina=]
  convites: 'zad-iziro/social/convites', // POST the invitation
  solicitacoes: 'zad-iziro/social/solicitacoes', // GET; POST { idUsuario }; PUT { idRelacao, aceita }
  pontuacaoAmigo: 'zad-iziro/social/pontuacoes', // GET + '/' + person [?de= &ate=]
} as const;

/** The codes that are sent as answers about the family's medical history. */
export const respostasHistoricoFamiliar = { nao: '0', sim: '1', osDois: '2' } as const;

/** Reimbursement of the cooperatives. */
export const caminhosReembolso = {
  reembolsos: 'Produto/vestra/saude/reembolsos', // GET + '/' + number; POST a new one
  listarReembolsos: 'Produto/vestra/saude/reembolsos/listar', // POST the filter: one page
  cancelarReembolso: 'Produto/vestra/saude/reembolsos/cancelar', // POST
  situacoesReembolso: 'Produto/vestra/saude/reembolsos/situacoes', // GET
  previas: 'Produto/vestra/saude/reembolsos/previas', // GET + '/' + number; POST a new one
  listarPrevias: 'Produto/vestra/saude/reembolsos/previas/listar', // POST the filter: one page
  calcularPrevia: 'Produto/vestra/saude/reembolsos/previas/calcular', // POST
  situacoesPrevia: 'Produto/vestra/saude/reembolsos/previas/situacoes', // GET
  tiposPrevia: 'Produto/vestra/saude/reembolsos/previas/tipos-procedimento', // GET
  tipoPreviaConsulta: 'Produto/vestra/saude/reembolsos/previas/tipo-consulta', // GET
  tiposProcedimento: 'Produto/vestra/saude/reembolsos/tipos-procedimento', // GET
  validarProcedimento: 'Produto/vestra/saude/reembolsos/validar-procedimento', // POST { data, valor }
  especialidades: 'Produto/vestra/saude/reembolsos/especialidades', // GET + '/' + procedure
  membrosEquipe: 'Produto/vestra/saude/reembolsos/membros-equipe', // GET
  prestador: 'Produto/vestra/saude/reembolsos/prestador', // GET + '/' + CPF or CNPJ
  conselhos: 'Produto/vestra/saude/reembolsos/conselhos', // GET ?codigoTipoProcedimento= [&codigoCboEspecialidade=]
  endereco: 'Produto/vestra/saude/reembolsos/endereco', // GET + '/' + postcode
  bancos: 'Produto/vestra/saude/reembolsos/bancos', // GET
  tiposPagamento: 'Produto/vestra/saude/reembolsos/tipos-pagamento', // GET
  mensagens: 'Produto/vestra/saude/reembolsos/mensagens', // GET ?chave= &numero=
  ouvidoria: 'Produto/vestra/saude/reembolsos/ouvidoria', // GET { telefone, link }
  carteirinha: 'Produto/vestra/saude/reembolsos/carteirinha', // POST { cpf }
  agrupadorBiometria: 'Produto/vestra/saude/reembolsos/agrupador-biometria', // GET ?carteirinha=
  possuiReembolso: 'Produto/vestra/saude/reembolsos/possui', // POST { cpf, numeroCarteira }
  tabelaProcedimentos: 'Produto/vestra/saude/reembolsos/tabela/procedimentos', // GET ?termo=
  tabelaAtendimentos: 'Produto/vestra/saude/reembolsos/tabela/tipos-atendimento', // GET
  tabelaCalculo: 'Produto/vestra/saude/reembolsos/tabela/calcular', // POST
} as const;

/**
 * Reimbursement in all product lines. To be asked: does each way of payment with `exigeDadosBancarios` come
 * with its `tipoContaBancaria`? Without it no refund can be paid into a bank account.
 */
export const codigosReembolso = {
  inscricaoFiscal: { cpf: 'F', cnpj: 'J' }, // `indInscricaoFiscal` of a favourite provider
} as const;

/**
 * The favourites of the cooperatives' provider guide. Each record of both lists must have its `idFavorito`,
 * because the app removes a favourite by this id. The answer to a POST may have it too.
 */
export const caminhosGuiaMedico = {
  favoritos: 'GuiaMedico/favoritos', // GET; POST { codigoCredenciado, codigoEndereco }; DELETE + '/' + id
  favoritosOnline: 'GuiaMedico/favoritos-online', // the same, each with ?carteira=; GET answers { value }
} as const;

/** Support tickets of the dental line. */
export const caminhosChamados = {
  // GET ?pagina= [&status= &busca=], or + '/' + id; POST NovoChamado, or + '/' + id + '/mensagens' { texto }
  chamados: 'Produto/dezeviz/odonto/chamados',
} as const;

/** Questionnaires and tips of the health programme, and prescriptions. */
export const caminhosSaude = {
  cadastroPaciente: 'produto/formulario-dinamico', // POST { nrCarteira, … }
  formulario: 'produto/formulario-dinamico/obter', // GET + '/' + id
  formulariosPendentes: 'produto/formulario-dinamico/pendentes', // GET + '/' + card
  orientacoes: 'produto/formulario-dinamico/orientacoes', // GET + '/' + card
  respostasFormulario: 'produto/formulario-dinamico/submeter', // POST RespostasDoFormulario
  prescricoes: 'Produto/prescricao-eletronica', // GET ?carteira=
} as const;

/** The insurer's older guide, after `apiUrlGuiaMedicoDezeviz`. */
export const caminhosGuiaAntigo = {
  planos: 'planos', // GET
  avaliacoes: 'avaliacoes', // POST { clienteId, profissionalId, nota }; PUT + '/' + id { comentarios, nota }
} as const;

/**
 * The areas of the app that are no insurance branch: `cms/secoes?area=`. None may be 1 to 5, the numbers of the
 * branches.
 */
export const areasSemRamo = {
  PLANO_SAUDE: 98,
  PROFISSIONAL: 99,
  TODOS: 8,
  KOVAT: 9,
  SERVICOS_FACULDADE_VESTRA: 10,
} as const;

/** Codes of the college's courses: the time of day, the kinds that take no requests, and the prices shown. */
export const codigosFaculdade = {
  turno: { Diurno: 1, Noturno: 2, DiaENoite: 3 },
  modalidade: { CursosOnline: 4, ProcessoSeletivo: 5 },
  exibicaoPreco: { PrecoGeral: 1, PrecoVestraEGeral: 2 }, // 0 shows none
} as const;

/** Codes of the ombudsman's form. The state (`estado`) is sent by its name. */
export const codigosOuvidoria = {
  tipoFormulario: { manifestacao: 'manifestacao', reanalise: 'reanalise' },
  tipoManifestacao: {
    Elogio: 'elogio',
    Reclamação: 'reclamacao',
    Sugestão: 'sugestao',
    Informação: 'informacao',
    Reanálise: 'reanalise',
  },
} as const;

/** The insurer's pension line. */
export const camposPrevidencia = {
  movimentosDoExtrato: 'movimentos', // the list in a statement
} as const;

/** The insurer's simulator of co-payment. */
export const camposSimulador = {
  // The segments after "coparticipacao/valores/", in this order
  valores: ['carteira', 'plano', 'exames', 'prestadores'],
} as const;

/** Consultations of the cooperatives. */
export const camposTeleconsulta = {
  textoDoTermo: ['texto', 'descricao', 'termo'], // one of them holds the HTML of the consent term
} as const;

/**
 * Patterns for the names of reimbursement states. With the insurer, only the name tells who has to act. With
 * cooperatives whose states come without `cancelar`, only the name tells whether a request can still be
 * cancelled.
 */
export const nomesDasSituacoes = {
  pendente: /pend[eê]n/i,
  emAnalise: /^em (an[aá]lise|processamento)/i,
  emCurso: /an[aá]lise|processa/i,
  encerrada: /pag[ao]|provad|negad|deferid|recusad|cancelad|conclu[ií]d|finalizad/i,
} as const;

/*
 * Records whose fields are guesses, because no real answer has been seen yet. Correct each type in the file
 * named here, under src/app/. The compiler then leads you to all code that reads it.
 *
 * - `ImagemDoCartao`, lines/health/saude-seguradora.ts: the insurer's health card, the page that members open
 *   most. Its picture is in `imagem`, `frente` or `front` (`verso` or `back`), its QR code in `conteudo`. The
 *   person's record from the family list is posted to "carteiras/imagem/frente" and "verso"
 * - `ItemDeTexto`, core/text/texto-do-item.ts: the instructions before the face is registered, and what a
 *   permission allows
 * - `CanalAtendimento`, core/models/canal-atendimento.ts: `produtos`, the areas whose members can use a
 *   channel, by the numbers of `AreaInternaApp`
 * - `StatusAgendamento`, scheduling/agendamento.ts: `nome`, `icon`, `textColor`, `backgroundColor`
 * - `DocumentoEnviado`, reimbursement/shared/reembolso.ts: the elements of `notasFiscais` and `documentos`
 * - `Cid`, reimbursement/shared/reembolso.ts: its name is in `descricao` or `nome`
 * - `TipoPagamento`, reimbursement/shared/reembolso.ts: with cooperatives its name is in `nome` or `descricao`
 * - `SolicitacaoAceita`, reimbursement/shared/reembolso.ts: a cooperative's new refund has its protocol in
 *   `protocolo.ans`, like a preview
 * - `postValidacaoAnexo`, reimbursement/cooperative/reembolso-service.ts: the errors in the documents are
 *   texts, or records with `mensagem`
 * - `getReembolsos`, `getPrevias`, lines/dental/odonto-service.ts: "listar/" is followed by the card's number
 * - `getCodigoTipoAtendimentoTabelaReembolso`, reimbursement/cooperative/reembolso-service.ts: a kind of care
 *   has its code in `codigo`
 * - `getConfiguracaoSaudeReembolso`, reimbursement/insurer/saude-seguradora-reembolso-service.ts:
 *   `linkPsicologiaOnline`, `linkInstrucaoDocumentos`
 * - `ParcelaFatura`, lines/payments/faturas.ts: sent back whole, as `parcela`, to get a copy of the bill
 * - `obterExamesCoparticipacao`, finance/simulator/simulador-coparticipacao-service.ts: an exam has its code in
 *   `code` or `codigo`
 * - `MesDeIsencoes`, `ServicoCoparticipacao`, finance/copayment/coparticipacao.ts
 * - `PedidoDeSimulacao`, lines/pension/resgate.ts: the body of "consultar-parametros"
 * - `Extrato`, `Cobertura`, `DetalheProposta`, lines/pension/previdencia.ts: `saldoInicial`, `saldoFinal`,
 *   `valorContribuicao`, `valorBeneficio`, `processoSusep`
 * - `coberturas`, lines/life/vida.ts: `capitalSegurado`
 * - `valorFranquia`, `descricaoFranquia`, lines/property/apolice.ts
 * - `AnexoSinistroKovat`, claims/sinistro.ts: the files of a claim
 * - `itensDaResposta`, health/programme/forms/campos-dinamicos.ts: a dropdown answers with its field's name as
 *   `codigoOpcao`, and the choice as `texto`
 * - `AvisoDisponibilidadeCursoSolicitacao`, college/solicitacoes.ts: what is sent about a person who is
 *   interested in a course
 * - `MensagemChamado`, support/tickets/chamado.ts: `autor`
 * - `listarGanhadores`, professional/sorteios/sorteios-service.ts: `nome`, `premio`
 * - `Aniversariante`, professional/aniversariantes/aniversariante-service.ts: `nome`, `especialidade`; January
 *   is month 1
 * - `FiltroDeCobertura`, lines/dental/procedimento-odonto.ts: "S" with cover, "N" without
 * - `ProcedimentoAutorizacao`, authorisations/autorizacao-singular.ts: `quantidadeAprovada`,
 *   `quantidadeExecutada`
 * - `getPdfHistoricoUtilizacao`, finance/utilisation/relatorio-historico-utilizacao-service.ts: a guide's PDF
 *   is asked for by `numeroGuia`
 * - `ProfissionalSolicitante`, health/transcription/transcricao.ts: `nome`
 * - `getClinicas`, scheduling/agendamento-service.ts: the card comes before the specialty
 * - `GlossarioItem`, shell/pages/glossario/glossarios-service.ts: `descricao` or `texto`
 * - `Contato`, shell/pages/institucional/contatos-do-grupo.ts: `titulo`, `valor`
 * - `OnboardingDinamicoSlide`, lines/dental/odonto-service.ts: `imgUrl`, `descricao`
 * - `Concedente`, lines/family/permissoes.ts: `document`
 *
 * Questions to ask of the back end:
 *
 * - Does it answer with a 404 when there is nothing? The app takes that for a failure. If so, add an operator
 *   to `pedir` in core/http/api-service.ts that turns a 404 of a read into an answer without data, and keeps
 *   the error window away (`FalhasAContar.dispensar`).
 * - Does it take CNPJs with letters, which exist since July 2026, in the requests of all lines?
 * - Do a provider's plans and the guides of a month's co-payment come in pages? Both are read as if they did.
 * - Where do guardians give a child's consent for the health summary? The app has no page for it.
 * - Does it need both the URL (`url`) and the content (`base64`) of a document? Most forms upload each document
 *   first, and then send only its URL. Three send both, so that each document travels twice: the request for an
 *   authorisation in a cooperative (`exames`, solicitar-autorizacao-singular-page.ts), the request for an
 *   exemption from co-payment (`anexos`, solicitar-isencao-coparticipacao-page.ts) and the ombudsman's form
 *   (`anexos`, formulario-ouvidoria-page.ts). Leave out there what it doesn't read.
 * - Does `exibirDetalhesReembolsoMaioresDezoito`, a key of the cooperatives' section for reimbursements, let
 *   the rest of the family see an adult's refund, as its name says, or only the adult? Until that is known,
 *   only the adult can see it. If the family may, `podeDetalhar` must read the key:
 *   reimbursement/cooperative/historico/historico-reembolsos-page.ts.
 * - For the member's own data, a doctor's "Profissional/" and "Push/register/": does it take the member from
 *   the token, and not from `cpfSelecionado`? In a cooperative's app that header names the selected person, who
 *   may be a child.
 */
