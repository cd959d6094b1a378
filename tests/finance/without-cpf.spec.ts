/*
 * Signs in as a member whose family includes Lúcia, with her CPF removed from the plan's answer,
 * and visits three pages in turn. Each must say that the CPF is missing, and the usage history
 * must also list no guides for her.
 */
import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';

test.use({ tenant: 'singular' });

interface Familia {
  beneficiarios: { nome: string; cpf: string }[];
}

test("never shows the holder's care under the name of somebody without a CPF", async ({ page }) => {
  // Set up before the login, so the pages visited later work from a family where Lúcia's cpf is
  // null and the others keep theirs.
  await changeAnswer(page, 'vestra/plano/familia', ({ beneficiarios }: Familia) => ({
    beneficiarios: beneficiarios.map((um) => (/Lúcia/i.test(um.nome) ? { ...um, cpf: null } : um)),
  }));
  await entrarPelaTela(page, members('singular')[0]);

  await page.goto('/produtos/relatorio-extrato-coparticipacao');
  // nth counts from 0, so this opens the second card.
  await page.locator('app-toogle-card-custom').nth(1).click();
  await page.getByRole('button', { name: /Dependente Lúcia/ }).click();
  await expect(page.getByRole('heading', { name: 'CPF não cadastrado' })).toBeVisible();

  await page.goto('/produtos/relatorio-historico-utilizacao');
  const guias = page.getByRole('button', { name: /GUIA:/ });
  // Ten guides before Lúcia is chosen prove that the list loads; without this, the zero below
  // could pass on a list that was always empty.
  await expect(guias).toHaveCount(10);
  await page.locator('saude-singular-beneficiario-selecionado-card:visible').click();
  await page.locator('ion-modal:visible').getByText('Lúcia').click();
  await expect(page.getByText('CPF não cadastrado')).toBeVisible();
  // The locator is evaluated afresh here, so it counts what remains after the switch to Lúcia.
  await expect(guias).toHaveCount(0);

  await page.goto('/orbel/protocolos-selecao-produto');
  await expect(page.getByText('O plano não tem o CPF desta pessoa')).toBeVisible();
});
