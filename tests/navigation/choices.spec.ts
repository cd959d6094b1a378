import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { card, chooseTime, search } from '../guides/insurer/steps.ts';
import { dia, proximo } from '../reimbursement/steps.ts';
import { botao, campo, escolher, janela, responder, segurar, texto, tocar } from '../steps.ts';

const HORA = /^\d\d:\d\d$/;
const mensagem = '/orbel/notificacoes';

/** The member taps a push message that leads to the notifications. */
async function tocarMensagem(page: Page): Promise<void> {
  const push = { title: 'Vestra', body: 'Olá', data: { rota: mensagem } };
  await page.evaluate((push) => phone.tapPush(push), push);
}

async function escolherRoda(page: Page, campo: RegExp): Promise<void> {
  await botao(page, campo).click();
  await janela(page).getByRole('button').last().click();
  await expect(janela(page)).toHaveCount(0);
}

const agendamentos = '/produtos/saude-seguradora-agendamentos';

/**
 * Each function makes a choice on a page, and gives the text that must still show the choice if the member
 * stays.
 */
const escolhas: Record<
  'dezeviz' | 'singular',
  Record<string, (page: Page) => Promise<string | RegExp>>
> = {
  dezeviz: {
    'the kind of professional of a booking': async (page) => {
      await page.goto(agendamentos);
      await tocar(page, 'Agendar atendimento', 'Consulta Telemedicina');
      await escolher(page, 'Tipo de profissional', 'Médico');
      return 'Médico';
    },
    'the hour to which a booking is moved': async (page) => {
      await page.goto(agendamentos);
      await tocar(page, 'Cardiologia', 'Reagendar', HORA, 'Confirmar Agendamento');
      return 'Revise as informações';
    },
    'the person of a booking from the guide': async (page) => {
      await search(page, 'Consultórios e clínicas', 'Cardiologia');
      await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
      await tocar(page, /Davi/);
      return 'Selecione as opções de seu agendamento';
    },
    'the hour with a family doctor': async (page) => {
      await chooseTime(page, 'Paulo Henrique');
      return 'Localização';
    },
    'the kind of care of an authorisation': async (page) => {
      await page.goto('/produtos/saude-seguradora-autorizacoes/solicitar');
      await escolher(page, 'Tipo de atendimento', 'Exames');
      await responder(page, 'Continuar');
      return 'Exames';
    },
    'the first step of a notice of damage': async (page) => {
      await page.goto('/produtos/comunicar-sinistro-ramos-elementares');
      await campo(page, /^Nome do segurado/).fill('Marina Souza');
      return 'Dados cadastrais';
    },
    'how much to withdraw from a pension': async (page) => {
      await page.goto('/produtos/previdencia-detalhes/80450117');
      await tocar(page, 'Simular e Resgatar', 'Realizar Cadastro', 'Próximo', 'Concordar');
      await tocar(page, 'Identificação Facial', 'Iniciar cadastro');
      await tocar(page, /Voltar para previdência|^Continuar$/);
      await page.getByRole('radio', { name: /Regime regressivo/ }).check();
      await tocar(page, 'Continuar');
      await page.getByRole('radio', { name: /Resgate total/ }).check();
      await tocar(page, 'Continuar');
      return '63.715,01';
    },
  },
  singular: {
    'the specialty of a consultation': async (page) => {
      await page.goto('/produtos/saude-singular-teleconsulta');
      await tocar(page, 'Solicitar consulta', /^Presencial/);
      await escolher(page, 'Especialidade', 'Ortopedia e Traumatologia');
      await expect(texto(page, 'Nova consulta')).toBeVisible();
      await tocar(page, 'Próximo');
      return 'Onde você quer ser atendido?';
    },
    'the specialty at a regional clinic': async (page) => {
      await page.goto('/guia-medico-corvina');
      await tocar(page, 'Buscar atendimento');
      await page.getByRole('textbox', { name: 'Buscar por' }).fill('gabriela');
      await tocar(page, 'Pesquisar');
      await botao(page, /^Gabriela/)
        .first()
        .click();
      await tocar(page, 'Agendar');
      await escolherRoda(page, /^Especialidade/);
      return 'Clínica Médica';
    },
    'a document that is still on its way': async (page) => {
      await segurar(page, /Comum\/arquivos/);
      await page.goto('/produtos/reembolsos/solicitar-reembolso');
      await escolher(page, 'Tipo de procedimento', 'Exames');
      await campo(page, 'Data do procedimento').fill(dia(-2));
      await campo(page, 'Valor total do procedimento').fill('400');
      await proximo(page, 'Documentos necessários');
      await tocar(page, /^Anexar Recibo/, 'Tirar uma foto');
      return 'Enviando';
    },
  },
};

for (const tenant of ['dezeviz', 'singular'] as const) {
  test.describe(tenant, () => {
    test.use({ tenant, phone: 'android' });
    test.beforeEach(({ entrar }) => entrar());

    for (const [escolha, escolher] of Object.entries(escolhas[tenant])) {
      test(`a message asks before it takes along ${escolha}`, async ({ page }) => {
        const escolhido = await escolher(page);
        await expect(texto(page, escolhido)).toBeVisible();
        await tocarMensagem(page);
        await responder(page, 'Voltar');
        await expect(texto(page, escolhido)).toBeVisible();
        await tocarMensagem(page);
        await responder(page, 'Sair');
        await expect(page).toHaveURL(mensagem);
        await page.evaluate(() => phone.back());
        await expect(page).toHaveURL('/orbel/home');
      });
    }
  });
}

test.describe('nobody is asked', () => {
  test.use({ phone: 'android' });
  test.beforeEach(({ entrar }) => entrar());

  test('over what is only read, before the first choice, or once it is booked', async ({
    page,
  }) => {
    const abrirMensagem = async () => {
      await tocarMensagem(page);
      await expect(page).toHaveURL(mensagem);
    };
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await expect(card(page, 'Ricardo Menezes')).toBeVisible();
    await abrirMensagem();

    await page.goto(agendamentos);
    await tocar(page, 'Agendar atendimento', 'Consulta Telemedicina');
    await expect(botao(page, /^Tipo de profissional/)).toBeEnabled();
    await abrirMensagem();

    await page.goto(agendamentos);
    await tocar(page, 'Cardiologia', 'Reagendar', HORA, 'Confirmar Agendamento', 'Confirmar');
    await page.getByRole('checkbox', { name: 'Declaro que li os alertas acima' }).check();
    await responder(page, 'Confirmar');
    await expect(botao(page, 'Fechar')).toBeEnabled();
    await abrirMensagem();
  });
});
