import { caminhosBemEstar, caminhosFinanceiro } from '#core/config/caminhos';
import type { Tenant } from '../../tenants/tenants.ts';
import { expect, test } from '../app.ts';
import { esperarPor, texto, tocar } from '../steps.ts';

const PAGOS = 'odonto/responsavel-financeiro';

/** Pages on which the last answer fills a place above a button (`alvo`). */
const telas = [
  {
    tenant: 'dezeviz',
    pagina: '/produtos/saude-seguradora-atendimento-medico',
    ultima: 'Produto/dezeviz/saude/atendimento-remoto',
    alvo: /^Programas de Saúde/,
  },
  {
    tenant: 'dezeviz',
    pagina: '/zad-iziro/friendlist',
    ultima: caminhosBemEstar.solicitacoes,
    alvo: 'Ver todos: Meus amigos',
  },
  {
    tenant: 'singular',
    pagina: '/produtos/gestao-financeira/plano',
    ultima: caminhosFinanceiro.faturasSingular,
    alvo: 'Fatura digital',
  },
] as const;

for (const { tenant, pagina, ultima, alvo } of telas) {
  test.describe(pagina, () => {
    test.use({ tenant });

    test('what can be tapped makes way for nothing that comes late', async ({
      page,
      backend,
      entrar,
    }) => {
      await entrar();
      backend.script('GET', ultima, { delay: 1500 });
      await page.goto(pagina);
      const botao = page.getByRole('button', { name: alvo });
      await expect(botao).toBeVisible();
      const lugar = await botao.boundingBox();
      await page.waitForLoadState('networkidle');
      expect(await botao.boundingBox()).toEqual(lugar);
    });
  });
}

interface Opcoes {
  /** A word from the member's `goodFor`. */
  membro?: string;
  /** Buttons to tap once the page is open. */
  toques?: (string | RegExp)[];
}

/**
 * Pages that can do without one of their requests: tenant, page, the end of the request's path, and a text that
 * the page must show even if that request is never answered.
 */
const lugares: [Tenant, string, string, string | RegExp, Opcoes?][] = [
  ['dezeviz', '/orbel/product', 'segmentos/produtos', 'Odonto'],
  ['dezeviz', '/produtos/financeiro', 'saude/familias', 'Emitir 2ª via', { membro: 'dois planos' }],
  ['dezeviz', '/produtos/nova-home/1', 'saude/familias', 'Trocar', { membro: 'dois planos' }],
  ['dezeviz', '/produtos/saude-gestao-financeira', 'fatura/situacoes', 'Copiar código'],
  [
    'dezeviz',
    '/produtos/nova-home/1',
    'verificar-cliente-norvik',
    'Pronto Atendimento 24 horas',
    { toques: [/^Pronto atendimento/i] },
  ],
  [
    'dezeviz',
    '/produtos/saude-seguradora-atendimento-medico',
    'secao-jornada-equipe-saude-aps',
    'Para quem é este agendamento?',
    { toques: ['Equipe de Saúde'] },
  ],
  [
    'dezeviz',
    '/produtos/saude-seguradora-reembolsos',
    'solicitacoesbloqueadas',
    'Realizar Cadastro',
    { toques: [/^Solicitar reembolso/] },
  ],
  [
    'dezeviz',
    '/produtos/saude-seguradora-reembolsos/historico',
    'telefones/atendimento',
    'Cancelar solicitação',
    { toques: [/Em análise/] },
  ],
  [
    'dezeviz',
    '/orbel/home',
    'verificar-cliente-hospitalar',
    'Consultoria de Previdência',
    { toques: ['Editar'] },
  ],
  ['singular', '/orbel/ofertas', 'configuracao-aplicativo-cms', 'Viver Bem'],
  ['singular', '/orbel/ofertas', 'vestra/plano', 'Viver Bem', { membro: 'cooperado sem plano' }],
  ['odonto', '/orbel/product', PAGOS, 'Vida'],
  ['odonto', '/produtos/financeiro', PAGOS, 'Emitir 2ª via'],
  ['odonto', '/produtos/historico-pagamentos/odonto', PAGOS, 'Buscar resultados'],
  ['odonto', '/produtos/nova-home/2', PAGOS, 'Opções do plano'],
  ['odonto', '/produtos/odonto-cobertura-plano', PAGOS, 'Consulta Odontológica'],
];

for (const [tenant, pagina, presa, aparece, { membro, toques = [] } = {}] of lugares) {
  test.describe(pagina, () => {
    test.use({ tenant });

    test(`doesn't wait for ${presa}`, async ({ page, entrar }) => {
      await page.clock.install();
      await entrar(membro);
      await page.route(`**/${presa}*`, () => undefined);
      const pedida = page.waitForRequest(`**/${presa}*`);
      await page.goto(pagina);
      await tocar(page, ...toques);
      await pedida;
      await esperarPor(page, texto(page, aparece));
    });
  });
}
