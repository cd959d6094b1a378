import { Service, inject } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SimuladorCoparticipacaoService } from './simulador-coparticipacao-service';
import { TipoTermo } from './tipo-termo';

/** Asks the member to accept the terms before the co-payment simulator opens. */
@Service()
export class TermoCopartService {
  private readonly simulador = inject(SimuladorCoparticipacaoService);
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);

  /**
   * Whether the member has accepted the terms, earlier or just now. Shows an error message itself if that can't
   * be loaded. Call it within `umaVez`.
   */
  async garantirAceite(): Promise<boolean> {
    const termo = await aindaAqui(
      dadosOuNada(this.simulador.GetTermoStatus(TipoTermo.SimuladorCopart)),
    );
    if (termo === undefined) {
      await this.modalService.showModalError(
        'Não foi possível abrir o simulador. Tente novamente.',
      );
      return false;
    }
    // There may be no record if the member has never accepted the terms.
    if (termo?.status) return true;
    const aceitou = await this.folhaService.abrir(
      () =>
        import('./aceitar-termo-modal/aceitar-termo-modal-component').then(
          (m) => m.AceitarTermoModalComponent,
        ),
      {},
    );
    return aceitou === true;
  }
}
