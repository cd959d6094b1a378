/*
 * Asks yes-or-no questions in real Ionic modals and answers them in the ways a member can.
 * `perguntar` is checked by the boolean it resolves with, `confirmar` by the modal it gives back
 * and by the calls of its callback. The helpers search the whole document, so only one modal may
 * be open at a time, and each test ends with its modal dismissed.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { CONTEUDOS_MODAL } from '#core/overlays/conteudo-modal';
import { ModalService } from '#core/overlays/modal-service';
import { type Pergunta, confirmar, perguntar } from '#core/overlays/perguntar';
import { CONTEUDOS_UI } from '#ui/overlays';

describe('a yes-or-no question', () => {
  // The base that the tests spread and change. Its labels are also how `tocar` finds the buttons.
  const EXCLUIR: Pergunta = { title: 'Excluir a conta?', nao: 'Manter', sim: 'Excluir' };
  let modalService: ModalService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ useSetInputAPI: true, animated: false }),
        { provide: CONTEUDOS_MODAL, useValue: CONTEUDOS_UI },
      ],
    });
    modalService = TestBed.inject(ModalService);
  });

  // Looks again at each call: `perguntar` gives back the answer, not the modal, and after the
  // answer there must be none left.
  const janela = () => document.querySelector('ion-modal')!;
  const botoes = () => [...janela().querySelectorAll('ion-button')];
  const rotulos = () => botoes().map(({ textContent }) => textContent.trim());
  // The modal opens asynchronously. Without this wait the answer would look for buttons that don't
  // exist yet.
  const aberta = () => vi.waitFor(() => expect(botoes()).toHaveLength(2));
  // Finds the button by its text, so a test doesn't depend on the order of the buttons. An unknown
  // label throws.
  const tocar = (rotulo: string) => botoes()[rotulos().indexOf(rotulo)].click();

  // Each row has a name, the question, the way to answer and the expected result. Whatever isn't
  // the agreeing button has to count as false, including a dismissal from the backdrop that
  // carries no data.
  it.each<[string, Pergunta, () => unknown, boolean]>([
    ['the button that agrees', EXCLUIR, () => tocar('Excluir'), true],
    [
      'the same where it comes first',
      { ...EXCLUIR, simPrimeiro: true },
      () => tocar('Excluir'),
      true,
    ],
    ['the safe button', EXCLUIR, () => tocar('Manter'), false],
    [
      'the close mark',
      { ...EXCLUIR, showCloseButton: true },
      () => janela().querySelector<HTMLElement>('[aria-label="Fechar"]')!.click(),
      false,
    ],
    ['a tap beside it', EXCLUIR, () => janela().dismiss(undefined, 'backdrop'), false],
  ])('is answered by %s', async (_, pergunta, responder, resposta) => {
    // Not awaited here, since the promise settles only with the answer given below.
    const respondida = perguntar(modalService, pergunta);
    await aberta();
    responder();
    expect(await respondida).toBe(resposta);
    expect(janela()).toBeNull();
  });

  // Each row has a name, the changes to `EXCLUIR`, the labels, the fills and whether a tap beside
  // the modal closes it. In the last row "outline" is expected as "clear", which is what
  // `preenchimento` makes of it for the insurer.
  it.each<[string, Partial<Pergunta>, string[], string[], boolean]>([
    ['as it is', {}, ['Manter', 'Excluir'], ['clear', 'solid'], true],
    ['the other way round', { simPrimeiro: true }, ['Excluir', 'Manter'], ['solid', 'clear'], true],
    [
      'with a safe button that stands out, and no way past the buttons',
      {
        nao: { label: 'Manter', fill: 'solid' },
        sim: { label: 'Sair', fill: 'outline' },
        fechaAoLado: false,
      },
      ['Manter', 'Sair'],
      ['solid', 'clear'],
      false,
    ],
  ])('is shown %s', async (_, mudancas, textos, formas, fechaAoLado) => {
    const modal = await confirmar(modalService, { ...EXCLUIR, ...mudancas }, vi.fn());
    expect(rotulos()).toEqual(textos);
    expect(botoes().map(({ fill }) => fill)).toEqual(formas);
    expect(modal.backdropDismiss).toBe(fechaAoLado);
    expect(modal.querySelector('[aria-label="Fechar"]')).toBeNull();
    await modal.dismiss();
  });

  it('acts at the tap that agrees, and at no other', async () => {
    const excluir = vi.fn();
    const recusada = await confirmar(modalService, EXCLUIR, excluir);
    tocar('Manter');
    // Waits until the modal is gone, so that a callback run during the closing would be noticed
    // too.
    await recusada.onDidDismiss();
    expect(excluir).not.toHaveBeenCalled();

    const aceita = await confirmar(modalService, EXCLUIR, excluir);
    tocar('Excluir');
    // Checked before the dismissal is awaited: the callback has to run during the tap itself.
    expect(excluir).toHaveBeenCalledOnce();
    await aceita.onDidDismiss();
  });
});
