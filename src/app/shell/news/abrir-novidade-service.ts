import { Service, inject } from '@angular/core';

import { PlataformaStore } from '../../core/config/plataforma-store';
import { TipoPlataforma } from '../../core/models/tipo-plataforma';
import { NavegacaoService } from '../../core/navigation/navegacao-service';
import type { Novidade } from './novidade';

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

  raiz(): '/faculdadevestra' | '/orbel' {
    return this.plataformaStore.is(TipoPlataforma.FaculdadeVestra) ? '/faculdadevestra' : '/orbel';
  }
}
