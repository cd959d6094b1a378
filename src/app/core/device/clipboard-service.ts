import { Service, inject } from '@angular/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { executar } from '#core/config/plugin';
import { ModalService } from '#core/overlays/modal-service';
import { oferecer } from '#core/overlays/perguntar';

/**
 * The one way to the clipboard. Safari copies only while it handles a tap: before anything is asked or
 * loaded. What comes later is offered by a button.
 */
@Service()
export class ClipboardService {
  private readonly modalService = inject(ModalService);

  /** Fails where nothing was copied, also when the member leaves the offer. */
  copy(text: string): Promise<void> {
    return executar(async () => {
      if (ehDispositivo()) {
        const { Clipboard } = await import('@capacitor/clipboard');
        // A phone takes nothing but a text, and a protocol may come as a number.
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
