import { expect, test } from '../app.ts';
import { dia } from '../reimbursement/steps.ts';
import { botao, campo, janela, responder, texto, tocar } from '../steps.ts';
import { openInApp } from '../walk/in-page.ts';

for (const platform of ['android', 'ios'] as const) {
  test.describe(platform, () => {
    test.use({ phone: platform });
    test.beforeEach(({ entrar }) => entrar());

    test('a picture stands among the photos, or the member is told that it does not', async ({
      page,
    }) => {
      await page.goto('/produtos/saude-seguradora-reembolsos/solicitar-previa/consulta/solicitar');
      await campo(page, 'Data prevista da consulta').fill(dia(5));
      await botao(page, 'Calcular prévia').click();
      await page.evaluate(() => phone.answer({ permissions: 'refusal' }));
      await botao(page, 'Salvar como imagem').click();
      await expect(texto(page, /Permita o acesso às fotos nos ajustes/)).toBeVisible();
      const falha = janela(page).filter({ hasText: 'Algo deu errado' });
      await falha.getByRole('button', { name: 'Fechar' }).click();

      await page.evaluate(() => phone.answer({ permissions: 'success' }));
      await botao(page, 'Salvar como imagem').click();
      await expect(texto(page, 'Salvo nas fotos do telefone')).toBeVisible();
      await expect(texto(page, 'Imagem salva')).toBeVisible();
    });

    test("the insurer's card arrives where members send it", async ({ page }) => {
      await page.goto('/produtos/saude-seguradora-carteira/09940004410027000');
      await botao(page, 'Compartilhar').click();
      await expect(texto(page, /^Compartilhado.*frente\.jpg.*verso\.jpg/)).toBeVisible();
    });

    test('an event is shared and goes to the calendar, unless the phone fails', async ({
      page,
    }) => {
      await page.goto('/orbel/news');
      await botao(page, /^Caminhada em família/).click();
      for (const [share, shared, outcome] of [
        ['failure', 'Não foi possível compartilhar', 'Não foi possível incluir o evento!'],
        ['success', /^Compartilhado/, /^Guardado na agenda/],
      ] as const) {
        await page.evaluate((share) => phone.answer({ share }), share);
        await tocar(page, 'Compartilhar');
        await expect(texto(page, shared)).toBeVisible();
        await botao(page, 'Salvar evento na agenda').click();
        await responder(page, 'SIM');
        await expect(texto(page, outcome)).toBeVisible();
        if (share === 'failure') await responder(page, 'OK');
      }
    });
  });
}

test.describe('documents', () => {
  test.use({ phone: 'android' });

  test('that a member keeps replace no others, and those only opened go with the log-out', async ({
    page,
    entrar,
  }) => {
    await entrar();
    const files = (method: string) =>
      page.evaluate(
        (wanted) =>
          phone.calls
            .filter((call) => call.method === wanted)
            .map(({ options }) => (options as { path: string }).path),
        method,
      );
    await page.goto('/produtos/saude-seguradora-atendimento-medico/historico');
    const written: string[] = [];
    for (const [choice, name] of [
      ['Baixar todos', 'receita-medica.pdf'],
      ['Baixar todos', 'receita-medica (2).pdf'],
      ['Receita médica', 'receita-medica.pdf'],
    ]) {
      await botao(page, 'Ver documentos').first().click();
      await responder(page, choice);
      written.push(name);
      await expect
        .poll(async () => (await files('writeFile')).filter((path) => path.startsWith('receita')))
        .toEqual(written);
    }

    await botao(page, 'Fechar').click();
    await page.evaluate(openInApp, { address: '/orbel/configuracao', records: {} });
    await botao(page, 'Sair do aplicativo').click();
    await responder(page, 'Sim');
    await expect(page).toHaveURL('/login');
    await expect.poll(() => files('deleteFile')).toEqual(['receita-medica.pdf']);
  });

  test('are saved again after the member has deleted them by hand', async ({ page, entrar }) => {
    await entrar();
    const saved = () =>
      page.evaluate(async () => {
        const folder = { path: '', directory: 'DOCUMENTS' };
        const { files } = (await Capacitor.nativePromise('Filesystem', 'readdir', folder)) as {
          files: { name: string }[];
        };
        return files.map(({ name }) => name).join();
      });
    await page.goto('/produtos/saude-seguradora-atendimento-medico/historico');
    await botao(page, 'Ver documentos').nth(1).click();
    await responder(page, 'Baixar todos');
    await expect(texto(page, 'Download concluído')).toBeVisible();
    expect(await saved()).toBe('receita-medica.pdf');

    await page.evaluate(() => phone.deleteDocument('receita-medica.pdf'));
    await botao(page, 'Ver documentos').nth(1).click();
    await responder(page, 'Baixar todos');
    await expect.poll(saved).toMatch(/^[\d-]+ [\d-]+ receita-medica\.pdf$/);
  });
});
