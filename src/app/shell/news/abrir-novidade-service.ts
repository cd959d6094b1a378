import { Service, inject } from '@angular/core';

import type { Novidade } from '#core/cms/novidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PlataformaStore } from '#core/settings/plataforma-store';

/** News are at home in two places: whoever reads them in the college's tabs stays there. */
@Service()
export class AbrirNovidadeService {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly plataformaStore = inject(PlataformaStore);

  /** `titulo` stands above the item, in place of "Novidades". */
  abrir({ idNovidade }: Pick<Novidade, 'idNovidade'>, titulo?: string): void {
    void this.navegacaoService.avancar([this.raiz(), 'news-detail', idNovidade], {
      queryParams: titulo ? { titulo: JSON.stringify(titulo) } : {},
    });
  }

  /** The college has its look from the start, also where the back end has no platform tab for it. */
  raiz(): '/faculdadevestra' | '/orbel' {
    const { theme } = this.plataformaStore.getSnapshot();
    return theme === 'faculdadevestra' ? '/faculdadevestra' : '/orbel';
  }
}
