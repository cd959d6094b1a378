import type { Injector } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import type { ModalAction, ModalProps } from '#core/models/modal-props';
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
  /** The safe one, an outline: nothing happens. To close the window in any other way means the same. */
  nao: string | Botao;
  /** Puts the button that agrees first. */
  simPrimeiro?: boolean;
  /** For buttons with few words, which share a line. */
  curtos?: boolean;
  /** Only an explicit false keeps the window open when the member taps beside it. */
  fechaAoLado?: boolean;
}

/** Whether the member agreed, once the window is gone. */
export async function perguntar(modalService: ModalService, pergunta: Pergunta): Promise<boolean> {
  let concordou = false;
  const janela = await confirmar(modalService, pergunta, () => (concordou = true));
  await janela.onDidDismiss();
  return concordou;
}

/**
 * Asks before `fazer`, which runs at the very tap that agrees: for what must not wait until the window is
 * gone, such as opening another app. Gives the open window.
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
 * For what browsers do only at a tap, once it can be done: runs at the tap on this one button, and gives what
 * comes of it. Nothing when the member closes the window.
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
      // After a tap this changes nothing.
      .then(() => resolve(undefined), reject);
  });
}

/** Whether the member said "Sim" in one of the phone's small alerts, which photos and maps ask in. */
export async function perguntarNoAparelho(
  injector: Injector,
  header: string,
  message: string,
): Promise<boolean> {
  const { AlertController } = await import('@ionic/angular/alert-controller');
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
