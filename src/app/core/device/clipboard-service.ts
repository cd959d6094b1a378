import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { ModalService } from '#core/overlays/modal-service';
import { oferecer } from '#core/overlays/perguntar';

/**
 * The app copies to the clipboard only here. Safari allows copying only while it handles a tap, before anything
 * has been awaited. If that is too late, a window with a button offers a new tap.
 */
@Service()
export class ClipboardService {
  private readonly modalService = inject(ModalService);

  /** Fails if nothing was copied, also when the member closes the window that offers the button. */
  copy(text: string): Promise<void> {
    return executar(async () => {
      if (ehDispositivo()) {
        const { Clipboard } = await import('@capacitor/clipboard');
        // The plugin accepts only a string. A protocol number may arrive as a number.
        return Clipboard.write({ string: String(text) });
      }
      const copiar = () => navigator.clipboard.writeText(text).then(() => true);
      const copiou = await copiar().catch(() =>
        oferecer(this.modalService, 'O texto está pronto', 'Copiar', copiar),
      );
      if (!copiou) throw new ErroDispositivo('cancelado', 'Nada foi copiado');
    });
  }
}
