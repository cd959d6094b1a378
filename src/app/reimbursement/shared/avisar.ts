import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';

/**
 * Opens a modal with a single button. Returns whether the member tapped that button, and didn't just close the
 * modal.
 */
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
