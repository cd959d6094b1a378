/*
 * Books an appointment through a second guide to doctors, and checks its search and its list of
 * changes among providers. Each test starts logged in and acts through the page; the booking test
 * also scripts one refusal and reads the last booking request back. Its steps build on each other:
 * the dependant is selected first, in the other guide, and must still be the patient when the
 * booking is sent.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../../app.ts';
import { expectNoFaults } from '../../expect-no-faults.ts';
import { botao } from '../../steps.ts';

test.use({ tenant: 'singular' });

/**
 * The days are found by their group, since their own names depend on the date on which the test
 * runs.
 */
const dias = (page: Page) => page.getByRole('group', { name: 'Dias livres' }).getByRole('button');

/**
 * Accepts the value that the wheel already shows, by tapping the last button of its window. The
 * wait at the end matters: the next field can't be tapped while the window still covers the page.
 */
async function aceitarRoda(page: Page, campo: RegExp): Promise<void> {
  await botao(page, campo).click();
  await page.locator('ion-modal').getByRole('button').last().click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test.beforeEach(({ entrar }) => entrar());

test('books for the selected dependant, and shows no refusal as a booking', async ({
  page,
  backend,
}) => {
  await page.goto('/guia-medico/home');
  await botao(page, /^Casa/).click();
  await page.locator('saude-singular-beneficiario-selecionado-card').click();
  await page.locator('ion-modal').getByText('Lúcia').click();
  // The change of person has to be confirmed before the next `goto`, which loads the app anew and
  // could otherwise cut it short.
  await expect(page.getByText('Troca realizada com sucesso!')).toBeInViewport();
  await page.goto('/guia-medico-corvina');
  await expect(botao(page, 'Buscar atendimento')).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Buscar atendimento').click();
  await page.getByRole('textbox', { name: 'Buscar por' }).fill('gabriela');
  await expectNoFaults(page);
  await botao(page, 'Pesquisar').click();
  await expect(botao(page, /^Gabriela/).first()).toBeVisible();
  await expectNoFaults(page);
  await botao(page, /^Gabriela/)
    .first()
    .click();
  await expect(botao(page, 'Agendar')).toBeVisible();
  await expectNoFaults(page);
  await botao(page, 'Agendar').click();

  await aceitarRoda(page, /^Especialidade/);
  await aceitarRoda(page, /^Tipo Atendimento/);
  await dias(page).first().click();
  // A day alone isn't enough: with no time chosen, the tap must bring up the message and not go on
  // to the confirmation.
  await botao(page, 'Agendar').click();
  const falta = page.getByText('Selecione a data e hora para o agendamento');
  await expect(falta).toBeInViewport();
  await botao(page, '08:40').click();
  await expect(falta).toBeHidden();
  // A time belongs to the day for which it was chosen.
  await dias(page).nth(1).click();
  // The first day's 08:40 must not carry over to the second day, or a time would be booked that
  // nobody chose for it.
  await expect(botao(page, '08:40')).toHaveAttribute('aria-pressed', 'false');
  await botao(page, '14:00').click();
  await expectNoFaults(page);
  await botao(page, 'Agendar').click();

  // The refusal has no error status: an `id` of 0 is all that tells it from a booking. It serves
  // once, so the second "Confirmar" goes through.
  backend.script('POST', 'GuiaMedico/agendamento', { body: { data: { id: 0 } }, times: 1 });
  await botao(page, 'Confirmar').click();
  await expect(page.getByText('Não foi possível confirmar o agendamento')).toBeInViewport();
  await expectNoFaults(page);
  await botao(page, 'Confirmar').click();
  // The date changes with each run, so only its form is checked; the time must be the 14:00 chosen
  // last.
  await expect(page.getByText(/foi agendada para o dia \d\d\/\d\d\/\d{4} às 14:00/)).toBeVisible();
  await expectNoFaults(page);
  // The patient must be the dependant selected at the start and not the member who logged in. The
  // time goes out with seconds: "14:00" on the page, "14:00:00" in the request.
  expect(
    backend.requests.findLast(({ path }) => path === 'GuiaMedico/agendamento')?.body,
  ).toMatchObject({
    horarioAgendamento: '14:00:00',
    beneficiarioLocalCpf: '16074825335',
    beneficiarioLocalNome: expect.stringMatching(/^Lúcia/i),
    beneficiarioLocalDataNascimento: '1951-10-30',
  });
});

test('forgets the lists of one tab in the other', async ({ page }) => {
  await page.goto('/guia-medico-corvina/busca');
  await botao(page, /^Cidade/).click();
  const buscaDeCidade = page.getByRole('searchbox', { name: 'Buscar cidade' });
  // A city that isn't in the list gives a message, and the field can be used again at once: part
  // of a name in small letters then finds "Guarulhos".
  await buscaDeCidade.fill('Guarujá');
  await expect(page.getByText('Nenhum resultado')).toBeVisible();
  await buscaDeCidade.fill('guarul');
  await botao(page, 'Guarulhos').click();
  await botao(page, 'Pesquisar').click();
  await expect(page.getByText('3 prestadores encontrados')).toBeVisible();
  await botao(page, 'Voltar').click();
  await page.getByText('Busca detalhada').click();
  await botao(page, 'Pesquisar').click();
  // The city was chosen in the first tab and gave 3 providers. The search from the other tab must
  // not be narrowed by it, so all 35 come back.
  await expect(page.getByText('35 prestadores encontrados')).toBeVisible();
});

test('opens the providers that the movements name, as far as they are known', async ({ page }) => {
  await page.goto('/guia-medico-corvina/movimentacoes-prestadores');
  await expect(botao(page, /Como substituto/)).toHaveCount(2);
  await expectNoFaults(page);
  await page.getByText('Exclusões').click();
  await botao(page, /Clínica Bom Retiro/).click();
  // A movement may name a provider that the guide no longer finds. The tap must then end in a
  // message, with the list still there for the next one.
  await expect(page.getByText('Não foi possível localizar este prestador')).toBeInViewport();
  await botao(page, /encerra\/encerrou/)
    .first()
    .click();
  await botao(page, 'Experiências').click();
  // Line breaks reach the app as a backslash and an "n"; the member must not see those two
  // characters.
  await expect(page.getByText('Acredito em consultas sem pressa.')).not.toContainText('\\n');
  await botao(page, 'Mais informações').click();
  await expect(botao(page, /Vestra Pleno Nacional/)).toBeVisible();
  await expectNoFaults(page);
});
