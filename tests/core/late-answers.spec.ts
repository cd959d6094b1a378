import { caminhosBemEstar, caminhosFinanceiro } from '#core/config/caminhos';
import { expect, test } from '../app.ts';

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
