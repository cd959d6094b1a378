import { expect, test } from '../app.ts';
import { atrasar, botao } from '../steps.ts';

test.use({ tenant: 'singular', phone: 'android' });

test('an address is searched, chosen, named and kept', async ({ page, backend, entrar }) => {
  await entrar();
  await page.goto('/salvar-local');
  const busca = page.getByRole('searchbox');
  await busca.fill('01001-000');
  await page.getByRole('button', { name: 'Praça da Sé' }).click();

  await page.getByRole('button', { name: 'Casa' }).click();
  await page.getByRole('button', { name: 'Praça da Sé' }).click();
  await busca.fill('rua augusta 1500');
  // The button is tapped before the map provider has told the rest of the address.
  await atrasar(page, /maps/, 1500);
  await page.getByRole('button', { name: 'Rua Augusta, 1500' }).click();

  await page.getByRole('button', { name: 'Ver no mapa' }).click();
  await expect(page.locator('.mapa-balao')).toHaveText(
    'CasaRua Augusta, 1500, Consolação, São Paulo - SP',
  );
  const salvar = page.getByRole('button', { name: 'Salvar endereço' });
  await expect(salvar).toBeHidden();
  await page.goBack();

  await salvar.click();
  await expect(page.getByText('Local salvo com sucesso')).toBeInViewport();
  const salvo = backend.requests.findLast(({ method }) => method === 'POST');
  expect(salvo?.body).toMatchObject({ tipo: 1, nome: 'Casa', cep: '01304-001', estado: 'SP' });
});

test("the member's own place is an address too, unless he refuses", async ({ page, entrar }) => {
  await entrar();
  await page.goto('/selecionar-endereco-gps/guiaMedicoEnderecoBusca?exibirbotaolocalizacao=true');
  const minhaLocalizacao = page.getByRole('button', { name: 'Usar minha localização' });

  await page.evaluate(() => phone.answer({ location: 'refusal' }));
  await minhaLocalizacao.click();
  await expect(page.getByRole('dialog', { name: 'Falha ao obter' })).toBeVisible();
  await page.getByRole('button', { name: 'Fechar' }).click();

  await page.evaluate(() => phone.answer({ location: 'success' }));
  await minhaLocalizacao.click();
  await expect(page).toHaveURL('/guia-medico/buscar-medicos');
});

test.describe('on an iPhone', () => {
  test.use({ phone: 'ios' });

  test('a place that was allowed once can be used again', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/selecionar-endereco-gps/guiaMedicoEnderecoBusca?exibirbotaolocalizacao=true');
    await botao(page, 'Usar minha localização').click();
    // An iPhone takes the permission back once the member has left the app for a while.
    await page.evaluate(() => phone.answer({}));
    await botao(page, /Bela Vista/).click();
    await botao(page, 'Usar minha localização').click();
    await expect(page).toHaveURL('/guia-medico/buscar-medicos');
  });
});
