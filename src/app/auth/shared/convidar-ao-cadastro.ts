import type { ModalService } from '#core/overlays/modal-service';

/** Invites people without an account to sign up. The window has no other button. */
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
  // The browser's back button closes the window, together with the page that has opened it.
  const fechar = () => void convite.then((janela) => janela.dismiss());
  window.addEventListener('popstate', fechar, { once: true });
  await convite;
}
