/*
 * Drives a guide to doctors in the browser as a logged-in member, from the choice of a place
 * through search, filters, map and favourites to a problem report, and ends with a search for the
 * cooperatives nearest to a city. Several tests reach their results through `comecarBusca`, which
 * stops at the search form so that criteria can be added, and then `buscar`. The backend is a
 * scripted double: a test lays down an unusual answer before the tap or page load that asks for
 * it, and reads what the app sent from `backend.requests`. An answer with `times: 1` serves one
 * request, so a repeat gets the usual one.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../../app.ts';
import { expectNoFaults } from '../../expect-no-faults.ts';
import { botao, janela } from '../../steps.ts';

test.use({ tenant: 'singular' });

/**
 * Used both to script the answer of the search index and to pick its request out of those
 * recorded, so the two can't drift apart.
 */
const INDICE = '/indexes/guiamedico-index/docs/search';
/** The phone keeps the sections that it read at the log-in for a day: after this time, it reads them again. */
const UM_DIA_E_POUCO = 25 * 3600 * 1000;
/**
 * A locator is looked up anew at each use, so the same expression counts the cards of the moment,
 * after a filter, a sort or a reload.
 */
const cartoes = (page: Page) => page.getByRole('article');

/**
 * Goes as far as the search form, with a saved place and the kind of care chosen, and doesn't
 * search: the caller adds its criteria first and then calls `buscar`.
 */
async function comecarBusca(page: Page, tipo = 'Comum'): Promise<void> {
  await page.goto('/guia-medico/home');
  await botao(page, /^Casa/).click();
  await botao(page, tipo).click();
}

/**
 * Without `exact`, the name would match by part, and other buttons whose names contain the word,
 * such as "Buscar atendimento", would answer to it too.
 */
async function buscar(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Buscar', exact: true }).click();
}

test.beforeEach(({ entrar }) => entrar());

test('finds a specialist near a saved place, and reports a problem with the entry', async ({
  page,
  backend,
}) => {
  await page.goto('/guia-medico/home');
  await expect(botao(page, /^Casa/)).toBeVisible();
  await expectNoFaults(page);
  await botao(page, /^Casa/).click();
  await botao(page, 'Comum').click();
  await botao(page, /^Especialidade/).click();
  // A specialty can be listed and still not be open to choice, so the check is for a disabled
  // button and not for a missing one.
  await expect(botao(page, /Genética Médica/)).toBeDisabled();
  await expectNoFaults(page);
  // Part of the name in capitals is enough: "CARDIO" has to leave "Cardiologia" in the list.
  await page.getByRole('searchbox').fill('CARDIO');
  await botao(page, 'Cardiologia').click();
  // The choice itself closes the picker. Waiting for that keeps the next check from looking at a
  // window that is half gone.
  await expect(page.getByRole('dialog')).toBeHidden();
  await expectNoFaults(page);
  await buscar(page);

  await expect(cartoes(page).first()).toContainText('Menos de 0,7 km');
  await expectNoFaults(page);
  await botao(page, /^Hospital Vestra Paulista/).click();
  await expect(page.getByText('Ortopedia e Traumatologia')).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Reportar um problema').click();
  await botao(page, 'Prestador não aceita mais o plano').click();
  await expectNoFaults(page);
  // The refusal is told by `hasNotifications` in the body, with no error status scripted, so the
  // app has to look into the answer before it thanks the member.
  backend.script('POST', 'guiamedico/problemas', {
    body: { hasNotifications: true, mensagem: 'Relato recusado.' },
    times: 1,
  });
  await botao(page, 'Enviar').click();
  await expect(page.getByText('Relato recusado.')).toBeVisible();
  // Something that hasn't come yet is hidden too. This check means something because the line
  // before has already waited for the refusal to show.
  await expect(page.getByText('Vamos falar com o prestador')).toBeHidden();
  await page.keyboard.press('Escape');
  // The scripted refusal is used up, so the same report, sent again without being filled in anew,
  // is now accepted.
  await botao(page, 'Enviar').click();
  await expect(page.getByText('Vamos falar com o prestador')).toBeVisible();
  // The search of the index is a POST as well, and comes earlier. `findLast` therefore picks the
  // report that was sent last.
  expect(backend.requests.findLast(({ method }) => method === 'POST')?.body).toEqual({
    cpf: '',
    codigoMunicipio: '9001',
    codigoPrestador: '5001',
    codigoProblema: '4',
  });
  // The index is asked without the member's login: its request must not carry the `authorization`
  // header.
  const doIndice = backend.requests.find(({ path }) => path === INDICE);
  expect(doIndice?.headers).not.toHaveProperty('authorization');
});

