import { expect, test } from '../app.ts';
import { botao, campo, enviados, tocar } from '../steps.ts';

test.use({ tenant: 'singular', phone: 'android' });

test('sends an order whose codes were read and corrected, and keeps it after a failure', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  await page.goto('/produtos/novo-transcricao-exames');
  await expect(page.locator('transcricao-card')).toHaveCount(3);
  await tocar(page, /Concluída/);
  await expect(page.getByText('Pedido médico.jpeg')).toBeVisible();
  await tocar(page, 'Fechar');
  await tocar(page, 'Solicitar Transcrição');
  await tocar(page, 'Ok, entendi');
  await expect(page.getByAltText('Mapa das cidades')).toBeVisible();
  await tocar(page, 'Sim');
  await campo(page, 'Telefone').fill('(11) 98765-4321');
  await campo(page, 'E-mail').fill('antonio@exemplo.com.br');
  await campo(page, 'Profissional solicitante').fill('a');
  await page.locator('app-sugestoes button').first().click();
  await tocar(page, /^Exame Laboratorial$/);
  await tocar(page, 'Pedido médico dos exames codificados');
  await tocar(page, 'Câmera');
  await tocar(page, 'Aumentar Glicose');
  await tocar(page, /^Remover Hemograma/);
  await campo(page, 'Adicionar mais códigos').fill('creat');
  await tocar(page, /40301630/);
  await page.getByRole('button', { name: 'Adicionar anexo' }).scrollIntoViewIfNeeded();
  await tocar(page, 'Confirmar');
  await expect(page.getByText('2 códigos')).toBeVisible();
  await page.evaluate(() => phone.back());
  await tocar(page, /^Exame Laboratorial$/);
  await expect(page.getByText('2 códigos')).toBeVisible();

  backend.script('POST', 'Produto/novatranscricao/incluirProtocoloSpSadt', {
    status: 500,
    body: {},
    times: 1,
  });
  await tocar(page, 'Enviar Transcrição de Exame');
  await expect(page.getByText('Erro ao solicitar transcrição')).toBeVisible();
  await tocar(page, /^OK$/);
  await tocar(page, 'Enviar Transcrição de Exame');
  await expect(page.getByText('Transcrição gerada com Sucesso')).toBeVisible();
  await expect(page.locator('transcricao-card').first()).toContainText('Triagem');
  expect(backend.requests.findLast(({ path }) => path.endsWith('SpSadt'))?.body).toMatchObject({
    Telefone: '11987654321',
    spSadtSimplificado: {
      TipoPrestador: '1',
      nomeProfissionalNaoCadastrado: '',
      ProcedimentoSimplificado: [
        { codigo: '40302040', quantidade: 2 },
        { codigo: '40301630', quantidade: 1 },
      ],
    },
  });
});

test('sends an order to the staff, with the place where it is asked, and not without its codes', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  const secoes = /secoes\?area=8\b/;
  await page.route(secoes, (rota) => rota.fulfill({ status: 503 }));
  await page.goto('/produtos/transcricao-exames');
  await tocar(page, 'Solicitar Transcrição');
  await tocar(page, 'Ok, entendi');
  await expect(page.getByText('Guarulhos')).toBeVisible();
  await tocar(page, 'Não');
  await campo(page, 'Telefone').fill('11987654321');
  await tocar(page, /^Outros Exames$/);
  await expect(campo(page, 'Cidade')).toBeFocused();
  for (const nome of ['Cidade', 'Estado', 'Clínica ou hospital', 'Vestra da sua localidade'])
    await campo(page, nome).fill('Bahia');
  await tocar(page, /^Outros Exames$/);
  await expect(page.getByRole('button', { name: 'Enviar Transcrição de Exame' })).toBeDisabled();
  await tocar(page, 'Anexar arquivos');
  await tocar(page, 'Galeria');
  const foto = page.locator('app-anexo');
  await expect(foto).toBeVisible();
  await page.evaluate(() => phone.back());
  await tocar(page, /^Outros Exames$/);
  await expect(foto).toBeVisible();
  await tocar(page, 'Enviar Transcrição de Exame');
  await expect(page.getByText('Não foi possível preparar o envio')).toBeInViewport();
  await page.unroute(secoes);
  const pedido = { codigoMotivacao: 'OUT' };
  backend.script('POST', 'Produto/vestra/transcricao-exames', { status: 204, times: 1 });
  await tocar(page, 'Enviar Transcrição de Exame');
  await expect(page.getByText('não sabemos se o envio chegou')).toBeVisible();
  await tocar(page, 'Enviar Transcrição de Exame');
  await tocar(page, 'Copiar protocolo e fechar');
  expect(enviados(backend, /transcricao-exames$/)).toMatchObject([pedido, pedido]);
  await expect(page.locator('transcricao-card')).toHaveCount(4);
});

