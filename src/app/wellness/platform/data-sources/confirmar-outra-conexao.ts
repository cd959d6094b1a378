import type { ModalService } from '../../../core/overlays/modal-service';

/** Two data sources may count the same steps twice: the member decides. */
export async function confirmarOutraConexao(
  modalService: ModalService,
  conectar: () => unknown,
): Promise<void> {
  await modalService.presentModal({
    title: 'Conectar mais de um dispositivo ou app?',
    description:
      'Ao conectar mais de um dispositivo ou app, o Zad-iziro poderá estar sujeito a contar mais de uma vez o mesmo tipo de dado.',
    showCloseButton: false,
    actions: [
      { label: 'Cancelar', type: 'dismiss', fill: 'outline', expand: 'none' },
      { label: 'Continuar', type: 'callback', expand: 'none', callback: () => void conectar() },
    ],
  });
}
