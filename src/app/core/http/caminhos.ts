/**
 * The back-end paths, after `apiUrl`, that the app and the stand-in back end agree on here and
 * nowhere else. Beside each stand the methods, with what is sent. What identifies a person or opens
 * an account travels in the body: addresses end up in logs.
 */
export const caminhos = {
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
  acessoMenor: 'Configuracao/bloquear-acesso-menor', // GET: did the guardian block the member?
  acessoBemEstar: 'Login/acesso-bem-estar', // GET: entered before? POST {}: enters now
  corretora: 'Login/corretora/produto', // GET + '/' + product [+ '?origem=']
  renovacaoCorretora: 'Login/corretora/renovacao', // GET: what is pending; + '/' + product: its address
  consultoriaPrevidencia: 'Login/consultoria-previdencia', // GET

  // What the back end decides about the app
  controleVersao: 'Configuracao/controle-versao', // GET ?idTenant= &codigo= &versaoAtual=
  timestamp: 'Configuracao/timestamp', // GET: the server's time in seconds
  tempoSessao: 'Configuracao/tempo-sessao', // GET ?idTenant=: seconds
  tempoCacheCartao: 'Configuracao/tempo-cache-cartao', // GET ?idTenant=: minutes
  configuracaoAgendamento: 'Configuracao/agendamento', // GET
  abas: 'Configuracao/abas', // GET: product lines with a tab of their own
  abasMultiplasSecoes: 'Configuracao/abas/multiplas-secoes', // GET: those whose tab has several sections
  segmentoBoasVindas: 'Configuracao/segmentos/boas-vindas', // GET
  segmentosProdutos: 'Configuracao/segmentos/produtos', // GET
  notificacaoBemEstar: 'Configuracao/notificacao-bem-estar', // GET: reminders of the wellness area

  // The member's own settings and registration
  configuracaoUsuario: 'Configuracao/usuario', // GET; PUT ConfiguracaoUsuario; POST { idUsuario }: a new one
  avatares: 'Configuracao/avatares', // GET ?cpfs=, joined by '-'
  produtosDadosCadastrais: 'Configuracao/dados-cadastrais/produtos', // POST { areas, dataNascimento, todos }
  dadosCadastrais: 'Configuracao/dados-cadastrais', // POST { saude, odonto, vida, residencial }
  enderecoCobranca: 'Configuracao/endereco-cobranca', // GET; PUT the address
  contatosEmail: 'Configuracao/contatos/email', // GET; PUT the contact
  contatosTelefone: 'Configuracao/contatos/telefone', // GET; PUT the contact

  // Product lines, content and files
  ramosUsuario: 'GestaoFinanceira/ramos', // GET: the insurance branches that the member holds
  sublinks: 'Cms/sublinks', // GET ?url=
  arquivos: 'Comum/arquivos', // POST { nome, base64 }: answers { nome, url, tamanho }
} as const;
