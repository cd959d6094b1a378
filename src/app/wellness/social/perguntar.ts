/*
 * Opens a modal with two buttons and runs the given action only when the confirming one is
 * pressed.
 */
import { ModalService } from '../../core/overlays/modal-service';

interface Pergunta {
  title: string;
  description: string;
  nao?: string;
  sim?: string;
  color?: 'primary' | 'danger';
}

/** Asks before something that can't be undone. */
export function perguntar(
  modalService: ModalService,
  { nao = 'Não', sim = 'Sim', color = 'primary', ...textos }: Pergunta,
  fazer: () => unknown,
): void {
  // Nothing is returned to the caller, so whatever depends on the answer belongs in `fazer`, whose
  // own result is ignored.
  void modalService.presentModal({
    ...textos,
    showCloseButton: false,
    actions: [
      { label: nao, type: 'dismiss', fill: 'outline', expand: 'none' },
      { label: sim, type: 'callback', color, expand: 'none', callback: () => void fazer() },
    ],
  });
}
