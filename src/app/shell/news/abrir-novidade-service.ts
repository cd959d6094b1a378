import { Service, inject } from '@angular/core';

import type { Novidade } from '#core/cms/novidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PlataformaStore } from '#core/settings/plataforma-store';

/**
 * Opens a news item. The news exist in the college's tabs and in the main ones: the member stays in the tabs
 * where they are.
 */
@Service()
export class AbrirNovidadeService {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly plataformaStore = inject(PlataformaStore);

  /** `titulo` replaces the heading "Novidades" above the item. */
  abrir({ idNovidade }: Pick<Novidade, 'idNovidade'>, titulo?: string): void {
    void this.navegacaoService.avancar([this.raiz(), 'news-detail', idNovidade], {
      queryParams: titulo ? { titulo: JSON.stringify(titulo) } : {},
    });
  }

  /**
   * The route of the tabs in which the member reads the news. Decided by the look, not by the platform tab,
   * which some back ends don't have for the college.
   */
  raiz(): '/faculdadevestra' | '/orbel' {
    const { theme } = this.plataformaStore.getSnapshot();
    return theme === 'faculdadevestra' ? '/faculdadevestra' : '/orbel';
  }
}
