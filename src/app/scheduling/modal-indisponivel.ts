/*
 * Opens an error dialog with two ways out, calling the service centre or closing, and reports the
 * chosen one to the optional `registrar`. The result is the promise of the dialog itself.
 */
import type { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import type { ModalService } from '#core/overlays/modal-service';
import { numeroParaLigar } from '#core/text/telefone';

/** Tells members that a provider of the guide can't be booked in the app, and offers to call. */
export function modalIndisponivel(
  modalService: ModalService,
  links: LinkExternoService,
  registrar?: (acao: 'ligarCent' | 'fechar') => void,
): Promise<unknown> {
  const ligarParaCentral = () => {
    // Reported before the dialler is opened, as the app may then go to the background.
    registrar?.('ligarCent');
    links.abrirNavegadorExternoSemAlertaSaida(
      `tel:${numeroParaLigar(environment.telefoneCentral)}`,
    );
  };
  // The close button is hidden, which leaves the two actions below, and both report what the
  // member chose.
  return modalService.presentModal(
    {
      title: 'Agendamento indisponível',
      description: `Não foi possível exibir a agenda do prestador. Verifique as condições do seu plano ou entre em contato com nossa Central de Atendimento ao Cliente ${environment.telefoneCentral}.`,
      showCloseButton: false,
      icon: 'fal fa-exclamation-circle red',
      actionsClasses: ['flex-col'],
      actions: [
        {
          label: 'Ligar para Central de atendimento',
          type: 'callback',
          fill: 'outline-forced',
          callback: ligarParaCentral,
        },
        { label: 'Fechar', type: 'callback', fill: 'clear', callback: () => registrar?.('fechar') },
      ],
    },
    'error',
  );
}
