import type { Rota } from '#core/navigation/rota';

/**
 * The inputs that the pages of a face check pass on to each other: its routes, and the feature that asked for
 * it.
 */
const daBiometria = ['rota', 'rotaErro', 'nomeFuncionalidade', 'linkExterno', 'navegarAoFinalizar'];

/** The app starts at the log-in page: it is part of the first file. */
export const loginRoutes: Rota[] = [
  {
    path: 'login',
    aberta: true,
    soDoApp: true,
    loadComponent: () =>
      import('./login/login-dezeviz/login-dezeviz-page').then((m) => m.LoginDezevizPage),
  },
];

export const authRoutes: Rota[] = [
  {
    path: 'aceitar-termo-consentimento',
    aberta: true,
    tenants: ['singular', 'faculdade'],
    registros: ['termoConsentimento'],
    semRegistros: '/',
    loadComponent: () =>
      import('./consent/aceitar-termo-consentimento/aceitar-termo-consentimento-page').then(
        (m) => m.AceitarTermoConsentimentoPage,
      ),
  },
  {
    path: 'aceitar-termo-lgpd',
    aberta: true,
    tenants: ['singular', 'faculdade'],
    loadComponent: () =>
      import('./consent/aceitar-termo-lgpd/aceitar-termo-lgpd-page').then(
        (m) => m.AceitarTermoLgpdPage,
      ),
  },
  {
    path: 'aceitar-termo-lgpd-cadastro',
    aberta: true,
    loadComponent: () =>
      import('./consent/aceitar-termo-lgpd-cadastro/aceitar-termo-lgpd-cadastro-page').then(
        (m) => m.AceitarTermoLgpdCadastroPage,
      ),
  },
  {
    path: 'aceitar-termo-lgpd-configuracao',
    aberta: true,
    tenants: 'seguradora',
    loadComponent: () =>
      import('./consent/aceitar-termo-lgpd-configuracao/aceitar-termo-lgpd-configuracao-page').then(
        (m) => m.AceitarTermoLgpdConfiguracaoPage,
      ),
  },
  { path: 'biometria-facial-dezeviz', pathMatch: 'prefix', redirectTo: 'biometria-facial-seguros' },
  {
    path: 'biometria-facial-seguros/autenticacao',
    registros: daBiometria,
    loadComponent: () =>
      import('./biometrics/biometria-facial-autenticacao/biometria-facial-autenticacao-page').then(
        (m) => m.BiometriaFacialAutenticacaoPage,
      ),
  },
  {
    path: 'biometria-facial-seguros/cadastro',
    registros: daBiometria,
    loadComponent: () =>
      import('./biometrics/biometria-facial-cadastro/biometria-facial-cadastro-page').then(
        (m) => m.BiometriaFacialCadastroPage,
      ),
  },
  {
    path: 'biometria-facial-seguros/confirmacao',
    registros: [...daBiometria, 'isCadastro', 'sucessoOuFracasso', 'dados'],
    loadComponent: () =>
      import('./biometrics/biometria-facial-confirmacao/biometria-facial-confirmacao-page').then(
        (m) => m.BiometriaFacialConfirmacaoPage,
      ),
  },
  {
    path: 'biometria-facial-seguros/instrucao',
    registros: daBiometria,
    loadComponent: () =>
      import('./biometrics/biometria-facial-instrucao/biometria-facial-instrucao-page').then(
        (m) => m.BiometriaFacialInstrucaoPage,
      ),
  },
  {
    path: 'biometria-facial-seguros/onboarding',
    registros: daBiometria,
    loadComponent: () =>
      import('./biometrics/biometria-facial-onboarding/biometria-facial-onboarding-page').then(
        (m) => m.BiometriaFacialOnboardingPage,
      ),
  },
  {
    path: 'biometria-facial-seguros/termo',
    registros: daBiometria,
    loadComponent: () =>
      import('./biometrics/termo-consetimento-biometria-facial/termo-consetimento-biometria-facial-page').then(
        (m) => m.TermoConsetimentoBiometriaFacialPage,
      ),
  },
  {
    path: 'codigo-confirmacao',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/codigo-confirmacao/codigo-confirmacao-page').then(
        (m) => m.CodigoConfirmacaoPage,
      ),
  },
  {
    path: 'confirmar-cadastro-responsavel',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/confirmar-cadastro-responsavel/confirmar-cadastro-responsavel-page').then(
        (m) => m.ConfirmarCadastroResponsavelPage,
      ),
  },
  {
    path: 'criar-senha',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/criar-senha/criar-senha-page').then((m) => m.CriarSenhaPage),
  },
  {
    path: 'dados-responsavel',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/dados-responsavel/dados-responsavel-page').then(
        (m) => m.DadosResponsavelPage,
      ),
  },
  {
    path: 'dados-validacao',
    aberta: true,
    quando: ({ rn_login }) => rn_login === 'dezeviz',
    loadComponent: () =>
      import('./sign-up/dados-validacao-dezeviz/dados-validacao-dezeviz-page').then(
        (m) => m.DadosValidacaoDezevizPage,
      ),
  },
  {
    path: 'dados-validacao',
    aberta: true,
    quando: ({ rn_login }) => rn_login !== 'dezeviz',
    loadComponent: () =>
      import('./sign-up/dados-validacao/dados-validacao-page').then((m) => m.DadosValidacaoPage),
  },
  {
    path: 'esqueci-senha',
    aberta: true,
    soDoApp: true,
    loadComponent: () =>
      import('./recovery/esqueci-senha/esqueci-senha-page').then((m) => m.EsqueciSenhaPage),
  },
  {
    path: 'insere-codigo',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/insere-codigo/insere-codigo-page').then((m) => m.InsereCodigoPage),
  },
  {
    path: 'insere-nova-senha-dezeviz/:codigo',
    aberta: true,
    loadComponent: () =>
      import('./recovery/insere-nova-senha-dezeviz/insere-nova-senha-dezeviz-page').then(
        (m) => m.InsereNovaSenhaDezevizPage,
      ),
  },
  {
    path: 'insere-senha',
    aberta: true,
    loadComponent: () =>
      import('./sign-up/insere-senha/insere-senha-page').then((m) => m.InsereSenhaPage),
  },
  {
    path: 'insere-senha-pronto',
    desfecho: true,
    aberta: true,
    registros: ['cpf', 'senha', 'senhaTemporaria'],
    loadComponent: () =>
      import('./sign-up/insere-senha-pronto/insere-senha-pronto-page').then(
        (m) => m.InsereSenhaProntoPage,
      ),
  },
  {
    path: 'insere-senhatemp-dezeviz/:tipoContato',
    aberta: true,
    registros: ['primeiroAcessoEmail', 'value', 'valueNewEmailPhone'],
    loadComponent: () =>
      import('./recovery/insere-senhatemp-dezeviz/insere-senhatemp-dezeviz-page').then(
        (m) => m.InsereSenhatempDezevizPage,
      ),
  },
  {
    path: 'insere-senhatemp-pronto',
    desfecho: true,
    aberta: true,
    loadComponent: () =>
      import('./recovery/insere-senhatemp-pronto/insere-senhatemp-pronto-page').then(
        (m) => m.InsereSenhatempProntoPage,
      ),
  },
  {
    path: 'insere-senhatemp-seguros',
    pathMatch: 'prefix',
    redirectTo: 'insere-senhatemp-dezeviz',
    aberta: true,
  },
  {
    path: 'insere-senhatemp/:tipoContato',
    aberta: true,
    registros: ['enviado', 'titulo'],
    loadComponent: () =>
      import('./recovery/insere-senhatemp/insere-senhatemp-page').then(
        (m) => m.InsereSenhatempPage,
      ),
  },
  {
    path: 'politica-privacidade',
    aberta: true,
    loadComponent: () =>
      import('./consent/politica-privacidade/politica-privacidade-page').then(
        (m) => m.PoliticaPrivacidadePage,
      ),
  },
  {
    path: 'primeiro-acesso',
    aberta: true,
    soDoApp: true,
    quando: ({ rn_login }) => rn_login === 'dezeviz',
    loadComponent: () =>
      import('./sign-up/primeiro-acesso-dezeviz/primeiro-acesso-dezeviz-page').then(
        (m) => m.PrimeiroAcessoDezevizPage,
      ),
  },
  {
    path: 'primeiro-acesso',
    aberta: true,
    soDoApp: true,
    quando: ({ rn_login }) => rn_login !== 'dezeviz',
    guards: [() => import('#core/start/onboarding-guard').then((m) => m.OnboardingGuard)],
    loadComponent: () =>
      import('./sign-up/primeiro-acesso/primeiro-acesso-page').then((m) => m.PrimeiroAcessoPage),
  },
  {
    path: 'recuperar-senha-home',
    aberta: true,
    soDoApp: true,
    quando: ({ rn_login }) => rn_login === 'dezeviz',
    loadComponent: () =>
      import('./recovery/recuperar-senha-home-dezeviz/recuperar-senha-home-dezeviz-page').then(
        (m) => m.RecuperarSenhaHomeDezevizPage,
      ),
  },
  {
    path: 'recuperar-senha-home',
    aberta: true,
    soDoApp: true,
    quando: ({ rn_login }) => rn_login !== 'dezeviz',
    loadComponent: () =>
      import('./recovery/recuperar-senha-home/recuperar-senha-home-page').then(
        (m) => m.RecuperarSenhaHomePage,
      ),
  },
  {
    path: 'recuperar-senha-instrucao-questionario-seguros',
    aberta: true,
    loadComponent: () =>
      import('./recovery/instrucao-questionario/instrucao-questionario-page').then(
        (m) => m.InstrucaoQuestionarioPage,
      ),
  },
  {
    path: 'recuperar-senha-questionario-dezeviz/alterar-senha',
    aberta: true,
    registros: ['codigo'],
    loadComponent: () =>
      import('./recovery/alterar-senha-questionario/alterar-senha-questionario-page').then(
        (m) => m.AlterarSenhaQuestionarioPage,
      ),
  },
  {
    path: 'recuperar-senha-questionario-dezeviz/erro',
    aberta: true,
    loadComponent: () =>
      import('./recovery/erro-questionario/erro-questionario-page').then(
        (m) => m.ErroQuestionarioPage,
      ),
  },
  {
    path: 'recuperar-senha-questionario-seguros',
    aberta: true,
    loadComponent: () =>
      import('./recovery/questionario-recupera-senha/questionario-recupera-senha-page').then(
        (m) => m.QuestionarioRecuperaSenhaPage,
      ),
  },
  {
    path: 'recuperar-senha-selecionar-contato',
    aberta: true,
    registros: ['subtitulo', 'titulo'],
    loadComponent: () =>
      import('./recovery/recuperar-senha-selecionar-contato/recuperar-senha-selecionar-contato-page').then(
        (m) => m.RecuperarSenhaSelecionarContatoPage,
      ),
  },
  {
    path: 'tentar-outra-forma',
    aberta: true,
    registros: ['valueCPF'],
    loadComponent: () =>
      import('./recovery/tentar-outra-forma-dezeviz/tentar-outra-forma-dezeviz-page').then(
        (m) => m.TentarOutraFormaDezevizPage,
      ),
  },
  {
    path: 'tentar-outra-forma-selecao',
    aberta: true,
    loadComponent: () =>
      import('./recovery/tentar-outra-forma-selecao/tentar-outra-forma-selecao-page').then(
        (m) => m.TentarOutraFormaSelecaoPage,
      ),
  },
  {
    path: 'trocar-senha',
    aberta: true,
    soDoApp: true,
    loadComponent: () =>
      import('./login/trocar-senha/trocar-senha-page').then((m) => m.TrocarSenhaPage),
  },
];
