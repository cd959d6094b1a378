import type { ModalService } from './modal-service';

/** Asks before a page closes that holds what the member has typed, and says what is lost; `sair` leaves it. */
export async function confirmarSaida(
  modalService: ModalService,
  sair: () => unknown,
  perda = 'Ao sair desta página os dados preenchidos no formulário serão desfeitos.',
): Promise<void> {
  await modalService.presentModal(
    {
      title: 'Sair da página?',
      description: perda,
      showCloseButton: false,
      actions: [
        { label: 'Voltar', type: 'dismiss', fill: 'outline', expand: 'none' },
        { label: 'Sair', type: 'callback', color: 'primary', expand: 'none', callback: sair },
      ],
    },
    'alert',
    false,
  );
}
