/*
 * Runs the insurer's first recovery page through a table of lookup answers: a row types a CPF,
 * presses Próximo and names the text or route that must follow. The lookup is a mock that answers
 * { data: null } overlaid with the row's own fields.
 */
import { of } from 'rxjs';

import { digitosCpf } from '#core/text/cpf';
import { abrirTela, marina } from '#test/tela-de-teste';
import { RecuperarSenhaHomeDezevizPage } from './recuperar-senha-home-dezeviz-page';

const semPlano = { cpf: 'CPF sem plano.' };
const pendente = { aguardandoConfirmacao: true };
const codigo = '/insere-senhatemp-dezeviz/email';

it.each([
  ['a wrong CPF', '529.982.247-26', {}, 'CPF inválido'],
  ['a refused one', marina.cpf, { hasNotifications: true, notifications: semPlano }, semPlano.cpf],
  ['an unknown one', marina.cpf, { data: { primeiroAcesso: true } }, 'Não te identificamos'],
  ['a member', marina.cpf, { data: { usuario: { cpf: '***.982.247-**' } } }, codigo],
  ['an unfinished sign-up', marina.cpf, { data: pendente }, codigo],
  [
    'one whose code is known',
    marina.cpf,
    { data: { ...pendente, cadastroSincronizadoDezeviz: true } },
    '/insere-codigo',
  ],
])('answers %s', async (_, cpf, resposta, esperado) => {
  const buscarUsuarioDezeviz = vi.fn(() => of({ data: null, ...resposta }));
  const tela = await abrirTela(RecuperarSenhaHomeDezevizPage, { buscarUsuarioDezeviz });
  await tela.digitar('cpf', cpf);
  await tela.tocar('Próximo');

  // A row that leads on is checked by its route, and one that stays on the page by the text shown.
  expect(tela.avancar.mock.lastCall?.[0] ?? tela.texto()).toContain(esperado);
  // An invalid CPF must be stopped by the form's validators, before any lookup.
  expect(buscarUsuarioDezeviz).toHaveBeenCalledTimes(esperado === 'CPF inválido' ? 0 : 1);
  // The typed CPF is kept for the next page.
  expect(digitosCpf(tela.sessao.currentUserValue.usuario.cpf)).toBe(marina.cpf);
});
