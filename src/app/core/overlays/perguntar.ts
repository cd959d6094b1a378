import type { Injector } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import type { ModalAction, ModalProps } from '#core/models/modal-props';
import { marcarLugar } from '#core/state/ainda-aqui';
import { fecharComVoltar } from './fechar-com-voltar';
import type { ModalService } from './modal-service';

type Botao = Omit<ModalAction, 'type' | 'callback'>;

/**
 * A yes-or-no question, in an alert with two buttons.
 *
 *     const pergunta = { title: 'Remover local salvo?', sim: 'Remover', nao: 'Cancelar' };
 *     if (await perguntar(this.modalService, pergunta)) await this.remover();
 */
export interface Pergunta extends Omit<ModalProps, 'actions' | 'inputs' | 'mensagem'> {
  /** The button that agrees. */
  sim: string | Botao;
  /**
   * The button with which the member declines. It has only an outline, and changes nothing. Closing the window
   * in any other way means the same.
   */
  nao: string | Botao;
  /** Puts the button `sim` first. */
  simPrimeiro?: boolean;
  /** For buttons with short labels: both fit on one line. */
  curtos?: boolean;
  /** Whether a tap outside the window closes it. Only an explicit false keeps it open. */
  fechaAoLado?: boolean;
}

/** Gives whether the member has agreed, once the window is closed. */
export async function perguntar(modalService: ModalService, pergunta: Pergunta): Promise<boolean> {
  let concordou = false;
  const janela = await confirmar(modalService, pergunta, () => (concordou = true));
  await janela.onDidDismiss();
  return concordou;
}

/**
 * Asks before `fazer`. It runs directly in the tap with which the member agrees, before the window is closed.
 * Some things work only then, such as opening another app. Gives the open window.
 */
export function confirmar(
  modalService: ModalService,
  { sim, nao, simPrimeiro, curtos, fechaAoLado, ...props }: Pergunta,
  fazer: () => unknown,
): Promise<HTMLIonModalElement> {
  const expand = curtos ? 'none' : undefined;
  const actions: ModalAction[] = [
    { expand, fill: 'outline', ...botao(nao), type: 'dismiss' },
    { expand, ...botao(sim), type: 'callback', callback: fazer },
  ];
  if (simPrimeiro) actions.reverse();
  return modalService.presentModal(
    { showCloseButton: false, ...props, actions },
    'alert',
    fechaAoLado,
  );
}

/**
 * For actions that browsers allow only in a tap, when the original tap is already over. Shows a window with one
 * button, runs `fazer` in the tap on it, and gives its result. Undefined if the member closes the window.
 */
export function oferecer<T>(
  modalService: ModalService,
  title: string,
  label: string,
  fazer: () => T | Promise<T>,
): Promise<T | undefined> {
  return new Promise((resolve, reject) => {
    const actions: ModalAction[] = [{ label, type: 'callback', callback: () => resolve(fazer()) }];
    modalService
      .presentModal({ title, actions })
      .then((janela) => janela.onDidDismiss())
      // After a tap on the button, the promise is already resolved.
      .then(() => resolve(undefined), reject);
  });
}

/**
 * Asks in the small alert window of Ionic, which photos and maps use. Gives whether the member has chosen
 * "Sim".
 */
export async function perguntarNoAparelho(
  injector: Injector,
  header: string,
  message: string,
): Promise<boolean> {
  const aqui = marcarLugar();
  const { AlertController } = await import('@ionic/angular/alert-controller');
  // The member has left the page while the window's code was loading.
  if (!aqui()) return false;
  const alerta = await injector.get(AlertController).create({
    header,
    message,
    buttons: [
      { text: 'Não', role: 'cancel' },
      { text: 'Sim', role: 'sim' },
    ],
  });
  fecharComVoltar(injector.get(Platform), alerta);
  await alerta.present();
  return (await alerta.onDidDismiss()).role === 'sim';
}

function botao(texto: string | Botao): Botao {
  return typeof texto === 'string' ? { label: texto } : texto;
}