test('asks for an address when the phone gives no place', async ({ page }) => {
  await page.goto('/guia-medico/home');
  // No saved place is tapped here, so the search can't start yet and the app first asks for an
  // address.
  await botao(page, 'Buscar atendimento').click();
  await expect(page).toHaveURL(/selecionar-endereco-gps/);
  // In a browser, the app can't offer the member's location.
  await expect(botao(page, 'Usar minha localização')).toHaveCount(0);
  await page.locator('search-input input').fill('paulista');
  await botao(page, /Avenida Paulista/).click();
  await expect(botao(page, /Perto de Avenida Paulista/)).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Urgência/Emergência').click();
  await buscar(page);
  await expect(cartoes(page)).toHaveCount(3);
  await expect(cartoes(page).first()).toContainText('Menos de');
});

test('pages through the results, filters them and shows them on the map', async ({ page }) => {
  await comecarBusca(page);
  await buscar(page);
  await expect(page.getByText('35 resultados encontrados')).toBeVisible();
  // Bringing the tenth card (index 9) into view is what makes the list load more: the twentieth
  // (index 19) must then exist. It need only be attached, since it may still lie below the screen.
  await cartoes(page).nth(9).scrollIntoViewIfNeeded();
  await expect(cartoes(page).nth(19)).toBeAttached();

  await botao(page, 'Filtrar').click();
  // Names match by part, and "Laboratório" is also in the names of providers on the page, so the
  // button is looked for inside the filter window.
  await page.locator('ion-modal').getByRole('button', { name: 'Laboratório' }).click();
  await expectNoFaults(page);
  await botao(page, 'Aplicar').click();
  await expect(cartoes(page)).toHaveCount(2);
  await botao(page, 'Ver no Mapa').click();
  // The map replaces the list rather than lying over it, so no card may remain.
  await expect(cartoes(page)).toHaveCount(0);
  await botao(page, 'Laboratório Horizonte').click();
  await expect(botao(page, 'Ver mais')).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Lista').click();
  await botao(page, 'Limpar filtros').click();
  // The filter was still in force after the way to the map and back. Clearing it brings the count
  // from 2 to the full 35.
  await expect(page.getByText('35 resultados encontrados')).toBeVisible();
});

test('clears what narrows a search, not what was searched for, and outlives no reload in silence', async ({
  page,
}) => {
  await comecarBusca(page);
  await botao(page, /^Procedimento/).click();
  // Typed without accents and with words that don't stand side by side, it must still find
  // "Ressonância magnética de joelho".
  await page.getByRole('searchbox').fill('ressonancia joelho');
  await botao(page, /Ressonância magnética de joelho/).click();
  await botao(page, 'Salvar').click();
  await buscar(page);
  await expect(page.getByText('6 resultados encontrados')).toBeVisible();

  await botao(page, 'Filtrar').click();
  await janela(page).getByLabel('Nome do profissional').fill('hospital');
  await botao(page, 'Aplicar').click();
  await expect(page.getByText('Nome: hospital')).toBeVisible();
  await botao(page, 'Limpar filtros').click();
  // Back to 6 and not to 35: clearing takes away the name that was added as a filter, but keeps
  // the procedure that was searched for.
  await expect(page.getByText('6 resultados encontrados')).toBeVisible();

  // The results don't survive a reload. The app has to go back to the search form instead of
  // showing an empty list as if nothing had been found.
  await page.reload();
  await expect(page).toHaveURL(/buscar-medicos/);
});

