import { expect, test } from '../app.ts';
import { botao } from '../steps.ts';

test.use({ tenant: 'singular' });

test('a menu opens over the page, and what is chosen in it opens next', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Editar' }).click();
  await page.getByRole('button', { name: 'Adicionar Documentos do plano' }).click();
  await page.getByRole('button', { name: 'Aplicar' }).click();

  await page.getByRole('button', { name: /^Documentos do plano/ }).click();
  await page.getByRole('button', { name: 'Carências' }).click();
  await expect(page).toHaveURL(/\/produtos\/carencia-contrato/);
  await expect(page.getByRole('heading', { level: 1, name: 'Carências' })).toBeVisible();
});

test('whoever sends many documents is told in view that they have not gone out', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/secao-envio-arquivos/616');
  await botao(page, 'Anexar documentos').click();
  const escolha = page.waitForEvent('filechooser');
  await botao(page, 'Selecionar um arquivo').click();
  const documentos = [1, 2, 3, 4, 5].map((numero) => ({
    name: `pagina-${numero}.pdf`,
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  }));
  await (await escolha).setFiles(documentos);
  await expect(botao(page, 'pagina-5.pdf 1 KB')).toBeVisible();

  backend.script('POST', 'cms/secoes/616/envio-arquivo', { status: 500 });
  await botao(page, 'Enviar').click();
  await expect(page.getByText('Seus documentos continuam aqui')).toBeInViewport({ ratio: 1 });
});
