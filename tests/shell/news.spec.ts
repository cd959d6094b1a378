import { expect, test } from '../app.ts';

test.describe('news', () => {
  test.use({ tenant: 'dezeviz' });

  test('are filtered, read and gone on from', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/');
    await page.getByRole('tab', { name: 'Novidades' }).click();
    const pagina = page.locator('app-news');
    await expect(pagina.getByRole('button', { name: 'Caminhada em família' })).toBeVisible();

    await pagina.getByRole('button', { name: 'Filtrar' }).click();
    await page.getByRole('checkbox', { name: 'Bem-estar' }).click();
    await page.getByRole('button', { name: 'Aplicar' }).click();
    await expect(pagina.getByRole('button', { name: 'Categorias: 1' })).toBeVisible();
    await expect(pagina.getByRole('button', { name: 'Caminhada em família' })).toBeHidden();

    await pagina.getByRole('button', { name: 'Dormir bem' }).click();
    await expect(page.getByRole('heading', { name: 'Dormir bem' })).toBeVisible();
    await expect(page.locator('app-news-detail .categoria').first()).toHaveText('Bem-estar');
    await page.getByRole('button', { name: 'Cinco trocas simples' }).click();
    await expect(page).toHaveURL(/news-detail\/107/);

    await page.goBack();
    await page.goBack();
    await expect(pagina.getByRole('button', { name: 'Categorias: 1' })).toBeVisible();
  });

  test('begin at the top when they are filtered anew', async ({ page, backend, entrar }) => {
    await entrar();
    await page.goto('/orbel/news');
    const pagina = page.locator('app-news');
    const ultima = pagina.locator('app-lista-de-novidades button').last();
    await expect(pagina.getByRole('button', { name: 'Caminhada em família' })).toBeVisible();
    await ultima.scrollIntoViewIfNeeded();
    await pagina.getByRole('button', { name: 'Filtrar' }).click();
    await page.getByRole('checkbox', { name: 'Bem-estar' }).click();
    await page.getByRole('button', { name: 'Aplicar' }).click();

    await expect(pagina.getByRole('button', { name: 'Dormir bem' })).toBeVisible();
    await expect(pagina.getByRole('button', { name: 'Categorias: 1' })).toBeInViewport();
    const pedidas = backend.requests.filter(
      ({ path, query }) => path === 'Cms/novidades' && query.categorias,
    );
    expect(pedidas.map(({ query }) => query.pagina)).toEqual(['1']);
  });

  test('say when they could not be loaded, and come at the next try', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    backend.script('GET', 'Cms/novidades', { status: 500, body: {}, times: 1 });
    await page.goto('/orbel/news');
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(page.getByRole('button', { name: 'Caminhada em família' })).toBeVisible();
  });
});

test.describe('sections', () => {
  test.use({ tenant: 'singular' });

  test('take documents, and lead back to where the member was', async ({
    page,
    backend,
    entrar,
  }) => {
    const { person } = await entrar();
    await page.goto('/');
    await page.getByRole('button', { name: 'Editar' }).click();
    await page.getByRole('button', { name: 'Adicionar Enviar documentos' }).click();
    await page.getByRole('button', { name: 'Aplicar' }).click();
    await page.getByRole('button', { name: 'Enviar documentos', exact: true }).click();
    await expect(page.locator('card-change')).toContainText(person.nome, { ignoreCase: true });

    await page.getByRole('button', { name: 'Anexar documentos' }).click();
    const escolha = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Selecionar um arquivo' }).click();
    await (
      await escolha
    ).setFiles({ name: 'rg.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
    // The button with the file's name appears once the form has read the file.
    await expect(page.getByRole('button', { name: 'rg.pdf 1 KB' })).toBeVisible();
    await page.getByRole('button', { name: 'Enviar', exact: true }).click();

    await expect(page.getByText('Arquivo enviado')).toBeVisible();
    const envios = backend.requests.filter(({ path }) => path.endsWith('/envio-arquivo'));
    expect(envios.map(({ body }) => body)).toEqual([[{ nome: 'rg.pdf', url: expect.any(String) }]]);
    // Going back or forward must not open the form that was sent.
    await page.goBack();
    await expect(page).toHaveURL(/\/orbel\/home/);
    await page.goForward();
    // `last`, because the page before has the same button and may still be closing.
    await page.getByRole('button', { name: 'Entendi' }).last().click();
    await expect(page).toHaveURL(/\/orbel\/home/);
  });
});
