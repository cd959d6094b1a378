/*
 * Tells the member in a closable modal that their location couldn't be obtained, and hands back
 * the promise of `presentModal`.
 */
import type { ModalService } from '#core/overlays/modal-service';

export function avisarSemLocalizacao(modalService: ModalService): Promise<unknown> {
  return modalService.presentModal({
    title: 'Falha ao obter sua <br /> localização',
    description:
      'Por favor, tente novamente e, se o erro persistir, verifique as permissões do aplicativo no seu celular.',
    showCloseButton: true,
  });
}
