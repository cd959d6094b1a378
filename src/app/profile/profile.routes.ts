/*
 * Route table for the member's registration data, addresses, protocols, contracts and permissions.
 * Pages are loaded through dynamic imports, so their code is fetched when a route needs it.
 * Loaders that serve several routes are constants at the top, the rest are written in place.
 * Entries can also carry tenants, guards and, under `registros`, the names of entries in the
 * navigation state; those names have to match what the callers send.
 */
import type { Rota } from '#core/navigation/rota';

/**
 * Shared by the dental, pension, life and `ramos-elementares` success routes. The health line has
 * a page of its own.
 */
const sucesso = () =>
  import('./other-lines/sucesso/sucesso-atualizacao-dados-cadastrais-page').then(
    (m) => m.SucessoAtualizacaoDadosCadastraisPage,
  );
/**
 * Serves two paths, `orbel/enderecos` and `orbel/enderecos-selecao-produto`, so a change to the
 * page affects both.
 */
const enderecos = () => import('./addresses/enderecos/enderecos-page').then((m) => m.EnderecosPage);
/**
 * Serves one path with `:numeroCarteira` and one without it, so the page can't count on that
 * parameter.
 */
const protocolos = () =>
  import('./protocols/protocolos/protocolos-page').then((m) => m.ProtocolosPage);
/**
 * Follows the two protocol paths, each with `/detalhe` added. Here too only one of them has the
 * card number.
 */
const detalheProtocolo = () =>
  import('./protocols/detalhe-protocolo/detalhe-protocolo-page').then(
    (m) => m.DetalheProtocoloPage,
  );

/**
 * A function that imports the guard, so its code isn't part of this table's own bundle. Two routes
 * list it under `guards`: the dental data view and the health update.
 */
const comRosto = () => import('./shared/com-rosto-guard').then((m) => m.ComRostoGuard);

