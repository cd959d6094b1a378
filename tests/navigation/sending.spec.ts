import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { campo, preencher, segurar, tocar } from '../steps.ts';

const nova = 'Azul@2025x';

interface Formulario {
  endereco: string;
  /** Fills in everything but the password. */
  preencher: (page: Page) => Promise<void>;
  senha: string;
  /** The button that sends the form. Without it, the Enter key does. */
  enviar?: string;
  caminho: string;
}

const formularios: Record<string, Formulario> = {
  'the log-in': {
    endereco: '/login',
    preencher: (page) => preencher(page, { CPF: '529.982.247-25' }),
    senha: 'Senha',
    caminho: '**/Login',
  },
  'a page': {
    endereco: '/orbel/alterar-senha',
    preencher: (page) =>
      preencher(page, { 'Insira uma senha': nova, 'Repita a mesma senha': nova }),
    senha: 'Senha atual',
    enviar: 'Cadastrar senha',
    caminho: '**/alterar-senha*',
  },
  'a window': {
    endereco: '/orbel/dados-cadastrais',
    preencher: async (page) => {
      await tocar(page, 'Alterar E-mail');
      await preencher(page, { 'E-mail': 'nova@exemplo.com' });
    },
    senha: 'Informe sua senha',
    enviar: 'Salvar',
    caminho: '**/alterar-dados-cadastrais-perfil',
  },
};

for (const [onde, { endereco, caminho, enviar, ...formulario }] of Object.entries(formularios)) {
  test(`${onde} takes no changes while it is sent, and is at the wrong field after a refusal`, async ({
    page,
    entrar,
  }) => {
    if (endereco !== '/login') await entrar();
    await page.goto(endereco);
    await formulario.preencher(page);
    const senha = campo(page, formulario.senha);
    await senha.fill('Errada@123');
    const soltar = await segurar(page, caminho);
    await (enviar ? tocar(page, enviar) : senha.press('Enter'));
    await expect(senha).not.toBeFocused();
    await senha.focus();
    await expect(senha).not.toBeFocused();
    soltar();
    await expect(senha).toBeFocused();
  });
}
