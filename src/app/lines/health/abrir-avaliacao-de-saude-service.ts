import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { AvaliacaoSaudeService } from './avaliacao-saude-service';

/**
 * Opens the questionnaire about the member's health: the health insurer's own, or the partner's in the other
 * apps.
 */
@Service()
export class AbrirAvaliacaoDeSaudeService {
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly abrir = umaVez(async () => {
    if (environment.tenant === 'dezeviz') {
      await this.navegacaoService.avancar('/orbel/avaliacao-saude');
    } else await this.abrirDoParceiro();
  });

  /** Returns false if the URL couldn't be loaded; the member has then been told. Call it inside `umaVez`. */
  async abrirDoParceiro(): Promise<boolean> {
    const link = await aindaAqui(dadosOuNada(this.avaliacaoSaudeService.getLinkAvaliacao121Labs()));
    if (link?.data) {
      this.avaliacaoSaudeService.comecar();
      this.linkExternoService.abrirNavegadorInterno(link.data);
      return true;
    }
    await this.modalService.showModalError(
      'Não foi possível abrir a avaliação agora. Tente novamente mais tarde.',
    );
    return false;
  }
}
