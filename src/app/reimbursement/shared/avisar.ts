import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';

/** Whether the member took the one way on, and not a way out. */
export async function avisar(
  modalService: ModalService,
  props: ModalProps,
  label = 'Entendi',
): Promise<boolean> {
  let confirmou = false;
  const modal = await modalService.presentModal({
    showCloseButton: false,
    ...props,
    actions: [{ label, type: 'callback', callback: () => (confirmou = true) }],
  });
  await modal.onDidDismiss();
  return confirmou;
}
