import { expect, test } from '../app.ts';
import { controls, sent } from './steps.ts';

const address = '/produtos/previdencia-dados-cadastrais/atualizacao';

test.use({ phone: 'android' });
// The pictures of the face take their time.
test.slow();

test("a pension's e-mail is saved only after the face check", async ({ page, backend, entrar }) => {
  const { tap, field, heading } = controls(page);
  const saved = () =>
    sent(backend, 'previdencia/dadosCadastrais').filter((body) => 'emails' in (body as object));
  await entrar();
  backend.script('GET', 'biometriaFacial/status', { body: { data: true } });
  backend.script('POST', 'biometriaFacial/v2/autenticacao', {
    body: { data: { id: 1, status: 'OK' } },
  });
  // What an address says about a check counts for nothing.
  await page.goto(`${address}?isAutenticationSuccess=true`);
  await tap('E-mails');
  await field('E-mail').fill('nova@exemplo.com');
  await tap('Enviar alterações');
  await tap('Iniciar reconhecimento');
  await expect(heading('realizada com sucesso')).toBeVisible({ timeout: 30_000 });
  expect(saved()).toEqual([]);

  await tap('Continuar');
  await expect(heading('Alterações enviadas')).toBeVisible();
  expect(saved()).toMatchObject([
    {
      emails: [{ edEmail: 'nova@exemplo.com' }],
      telefones: [{ tipoTelefone: 'Celular' }, { tipoTelefone: 'Residencial' }],
    },
  ]);
});
