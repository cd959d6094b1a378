import { expect, test } from '../app.ts';
import { botao, campo, responder, texto } from '../steps.ts';

const RAIZ = '/produtos/saude-seguradora-reembolsos';

test('the face stands before each request, and the request goes on after it', async ({
  page,
  entrar,
}) => {
  test.slow();
  await entrar();
  // The form also asks for the face check when it is opened by its URL.
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  await responder(page, 'Entendi');
  await botao(page, /Marina Souza/).click();
  await responder(page, 'Realizar Cadastro');
  for (const passo of ['Próximo', 'Concordar', 'Identificação Facial', 'Iniciar cadastro'])
    await botao(page, passo).click();
  await botao(page, /^Seguir com/).click();
  await botao(page, /Marina Souza/).click();
  await expect(texto(page, 'Passo 1 de 4')).toBeVisible();

  // If the member leaves at the choice of the patient, the face check doesn't count for the next form.
  await page.goto(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await botao(page, 'Iniciar reconhecimento').click();
  await botao(page, /^Seguir com/).click();
  await expect(botao(page, /Marina Souza/)).toBeVisible();
  await botao(page, 'Voltar').click();
  await page.evaluate((formulario) => {
    history.pushState(null, '', formulario);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `${RAIZ}/solicitar-reembolso/solicitar`);
  await expect(botao(page, 'Iniciar reconhecimento')).toBeVisible();

  await page.goto(`${RAIZ}/historico`);
  await botao(page, /Pago/).first().click();
  await botao(page, 'Novo pedido a partir deste').click();
  await botao(page, 'Iniciar reconhecimento').click();
  await botao(page, /^Seguir com/).click();
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('380,00');
  await botao(page, 'Voltar').click();
  await expect(page).toHaveURL(`${RAIZ}/historico`);
});
