/*
 * Fetches the status of the terms and then takes one of three ways. Without an answer it shows an
 * alert, with a truthy status it goes to the permissions page, and otherwise it opens the modal
 * with the terms. The family goes along either way, as query parameters of the page or as data of
 * the modal.
 */
import { Service, inject } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { GestaoPermissoesService } from '../lines/family/gestao-permissoes-service';
import type { FamiliaComPermissoes } from './permissoes-do-plano';

/** Opens the permissions of a health contract's family. The first time the member has to accept their terms. */
@Service()
export class EntradaDasPermissoesService {
  private readonly avisoService = inject(AvisoService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly abrir = umaVez(async (familia: FamiliaComPermissoes) => {
    const termo = await aindaAqui(
      dadosOuNada(this.gestaoPermissoesService.GetTermoStatus(true, false)),
    );
    // Undefined alone counts as a failure here. A null answer would pass this test, have no
    // `status` and so lead to the modal with the terms.
    if (termo === undefined) {
      await this.avisoService.mostrar('Não foi possível abrir as permissões. Tente novamente.');
    } else if (termo?.status) {
      await this.navegacaoService.avancar('/produtos/gestao-permissoes', {
        queryParams: { ...familia },
      });
    } else {
      await this.modalService.presentModal(
        { ...familia, stausAtual: termo?.status },
        'termo-permissoes',
      );
    }
  });
}
