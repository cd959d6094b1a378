import { ModalService } from './modal-service';

/** Asks before a request goes whose documents can't be added later. */
export async function confirmarEnvio(
  modalService: ModalService,
  enviar: () => unknown,
): Promise<void> {
  await modalService.presentModal(
    {
      title: 'Confirmação?',
      description: 'Certifique-se de que tenha encaminhado todos os documentos necessários.',
      showCloseButton: false,
      actions: [
        { label: 'Voltar', type: 'dismiss', fill: 'outline', expand: 'none' },
        { label: 'Continuar', type: 'callback', expand: 'none', callback: () => void enviar() },
      ],
    },
    'alert',
    false,
  );
}
