import { expect, test } from '../app.ts';
import { responder, segurar } from '../steps.ts';

for (const tenant of ['dezeviz', 'odonto'] as const) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test('a member answers the term that opens over the home, and finds the answers again', async ({
      page,
      entrar,
    }) => {
      await entrar('termo de consentimento');
      await page.goto('/');
      const termo = page.locator('consentimento-lgpd-modal');
      await expect(termo).toBeVisible();
      await page.keyboard.press('Escape');
      await termo.getByRole('button', { name: 'Termo de Consentimento' }).click();
      await page.getByRole('button', { name: 'Dados de saúde' }).click();
      await expect(page.getByText('só são vistas por quem precisa')).toBeVisible();
      await page.getByRole('button', { name: 'Fechar' }).click();

      await termo.getByRole('button', { name: 'Aceito e concordo' }).click();
      await expect(termo.getByText('marque que está ciente')).toBeVisible();
      await termo.getByRole('checkbox', { name: 'ciente' }).check();
      const respostas = ['Não', 'Sim', 'Não'];
      for (const [posicao, name] of respostas.entries()) {
        await termo.getByRole('radiogroup').nth(posicao).getByText(name).click();
      }
      await termo.getByRole('button', { name: 'Aceito e concordo' }).click();
      await expect(page.getByText('Informações atualizadas com sucesso!')).toBeInViewport();
      await expect(termo).toBeHidden();

      await page.goto('/aceitar-termo-lgpd-configuracao');
      for (const [posicao, name] of respostas.entries()) {
        const resposta = page.getByRole('radiogroup').nth(posicao);
        await expect(resposta.getByRole('radio', { name })).toBeChecked();
      }
    });
  });
}

for (const tenant of ['singular', 'faculdadevestra'] as const) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test('a member reads the policy, answers the term, and changes an answer later', async ({
      page,
      entrar,
      backend,
    }) => {
      await entrar('termo de consentimento');
      backend.script('GET', 'cms/aceite-politica-privacidade', { delay: 1000 });
      await page.goto('/');
      await expect(page).toHaveURL(/aceitar-termo-consentimento/);
      const todos = page.getByRole('checkbox', { name: 'para todas as opções' });
      await expect(todos).toBeVisible();
      const ciente = page.getByRole('checkbox', { name: 'ciente' });
      expect(await ciente.isVisible(), 'nothing comes in above the questions later').toBe(true);
      await todos.click();
      await page.getByRole('button', { name: 'Política de Privacidade' }).click();
      await page.getByRole('button', { name: 'Seus direitos' }).click();
      await expect(page.getByText('Você pode pedir acesso')).toBeVisible();
      await page.getByRole('button', { name: 'Voltar' }).click();

      await ciente.check();
      await page.getByRole('button', { name: 'Aceito e concordo' }).click();
      // In the college, introduction slides open over the home.
      await expect(page).not.toHaveURL(/aceitar-termo-consentimento/);
      await page.waitForLoadState('networkidle');

      await page.goto('/aceitar-termo-lgpd');
      const programas = page.getByRole('radiogroup', { name: 'Programas de saúde' });
      await expect(programas.getByRole('radio', { name: 'Sim' })).toBeChecked();
      await programas.getByText('Não').click();
      await page.getByRole('button', { name: 'Atualizar' }).click();
      await expect(page).toHaveURL(/\/orbel\/privacidade$/);

      await page.goto('/aceitar-termo-lgpd');
      await expect(programas.getByRole('radio', { name: 'Não' })).toBeChecked();
      await programas.getByText('Sim').click();
      const soltar = await segurar(page, /cms\/termo-consentimento/);
      await page.getByRole('button', { name: 'Atualizar' }).click();
      await page.getByRole('button', { name: 'Voltar' }).click();
      await responder(page, 'Sair');
      soltar();
      await expect(page.getByText('o seu envio chegou')).toBeVisible();
    });
  });
}
