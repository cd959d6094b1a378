import type { ModalService } from '#core/overlays/modal-service';

/** Tells whoever has no account how quickly there is one. It leads nowhere but to the sign-up. */
export async function convidarAoCadastro(
  modalService: ModalService,
  cadastrar: () => unknown,
  imagerUrl?: string,
): Promise<void> {
  const convite = modalService.presentModal(
    {
      title: 'Você precisa se cadastrar',
      description: 'É rapidinho, leva menos de 1 minuto.',
      imagerUrl,
      showCloseButton: false,
      actions: [
        {
          label: 'Fazer cadastro',
          type: 'callback',
          color: 'primary',
          expand: 'block',
          callback: cadastrar,
        },
      ],
    },
    'alert',
    false,
  );
  // A browser's way back closes it, and leaves the page that asked.
  const fechar = () => void convite.then((janela) => janela.dismiss());
  window.addEventListener('popstate', fechar, { once: true });
  await convite;
}