test('lists a favourite first, keeps it, and removes it after asking', async ({
  page,
  backend,
}) => {
  await comecarBusca(page);
  await buscar(page);
  await botao(page, 'Filtrar').click();
  await botao(page, 'Favoritos').last().click();
  await botao(page, 'Aplicar').click();
  await expect(page.getByText('Você ainda não possui favoritos')).toBeVisible();
  await botao(page, 'OK, compreendo').click();
  await page.keyboard.press('Escape');
  // Found by position, not by name, so it points to the same provider only while the order of the
  // list stands. That is why the name is read before the list is sorted.
  const coracao = botao(page, /^Favorito: /).nth(2);
  await coracao.click();
  await expect(coracao).toHaveAttribute('aria-pressed', 'true');
  // Taking a favourite away needs a second step: the heart changes only after "Remover" in the
  // window that asks.
  await coracao.click();
  await botao(page, 'Remover').click();
  await expect(coracao).toHaveAttribute('aria-pressed', 'false');
  await expect(page.getByRole('dialog')).toBeHidden();
  // Marked once more, because the sort and the page of favourites below need one favourite to
  // show.
  await coracao.click();
  await expect(coracao).toHaveAttribute('aria-pressed', 'true');
  const nome = await cartoes(page).nth(2).getByRole('heading').innerText();
  await botao(page, /^Ordenar por/).click();
  await page.getByRole('button', { name: 'Favorito', exact: true }).click();
  await expect(cartoes(page).first()).toContainText(nome);
  // Sorting must move the card to the top, not add a copy there: the name may appear on one card.
  await expect(cartoes(page).filter({ hasText: nome })).toHaveCount(1);

  // The index finds nothing for the favourite, once. The page must then say that it has left the
  // network, and not that there are no favourites; the reload gets the usual answer and shows the
  // card again.
  backend.script('POST', INDICE, { body: { '@odata.count': 0, value: [] }, times: 1 });
  await page.goto('/guia-medico/favoritos');
  await expect(page.getByText('não estão mais na rede')).toBeVisible();
  await page.reload();
  await expect(cartoes(page)).toHaveCount(1);
  await expectNoFaults(page);
  await botao(page, `Favorito: ${nome}`).click();
  await botao(page, 'Remover').click();
  await expect(page.getByText('Você ainda não possui favoritos')).toBeVisible();
});

test('favourites that cannot be read are not taken for none', async ({ page, backend }) => {
  // Without `times`, each reading of the favourites fails for the rest of the test, so a second
  // attempt by the app wouldn't hide the error.
  backend.script('GET', 'GuiaMedico/favoritos', { status: 503 });
  await comecarBusca(page);
  await buscar(page);
  await botao(page, /^Ordenar por/).click();
  await page.getByRole('button', { name: 'Favorito', exact: true }).click();
  await expect(page.getByText('Não foi possível carregar seus favoritos')).toBeVisible();
  // The order that was asked for can't be made, so the list keeps its former one and the button
  // goes on naming it.
  await expect(botao(page, /^Ordenar por/)).toContainText('Menor distância');
});

test('searches the whole country, whose data number the kinds of provider in another way', async ({
  page,
  backend,
}) => {
  // The settings travel as a JSON string inside the record of the section, hence the `stringify`
  // here and the plain object around it below.
  const configuracao = JSON.stringify({
    habilitarDadosOnline: true,
    habilitarDadosBrasil: true,
    habilitarSalvarListaDeEnderecos: true,
    habilitarFiltroAreaMedica: true,
  });
  backend.script('GET', 'cms/secoes', {
    body: { data: [{ nome: 'Guia', idFuncionalidade: 7, configuracao }] },
  });
  // Must come before the first page is opened. With the clock 25 hours ahead, the sections kept
  // for a day are too old, and the app reads the scripted ones.
  await page.clock.setSystemTime(Date.now() + UM_DIA_E_POUCO);
  await comecarBusca(page);
  await botao(page, /^Especialidade/).click();
  await botao(page, 'Cardiologia').click();
  await buscar(page);
  await expect(cartoes(page)).toHaveCount(4);
  const ultimo = await cartoes(page).nth(3).getByRole('heading').innerText();
  await botao(page, `Favorito: ${ultimo}`).click();
  await expect(botao(page, `Favorito: ${ultimo}`)).toHaveAttribute('aria-pressed', 'true');
  await botao(page, /^Ordenar por/).click();
  await page.getByRole('button', { name: 'Favorito', exact: true }).click();
  await expect(cartoes(page).first()).toContainText(ultimo);
  await botao(page, 'Filtrar').click();
  await page.locator('ion-modal').getByRole('button', { name: 'Hospital' }).click();
  await botao(page, 'Aplicar').click();
  // An array asks for exactly as many cards as it has entries: one here. The pattern also wants
  // the kind "Hospital" after the name, which fails if the kinds are numbered as in the other
  // data.
  await expect(cartoes(page)).toHaveText([/Hospital Vestra Paulista\s*Hospital/]);
});

