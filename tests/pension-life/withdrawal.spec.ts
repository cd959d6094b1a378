import { expect, test } from '../app.ts';
import { expectNoFaults } from '../expect-no-faults.ts';
import { anexar, enviados, escolher, preencher } from '../steps.ts';

// The face check's six pictures take their time.
test.slow();

const root = 'Produto/dezeviz/previdencia';

test("leads a minor through the face check, and pays everything into the guardian's account", async ({
  page,
  entrar,
  backend,
}) => {
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await entrar();
  const data = {
    permiteManterRisco: true,
    participante: { idade: 16 },
    responsavelLegal: {
      nome: 'ANA LIMA',
      cpf: '52998224725',
      parentescoEnum: 'MAE',
      sexoEnum: 'FEMININO',
    },
  };
  backend.script('POST', `${root}/consultar-parametros`, { body: { data } });
  await page.goto('/produtos/previdencia-detalhes/80450117');
  for (const name of [
    'Simular e Resgatar',
    'Realizar Cadastro',
    'Próximo',
    'Concordar',
    'Identificação Facial',
    'Iniciar cadastro',
  ])
    await tap(name);
  await tap(/Voltar para previdência|^Continuar$/);

  await expect(page.getByText('R$ 1.687,82').first()).toBeVisible();
  await page.getByRole('radio', { name: /Regime regressivo/ }).check();
  await expectNoFaults(page);
  await tap('Continuar');
  await page.getByRole('radio', { name: /Resgate total/ }).check();
  await tap('Continuar');
  await expect(page.getByText('63.715,01')).toBeVisible();
  await tap('Ir para o resgate');

  await tap('Continuar');
  await page
    .getByRole('radiogroup', { name: /manter sua proposta/ })
    .getByLabel('Sim')
    .check();
  await tap('Continuar');
  await page
    .getByRole('radiogroup', { name: /residência fiscal/ })
    .getByLabel('Não')
    .check();
  await expect(page.getByRole('button', { name: /^País/ })).toContainText('Brasil');
  await page
    .getByRole('radiogroup', { name: /residência fiscal/ })
    .getByLabel('Sim')
    .check();
  await escolher(page, 'País', 'França');
  await preencher(page, { NIF: 'AB12' });
  await tap('Continuar');
  await page.getByLabel('Responsável legal').check();
  await tap(/^Banco/);
  await page
    .locator('ion-modal')
    .getByText(/Banco Nacional/)
    .click();
  await page.getByLabel('Conta poupança').check();
  await preencher(page, { Agência: '1234', Conta: '556677', Dígito: '8' });
  await tap('Continuar');
  await preencher(page, { 'Data de nascimento': '05/03/1980' });
  await escolher(page, 'Estado civil', 'União Estável');
  await tap('Continuar');
  await anexar(page);
  await tap('Continuar');
  await expect(page.getByText('Preencha todos os campos')).toBeInViewport();
  await anexar(page, 1, 'conta.pdf');
  await tap('Continuar');
  await expectNoFaults(page);

  // The face check has expired while the form was filled in. The form stays open below the next check.
  const verificacao = 'biometriaFacial/check-hash';
  backend.script('GET', verificacao, { body: { data: { response: false } } });
  await tap(/^Solicitar$/);
  await expect(page).toHaveURL(/biometria-facial-seguros\/autenticacao/);
  await page.getByRole('button', { name: 'Voltar' }).last().click();
  backend.script('GET', verificacao, {});

  const pedido = `${root}/novo-simulador-resgate`;
  backend.script('POST', pedido, { status: 204, times: 1 });
  await tap(/^Solicitar$/);
  await expect(page.getByText(/não sabemos se o envio chegou/)).toBeVisible();
  backend.requests.length = 0;

  backend.script('POST', pedido, { delay: 1500 });
  await page.getByRole('button', { name: /^Solicitar$/ }).dblclick();
  await page.locator('produtos-previdencia-resgate generic-header').getByRole('button').click();
  await tap('Acompanhar pedido');
  expect(enviados(backend, 'novo-simulador-resgate')).toMatchObject([
    {
      resgateTotal: true,
      manterRisco: true,
      valorTotalResgate: 84_390.75,
      valorTotalLiquido: 63_715.01,
      participante: { paisResidenciaFiscal: 'FRA' },
      responsavelLegal: {
        nome: 'Ana Lima',
        cpf: '52998224725',
        dataNascimento: '1980-03-05',
        estadoCivil: 'UNIAO_ESTAVEL',
      },
      contaPagamento: {
        conta: '556677',
        tipoConta: 'POUPANCA',
        verificada: false,
        titularidade: 'RESPONSAVEL_LEGAL',
      },
    },
  ]);
  await tap('Pedido 51201');
  await expect(page.getByText('556677')).toBeVisible();
  await expect(page.getByText('França')).toBeVisible();
  await expectNoFaults(page);

  // The face check has expired since.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Pedido 51201' })).toBeVisible();
  backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: false } } });
  // The list has just checked this, and the app uses that answer for a second: let some time pass.
  await page.clock.setSystemTime(Date.now() + 5000);
  await tap('Pedido 51201');
  await expect(page).toHaveURL(/biometria-facial-seguros\/autenticacao/);
});