export const profileRoutes: Rota[] = [
  {
    path: 'orbel/dados-cadastrais',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./contacts/dados-de-contato/dados-de-contato-page').then((m) => m.DadosDeContatoPage),
  },
  {
    path: 'orbel/dados-cadastrais/manter-dados-contato/:tipoAlteracao',
    tenants: 'seguradora',
    registros: ['data'],
    semRegistros: '/orbel/dados-cadastrais',
    // `semRegistros` repeats the path of the entry above, so the two must be renamed together.
    loadComponent: () =>
      import('./contacts/manter-dados-contato/manter-dados-contato-page').then(
        (m) => m.ManterDadosContatoPage,
      ),
  },
  {
    path: 'orbel/dados-cadastrais-endereco',
    loadComponent: () =>
      import('./addresses/dados-cadastrais-endereco/dados-cadastrais-endereco-page').then(
        (m) => m.DadosCadastraisEnderecoPage,
      ),
  },
  {
    path: 'orbel/dados-cadastrais-protocolo',
    desfecho: true,
    // Has `desfecho: true`, as do all the routes below that end in `/sucesso`.
    loadComponent: () =>
      import('./protocols/dados-cadastrais-protocolo/dados-cadastrais-protocolo-page').then(
        (m) => m.DadosCadastraisProtocoloPage,
      ),
  },
  {
    path: 'orbel/dados-pessoais',
    tenants: 'seguradora',
    registros: ['usuario'],
    // Names `usuario` under `registros` but, unlike the contact form above, gives no
    // `semRegistros`.
    loadComponent: () =>
      import('./dados-pessoais/dados-pessoais-page').then((m) => m.DadosPessoaisPage),
  },
  {
    path: 'orbel/endereco-form',
    registros: ['endereco'],
    // The address to edit is named under `registros` and isn't part of the path, so the URL alone
    // doesn't say which one it is.
    loadComponent: () =>
      import('./addresses/endereco-form/endereco-form-page').then((m) => m.EnderecoFormPage),
  },
  { path: 'orbel/enderecos', loadComponent: enderecos },
  {
    path: 'orbel/enderecos-confirmacao',
    loadComponent: () =>
      import('./addresses/enderecos-confirmacao/enderecos-confirmacao-page').then(
        (m) => m.EnderecosConfirmacaoPage,
      ),
  },
  { path: 'orbel/enderecos-selecao-produto', loadComponent: enderecos },
  { path: 'orbel/protocolos/:numeroCarteira', tenants: 'singular', loadComponent: protocolos },
  {
    path: 'orbel/protocolos/:numeroCarteira/detalhe',
    tenants: 'singular',
    loadComponent: detalheProtocolo,
  },
  { path: 'orbel/protocolos-selecao-produto', tenants: 'singular', loadComponent: protocolos },
  {
    path: 'orbel/protocolos-selecao-produto/detalhe',
    tenants: 'singular',
    loadComponent: detalheProtocolo,
  },
  {
    path: 'produtos/carencia-contrato',
    tenants: 'singular',
    loadComponent: () =>
      import('./contract/carencia-contrato/carencia-contrato-page').then(
        (m) => m.CarenciaContratoPage,
      ),
  },
  {
    path: 'produtos/dados-contrato',
    tenants: 'singular',
    loadComponent: () =>
      import('./contract/dados-contrato/dados-contrato-page').then((m) => m.DadosContratoPage),
  },
  {
    path: 'produtos/gestao-permissoes',
    tenants: 'seguradora',
    // Has no `registros`, because the page takes its contract, family code and way back as
    // optional inputs and can be opened from a link.
    loadComponent: () =>
      import('./permissions/home-gestao-permissoes/home-gestao-permissoes-page').then(
        (m) => m.HomeGestaoPermissoesPage,
      ),
  },
  {
    path: 'produtos/gestao-permissoes/gerenciar',
    tenants: 'seguradora',
    registros: ['plano', 'acao'],
    semRegistros: '/orbel/home',
    // `plano` and `acao` are sent by both the permissions home page and the service for pending
    // offers. Other entries, such as `usuarioSelecionado` or `document`, depend on the action and
    // are therefore not listed here.
    loadComponent: () =>
      import('./permissions/gerenciar-permissoes/gerenciar-permissoes-page').then(
        (m) => m.GerenciarPermissoesPage,
      ),
  },
  { path: 'produtos/odonto-dados-cadastrais', redirectTo: 'produtos/seguradora-dados-cadastrais' },
  {
    path: 'produtos/odonto-dados-cadastrais/beneficiarios',
    tenants: ['seguradora', 'singular'],
    // `tenants` takes a single name or a list. The dental pages serve both tenants, so a change
    // here reaches the two of them.
    loadComponent: () =>
      import('./other-lines/odonto/odonto-selecionar-beneficiario-dados-cadastrais-page').then(
        (m) => m.OdontoSelecionarBeneficiarioDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/odonto-dados-cadastrais/sucesso',
    desfecho: true,
    tenants: ['seguradora', 'singular'],
    loadComponent: sucesso,
  },
  {
    path: 'produtos/odonto-dados-cadastrais/visualizacao',
    tenants: ['seguradora', 'singular'],
    guards: [comRosto],
    // `guards` receives the loader itself, not its result: calling `comRosto()` here would fetch
    // the guard as soon as this table is evaluated.
    loadComponent: () =>
      import('./other-lines/odonto/visualizar-dados-cadastrais-page').then(
        (m) => m.VisualizarDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/previdencia-dados-cadastrais',
    tenants: 'seguradora',
    redirectTo: 'produtos/previdencia-dados-cadastrais/atualizacao',
  },
  {
    path: 'produtos/previdencia-dados-cadastrais/atualizacao',
    tenants: 'seguradora',
    registros: ['isAutenticationSuccess', 'dados'],
    // The shorter pension path above redirects here. `isAutenticationSuccess` has to keep this
    // spelling, because it must equal the key in the navigation state.
    loadComponent: () =>
      import('./other-lines/previdencia/atualizar-dados-cadastrais-previdencia-page').then(
        (m) => m.AtualizarDadosCadastraisPrevidenciaPage,
      ),
  },
  {
    path: 'produtos/previdencia-dados-cadastrais/sucesso',
    desfecho: true,
    tenants: 'seguradora',
    loadComponent: sucesso,
  },
  {
    path: 'produtos/ramos-elementares-dados-cadastrais/atualizacao',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./other-lines/ramos-elementares/ramos-elementares-atualizar-dados-cadastrais-page').then(
        (m) => m.RamosElementaresAtualizarDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/ramos-elementares-dados-cadastrais/sucesso',
    desfecho: true,
    tenants: 'seguradora',
    loadComponent: sucesso,
  },
  {
    path: 'produtos/saude-configurar-visualizacao',
    tenants: 'singular',
    loadComponent: () =>
      import('./visibility/saude-configurar-visualizacao-page').then(
        (m) => m.SaudeConfigurarVisualizacaoPage,
      ),
  },
  {
    path: 'produtos/seguradora-dados-cadastrais',
    tenants: 'seguradora',
    // The bare dental and life paths redirect here, and the health address route names it in
    // `semRegistros`. Renaming this path means changing those three places too.
    loadComponent: () =>
      import('./selecionar-produto/selecionar-produto-dados-cadastrais-page').then(
        (m) => m.SelecionarProdutoDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/seguradora-dados-cadastrais/saude/atualizacao',
    tenants: 'seguradora',
    guards: [comRosto],
    // Behind the same guard as the dental data view. The guard is listed per route, so the
    // beneficiary, address and success routes of the health line don't inherit it.
    loadComponent: () =>
      import('./health-line/atualizar/saude-seguradora-atualizar-dados-cadastrais-page').then(
        (m) => m.SaudeSeguradoraAtualizarDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/seguradora-dados-cadastrais/saude/beneficiarios',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./health-line/beneficiarios/saude-seguradora-selecionar-beneficiario-dados-cadastrais-page').then(
        (m) => m.SaudeSeguradoraSelecionarBeneficiarioDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/seguradora-dados-cadastrais/saude/endereco',
    tenants: 'seguradora',
    registros: ['endereco'],
    semRegistros: '/produtos/seguradora-dados-cadastrais',
    // `semRegistros` starts with a slash, whereas `path` and `redirectTo` in this table are
    // written without one.
    loadComponent: () =>
      import('./health-line/endereco/saude-seguradora-atualizar-endereco-dados-cadastrais-page').then(
        (m) => m.SaudeSeguradoraAtualizarEnderecoDadosCadastraisPage,
      ),
  },
  {
    path: 'produtos/seguradora-dados-cadastrais/saude/sucesso',
    desfecho: true,
    tenants: 'seguradora',
    // Uses the health line's own page instead of the shared `sucesso`, so a change to that one
    // doesn't show up here.
    loadComponent: () =>
      import('./health-line/sucesso/saude-seguradora-sucesso-atualizacao-dados-cadastrais-page').then(
        (m) => m.SaudeSeguradoraSucessoAtualizacaoDadosCadastraisPage,
      ),
  },
  { path: 'produtos/vida-dados-cadastrais', redirectTo: 'produtos/seguradora-dados-cadastrais' },
  {
    path: 'produtos/vida-dados-cadastrais/atualizacao',
    tenants: 'seguradora',
    // The bare life path leads to the product selection, so this page is reached only by its full
    // path. Unlike the pension update, it names no `registros`.
    loadComponent: () =>
      import('./other-lines/vida/atualizar-dados-cadastrais-vida-page').then(
        (m) => m.AtualizarDadosCadastraisVidaPage,
      ),
  },
  {
    path: 'produtos/vida-dados-cadastrais/sucesso',
    desfecho: true,
    tenants: 'seguradora',
    loadComponent: sucesso,
  },
];
