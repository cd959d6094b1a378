/*
 * Walks through the questionnaire with a fake service and checks where each ending leads. `abrir`
 * puts the opened page into the shared `tela`, which `responder` then uses, so `abrir` has to come
 * first. The outcomes are set by the answers of the two service calls: success leads to the new
 * password, and the various failures lead to `falha`.
 */
import { of, throwError } from 'rxjs';

import { abrirTela, marina } from '#test/tela-de-teste';
import { QuestionarioRecuperaSenhaPage } from './questionario-recupera-senha-page';

/**
 * The values of `indice` are undefined, 6 and 5. They neither match the positions nor rise, so
 * mixing up the two, or sorting by `indice`, would show.
 */
const perguntas = ['Ano?', 'Celular?', 'Sobrenome?'].map((pergunta, i) => ({
  // The back end leaves out `indice` when it is 0.
  indice: i ? 7 - i : undefined,
  pergunta,
  respostas: [{ resposta: `${pergunta} A` }, { resposta: `${pergunta} B` }],
}));
const recusa = { data: null, hasNotifications: true };
const semResposta = throwError(() => new Error('0'));
const falha = '/recuperar-senha-questionario-dezeviz/erro';

const getQuestionarioRecuperarSenhaDezeviz = vi.fn();
const postQuestionarioRecuperarSenhaDezeviz = vi.fn();
let tela: Awaited<ReturnType<typeof abrirTela<QuestionarioRecuperaSenhaPage>>>;

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  getQuestionarioRecuperarSenhaDezeviz.mockReturnValue(of({ data: perguntas }));
});

async function abrir(): Promise<void> {
  tela = await abrirTela(QuestionarioRecuperaSenhaPage, {
    getQuestionarioRecuperarSenhaDezeviz,
    postQuestionarioRecuperarSenhaDezeviz,
  });
}

/**
 * Sets the group's value and fires `ionChange` by hand, as a tap on the option would. The value is
 * the one bound to the radio.
 */
async function responder(opcao: number): Promise<void> {
  const grupo = tela.fixture.nativeElement.querySelector('ion-radio-group');
  grupo.value = grupo.querySelectorAll('ion-radio')[opcao].value;
  grupo.dispatchEvent(
    new CustomEvent('ionChange', { detail: { value: grupo.value }, bubbles: true }),
  );
  await tela.assentar();
}

it('goes on only with an answer, and sends all in the order of the questions', async () => {
  const aceito = { nome: 'Marina', dataNascimento: '', celular: '1', email: 'm', resultado: '99' };
  postQuestionarioRecuperarSenhaDezeviz.mockReturnValue(of({ data: aceito }));
  await abrir();
  await tela.tocar('Próxima');
  expect(tela.texto()).toMatch(/1\/3.*Ano\?.*Campo obrigatório/);

  await responder(0);
  expect(tela.texto()).not.toContain('Campo obrigatório');
  await tela.tocar('Próxima');
  await responder(1);
  // Going back and choosing B replaces the first answer, A. The second question is then passed
  // without a new choice, which shows that its answer was kept.
  await tela.tocar('Anterior');
  await responder(1);
  await tela.tocar('Próxima');
  await tela.tocar('Próxima');
  await responder(0);
  await tela.tocar('Concluir');

  const respostas = [
    { indice: 0, resposta: 'Ano? B' },
    { indice: 6, resposta: 'Celular? B' },
    { indice: 5, resposta: 'Sobrenome? A' },
  ];
  expect(postQuestionarioRecuperarSenhaDezeviz).toHaveBeenCalledExactlyOnceWith(
    marina.cpf,
    respostas,
    true,
  );
  expect(tela.abrirComoRaiz).toHaveBeenCalledWith(
    '/recuperar-senha-questionario-dezeviz/alterar-senha',
    { state: { codigo: '99' } },
  );
  // The `celular` of the answer is stored as the user's `telefone`.
  expect(tela.sessao.currentUserValue.usuario).toMatchObject({ telefone: '1', nome: 'Marina' });
});

// The first two cases fail on loading, so there is nothing to answer. The others use a single
// question, which makes "Concluir" available right away.
it.each([
  ['no questions', of({ data: [] }), undefined],
  ['questions that do not come', semResposta, undefined],
  ['wrong answers', of({ data: [perguntas[0]] }), of(recusa)],
  ['answers that do not arrive', of({ data: [perguntas[0]] }), semResposta],
])('ends with a failure after %s', async (_, questionario, resultado) => {
  getQuestionarioRecuperarSenhaDezeviz.mockReturnValue(questionario);
  postQuestionarioRecuperarSenhaDezeviz.mockReturnValue(resultado);
  await abrir();
  if (resultado) {
    await responder(0);
    await tela.tocar('Concluir');
  }
  await tela.assentar();
  expect(tela.abrirComoRaiz).toHaveBeenCalledExactlyOnceWith(falha, undefined);
  // The way to the failure page must not be held up by the question about lost answers.
  expect(tela.fixture.componentInstance.canDeactivate()).toBe(true);
});

it('asks before answers are lost', async () => {
  await abrir();
  const pagina = tela.fixture.componentInstance;
  expect(pagina.canDeactivate()).toBe(true);
  await responder(0);
  expect(pagina.canDeactivate()).toBe(false);

  const { title, actions } = tela.presentModal.mock.lastCall![0];
  expect(title).toBe('Sair da página?');
  // The second action is the one that leaves; after it the page lets go without asking again.
  actions[1].callback();
  expect(tela.abrirComoRaiz).toHaveBeenCalledWith('/login', undefined);
  expect(pagina.canDeactivate()).toBe(true);
});
