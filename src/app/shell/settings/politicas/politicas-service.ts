import { Service, inject } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ehSeguradora } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { paginaDaPolitica } from '../../../auth/consent/pagina-da-politica';

/** Opens what members agree to when they use the app. */
@Service()
export class PoliticasService {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** The insurers' privacy policy is a page of the back end, the cooperatives' a page of the app. */
  get politicaEUmLink(): boolean {
    return ehSeguradora();
  }

  abrirPolitica(): void {
    if (this.politicaEUmLink) {
      this.linkExternoService.abrirNavegadorInterno(paginaDaPolitica());
    } else {
      void this.navegacaoService.avancar('/politica-privacidade');
    }
  }

  abrirTermoConsentimento(): void {
    void this.navegacaoService.avancar(
      ehSeguradora() ? '/aceitar-termo-lgpd-configuracao' : '/aceitar-termo-lgpd',
    );
  }
}