test('answers a questionnaire once the term is really recorded', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  backend.script('POST', 'produto/termo/getTermoConsentimentoValido', { body: { Valido: 'N' } });
  backend.script('POST', 'produto/termo/gravarTermoConsentimento', { body: null, times: 1 });
  await page.goto('/produtos/formularios-lumio-bem');
  await tocar(page, 'Aceitar');
  await expect(page.getByText('Erro ao gravar termo.').first()).toBeVisible();
  await tocar(page, 'Aceitar');
  await tocar(page, /Hábitos de vida/);
  await page.getByLabel('Nunca fumei').check();
  await tocar(page, 'Próximo');
  await expect(page.getByText('Passo 2 de')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Nunca fumei')).toBeChecked();
  await tocar(page, 'Voltar');
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
  await tocar(page, 'Próximo');
  await tocar(page, 'Enviar');
  await expect(page.getByText('Responda: Qual é o seu peso')).toBeVisible();
  await campo(page, /peso/).fill('78');
  await tocar(page, 'Enviar');
  await tocar(page, /^OK$/);
  await page.getByText('Para você').click();
  await expect(page.getByText('Cuidados diários com os pés')).toBeVisible();
});

test('registers a new patient, whose term is revoked only when the back end says so', async ({
  page,
  entrar,
  backend,
}) => {
  const membro = await entrar();
  const busca = 'produto/glicosimetro/getCodigoPaciente';
  backend.script('POST', busca, { status: 503 });
  await page.goto('/produtos/formularios-lumio-bem');
  await expect(botao(page, 'Tentar novamente')).toBeVisible();
  backend.script('POST', busca, {});
  backend.script('POST', busca, { status: 404, times: 1 });
  await tocar(page, 'Tentar novamente');
  await tocar(page, 'Aceitar');
  await tocar(page, 'Revogar Termo');
  expect(backend.requests.filter(({ path }) => /formulario-dinamico\/?$/.test(path))).toMatchObject(
    [{ body: { cPF: membro.person.cpf, snTitular: 'S', tpSexo: 'M', noPai: null } }],
  );

  backend.script('POST', 'produto/termo/cancelarTermoConsentimento', { status: 500, times: 1 });
  await tocar(page, /^Revogar$/);
  await expect(page.getByText('Erro ao revogar termo.').filter({ visible: true })).toBeVisible();
  await tocar(page, /^Revogar$/);
  await expect(page.getByText('Termo de consentimento revogado com sucesso!')).toBeInViewport();
  await expect(page).toHaveURL(/home/);
  await page.goto('/produtos/formularios-lumio-bem');
  await expect(page.getByRole('button', { name: 'Aceitar' })).toBeVisible();
});

test('brings the readings of a glucometer into the chart', async ({ page, entrar }) => {
  await entrar();
  await page.clock.install();
  await page.goto('/produtos/glicosimetro');
  await tocar(page, 'Aceitar');
  await tocar(page, 'Guide Me');
  await tocar(page, 'Sincronizar Dispositivo');
  await expect(botao(page, /Guide 4711/)).toBeInViewport({ ratio: 1 });
  await tocar(page, /Guide 4711/);
  await expect(page.getByText('Conectando a Guide 4711')).toBeVisible();
  await expect(page.locator('glicosimetro-detalhe').getByText(/^Para Antônio/)).toBeVisible();
  // The meter is new to the phone, and the member has to type its code first.
  for (let segundo = 0; segundo < 12; segundo++) await page.clock.fastForward(1000);
  await expect(page.getByText('Dispositivo conectado')).toBeVisible();
  for (let segundo = 0; segundo < 66; segundo++) await page.clock.fastForward(1000);
  await expect(page.getByText('Dados enviados com sucesso')).toBeInViewport();
  await tocar(page, /Dados Clínicos/);
  await expect(page.getByRole('listitem').filter({ hasText: '120 mg/dL' })).toBeVisible();
  await expect(page.getByText('Baixa: 57 mg/dL')).toBeVisible();
  await page.getByText('Baixa: 57 mg/dL').scrollIntoViewIfNeeded();
});

test('tells whoever has refused Bluetooth where to allow it', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  await page.evaluate(() => phone.answer({ permissions: 'refusal' }));
  await page.goto('/produtos/glicosimetro');
  await tocar(page, 'Aceitar', 'Guide Me', 'Sincronizar Dispositivo');
  await expect(page.getByText('Permita “Dispositivos por perto” nos ajustes')).toBeVisible();
});

test('opens a prescription', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/prescricao-eletronica');
  await page.locator('custom-treatment-card').first().getByRole('button').click();
  await expect(page.getByText('Um comprimido pela manhã')).toBeVisible();
});

test('asks for the plan where storage gives no answer, before it says that there is none', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (name, version) {
      return name === '__orbeldb' ? ({} as IDBOpenDBRequest) : open.call(this, name, version);
    };
  });
  await page.goto('/produtos/formularios-lumio-bem');
  await expect(page.getByText('Formulários pendentes')).toBeVisible();
  await expect(page.getByText('acompanha os beneficiários')).toBeHidden();
  await expect(botao(page, 'Aceitar')).toBeVisible();
});
