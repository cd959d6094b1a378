import { ModalService } from './modal-service';
import { confirmar } from './perguntar';

/** Asks before a request is sent to which no documents can be added later. */
export async function confirmarEnvio(
  modalService: ModalService,
  enviar: () => unknown,
): Promise<void> {
  await confirmar(
    modalService,
    {
      title: 'Confirmação?',
      description: 'Certifique-se de que tenha encaminhado todos os documentos necessários.',
      nao: 'Voltar',
      sim: 'Continuar',
      curtos: true,
      fechaAoLado: false,
    },
    () => void enviar(),
  );
}
