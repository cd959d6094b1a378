/*
 * Asks before a second connection and hands `confirmar` a callback that starts `conectar` and
 * drops its result, so the promise returned here doesn't tell whether the connection worked.
 */
import type { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';

/** Two data sources may count the same steps twice: the member decides. */
export async function confirmarOutraConexao(
  modalService: ModalService,
  conectar: () => unknown,
): Promise<void> {
  await confirmar(
    modalService,
    {
      title: 'Conectar mais de um dispositivo ou app?',
      description:
        'Ao conectar mais de um dispositivo ou app, o Zad-iziro poderá estar sujeito a contar mais de uma vez o mesmo tipo de dado.',
      nao: 'Cancelar',
      sim: 'Continuar',
      curtos: true,
    },
    () => void conectar(),
  );
}
