import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { ModalService } from '#core/overlays/modal-service';

/** Shows the entries of a menu section in a sheet. */
@Service()
export class AcaoMenuService {
  private readonly modalService = inject(ModalService);

  onAcao(secao: Secao): Promise<HTMLIonModalElement> {
    return this.modalService.presentModal({ secao }, 'menu-secao');
  }
}
