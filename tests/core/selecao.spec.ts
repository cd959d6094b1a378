import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

test.use({ tenant: 'singular' });

test('plans that cannot be loaded are not taken for none, and can be asked for again', async ({
  page,
  backend,
}) => {
  const planos = 'Produto/vestra/plano';
  backend.script('GET', planos, { status: 500 });
  await entrarPelaTela(page, members('singular')[0]);
  for (const pagina of [
    'selecionar-produto-carteira',
    'reembolsos/historico',
    'saude-singular-teleconsulta/solicitar',
  ]) {
    await page.goto(`/produtos/${pagina}`);
    await expect(page.getByText('Não foi possível carregar')).toBeVisible();
  }

  backend.script('GET', planos, {});
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByRole('radio').first()).toBeVisible();
});
