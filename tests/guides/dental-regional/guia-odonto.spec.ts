/*
 * Searches for dentists on an Android phone, by address and specialty, by the numbers of a
 * provider, and from a link that names a specialty. `escolherEndereco` sets the place that the
 * first two searches need, before the other fields are filled in. The first test also sends a
 * problem report twice, each time through a scripted failure, and checks the last one sent.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../../app.ts';
import { expectNoFaults } from '../../expect-no-faults.ts';
import { botao } from '../../steps.ts';

test.use({ tenant: 'odonto', phone: 'android' });

const cartoes = (page: Page) => page.getByRole('article');
/**
 * `exact` keeps out other buttons whose names merely contain "Buscar".
 */
const buscar = (page: Page) => page.getByRole('button', { name: 'Buscar', exact: true }).click();

/**
 * Ends when the field itself shows the address, not when the suggestion is tapped, so that the
 * search which follows has its starting point.
 */
async function escolherEndereco(page: Page): Promise<void> {
  await botao(page, /^Endereço/).click();
  await page.locator('gmsv2-busca-endereco input').fill('avenida paulista');
  await botao(page, /Avenida Paulista/).click();
  await expect(botao(page, /^Endereço Avenida Paulista/)).toBeVisible();
}

test.beforeEach(({ entrar }) => entrar());

test('finds a dentist by a lay word, and reports a problem once', async ({ page, backend }) => {
  await page.goto('/guia-odonto/home');
  await escolherEndereco(page);
  await botao(page, /^Especialidade/).click();
  // The picker must know lay words: "canal" leads to "Endodontia", whose name doesn't contain it.
  await page.getByPlaceholder('Canal, aparelho').fill('canal');
  await botao(page, 'Endodontia').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expectNoFaults(page);
  await buscar(page);
  await expect(
    page.getByText('Resultados próximos a Avenida Paulista, Bela Vista - São Paulo - SP'),
  ).toBeVisible();
  await expect(cartoes(page).first()).toContainText('Clínica Sorriso Aberto');
  await expectNoFaults(page);

  // The same report is made twice. The first round is thanked for; the second must be told that
  // the problem is already registered.
  for (const resposta of ['Agradecemos seu feedback', 'Já registramos sua notificação']) {
    await botao(page, 'Mais informações').first().click();
    await expect(page.getByText('41.220.310/0001-10')).toBeVisible();
    await expectNoFaults(page);
    await botao(page, 'Reportar um problema').click();
    // Sent with nothing ticked, it must be held back with a message. Ticking a box then has to be
    // enough to send it.
    await botao(page, 'Enviar').click();
    await expect(page.getByText('Selecione pelo menos uma opção')).toBeInViewport();
    await page.getByRole('checkbox', { name: 'Cobrança indevida' }).check();
    // Set anew in each round, as it serves one request: "Enviar" fails and "Tentar novamente" gets
    // the usual answer.
    backend.script('POST', 'Produto/dezeviz/report-notification', { status: 500, times: 1 });
    await botao(page, 'Enviar').click();
    await expect(page.getByText('[VO.O.5.2001]')).toBeInViewport();
    // The earlier message about the missing choice must not linger beside the new error.
    await expect(page.getByText('Selecione pelo menos uma opção')).toBeHidden();
    await expectNoFaults(page);
    await botao(page, 'Tentar novamente').click();
    await expect(page.getByText(resposta)).toBeVisible();
    // Closing the window has to lead back to the results, where the next round starts.
    await page.locator('ion-modal').getByRole('button').first().click();
    await expect(page).toHaveURL(/resultado$/);
  }
  // The address is sent in parts: the page shows the number within the street, and the request
  // must have "257" on its own.
  expect(backend.requests.findLast(({ method }) => method === 'POST')?.body).toMatchObject({
    channel: 'RedAruzir',
    beneficiary: { planNumber: '455091063', cardNumber: expect.stringMatching(/^\d{17}$/) },
    provider: { document: '41220310000110', address: { number: '257', postalCode: '01310-100' } },
  });
});

test('finds a clinic by its numbers, wants the state of a CRO, and keeps a favourite over a reload', async ({
  page,
}) => {
  await page.goto('/guia-odonto/home');
  await escolherEndereco(page);
  await page.getByText('Prestador', { exact: true }).click();
  await page.getByRole('textbox', { name: 'CNPJ' }).fill('41220310001123');
  await page.getByRole('textbox', { name: 'CRO' }).fill('48293');
  await buscar(page);
  // A CRO number is not enough without its state, so the search is held back until the state is
  // chosen.
  await expect(page.getByText('Campo obrigatório')).toBeInViewport();
  await expectNoFaults(page);
  await botao(page, /^UF do CRO/).click();
  await page.getByRole('button', { name: 'SP', exact: true }).click();
  await buscar(page);
  await botao(page, 'Favorito: Centro Odontológico Ipê').click();

  // `goto` loads the app anew, so the favourite can only appear if it was stored and not just held
  // by the page.
  await page.goto('/guia-odonto/home');
  await botao(page, 'Favoritos').click();
  await botao(page, 'Mais informações').click();
  await botao(page, 'Ver mapa').click();
  await expect(botao(page, 'Ver como chegar')).toBeVisible();
  await expectNoFaults(page);
});

test('searches a recommended area around the phone, and narrows it by qualification', async ({
  page,
}) => {
  // The specialty comes from the address of the page, and the place from the phone: neither is
  // chosen by hand here.
  await page.goto('/guia-odonto/busca?codigoEspecialidade=1');
  await expect(botao(page, 'Especialidade Clínica Geral')).toBeVisible();
  await expect(page.getByText('Situação: Ativo')).toBeVisible();
  await expect(botao(page, /^Endereço .*São Paulo/)).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Ver dentistas').click();
  await expect(cartoes(page)).toHaveCount(16);
  // The list grows as its end comes into view, from 16 cards to 24.
  await cartoes(page).last().scrollIntoViewIfNeeded();
  await expect(cartoes(page)).toHaveCount(24);
  await botao(page, 'Filtrar').click();
  await botao(page, /^Qualificação/).click();
  await botao(page, 'Certificação ISO 9001').click();
  await botao(page, 'Aplicar').click();
  // The filter works on the whole search and replaces the cards already loaded: 3 remain of the
  // 24.
  await expect(cartoes(page)).toHaveCount(3);
});