test('online, wants a criterion and keeps the favourites by card', async ({ page, backend }) => {
  // The setting for the data of the whole country is left out, which leads to the online search
  // with its own rules.
  const configuracao = JSON.stringify({
    habilitarDadosOnline: true,
    habilitarSalvarListaDeEnderecos: true,
  });
  backend.script('GET', 'cms/secoes', {
    body: { data: [{ nome: 'Guia', idFuncionalidade: 7, configuracao }] },
  });
  await page.clock.setSystemTime(Date.now() + UM_DIA_E_POUCO);
  await comecarBusca(page);
  await buscar(page);
  // The form has only a place and a kind of care so far. The app must say what is lacking rather
  // than search.
  await expect(
    page.getByText('Informe uma especialidade ou nome do profissional.'),
  ).toBeInViewport();
  await botao(page, 'OK').click();
  await page.getByRole('textbox', { name: 'Nome do profissional' }).fill('Horizonte');
  await buscar(page);
  await botao(page, /^Favorito: /).click();
  await expect(botao(page, /^Favorito: /)).toHaveAttribute('aria-pressed', 'true');
  // Polled, because the button may change before the request is recorded. The favourite goes to a
  // path of its own, with the 17 digits of the card in the query.
  await expect
    .poll(() => backend.requests.findLast(({ method }) => method !== 'GET'))
    .toMatchObject({
      path: 'GuiaMedico/favoritos-online',
      query: { carteira: expect.stringMatching(/^\d{17}$/) },
    });
  await page.goto('/guia-medico/favoritos');
  await expect(cartoes(page)).toContainText('Laboratório Horizonte');
});

test('tells a failed search from one that finds nothing', async ({ page, backend }) => {
  await comecarBusca(page);
  await page.getByRole('textbox', { name: 'Nome do profissional' }).fill('Ninguém');
  // Scripted for one request: the first search fails and offers to try again, and the second
  // succeeds but finds nothing. The two must look different.
  backend.script('POST', INDICE, { status: 503, times: 1 });
  await buscar(page);
  await botao(page, 'Tentar novamente').click();
  await expect(page.getByText('Nenhum resultado encontrado')).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Fazer uma nova pesquisa').click();
  // The new search starts from the old criteria, so the member can correct the name instead of
  // typing it again.
  await expect(page.getByRole('textbox', { name: 'Nome do profissional' })).toHaveValue('Ninguém');
});

test('offers to apply a changed filter before its page is left', async ({ page }) => {
  // The filter is opened by its address, with no search before it, and applying it must still give
  // results.
  await page.goto('/guia-medico/resultado-filtro');
  await page.getByRole('checkbox', { name: 'Hospital' }).check();
  await expectNoFaults(page);
  // Leaving with a change that wasn't applied brings up a window. "Aplicar" there carries the
  // change out, which the 3 cards show.
  await botao(page, 'Voltar').click();
  await page.locator('ion-modal').getByRole('button', { name: 'Aplicar' }).click();
  await expect(cartoes(page)).toHaveCount(3);
});

test('knows a saved place by its point alone, and removes another', async ({ page, backend }) => {
  // A place without any address: the app has only the coordinates to go by, and must name it as
  // approximate. As the answer serves once, the next load shows the usual places again, among them
  // the one that is removed below.
  const casa = { id: 1, tipo: 1, nome: 'Casa', latitude: -23.5558, longitude: -46.6589 };
  backend.script('GET', 'GuiaMedico/meuslocais', { body: { data: [casa] }, times: 1 });
  await comecarBusca(page);
  await expect(botao(page, 'Perto de Localização aproximada')).toBeVisible();
  await buscar(page);
  await expect(cartoes(page).first()).toContainText('Menos de 0,6 km');

  await page.goto('/guia-medico/home');
  await botao(page, 'Opções de Academia').click();
  await botao(page, 'Remover').click();
  // The menu and the window that asks both have a "Remover", so the second is looked for inside
  // the window.
  await page.locator('ion-modal').getByRole('button', { name: 'Remover' }).click();
  await expect(page.getByText('Local removido com sucesso')).toBeInViewport();
  await expect(page.getByText('Academia')).toBeHidden();
});

test('finds the cooperatives nearest to a city', async ({ page }) => {
  await page.goto('/produtos/vestra-mais-proxima');
  // With no city chosen there is nothing to search around, so the button stays disabled until one
  // is picked from the list.
  await expect(botao(page, 'Pesquisar')).toBeDisabled();
  await botao(page, /Digite a cidade/).click();
  await page.getByPlaceholder('Buscar cidade ou estado').fill('campinas');
  await botao(page, 'Campinas - SP').click();
  await expect(botao(page, 'Pesquisar')).toBeEnabled();
  await expectNoFaults(page);
  await botao(page, 'Pesquisar').click();
  await expect(cartoes(page).first()).toContainText('Vestra Campinas');
  await expectNoFaults(page);
  await botao(page, 'Ligar').first().click();
  await expect(botao(page, /^3555-/)).toHaveCount(2);
});
