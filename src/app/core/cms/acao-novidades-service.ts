import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';

/** Opens the news of a section: a single one at once, several as a list. */
@Service()
export class AcaoNovidadesService {
  private readonly navegacaoService = inject(NavegacaoService);

  /** Throws when the section's configuration can't be read. */
  onAcao(secao: Secao): void {
    const novidades = JSON.parse(secao.configuracao || '[]') as { idNovidade: number }[];
    if (novidades.length === 1) {
      const titulo = JSON.stringify(secao.nome);
      void this.navegacaoService.avancar(['/orbel', 'news-detail', novidades[0].idNovidade], {
        queryParams: { titulo },
      });
    } else {
      void this.navegacaoService.avancar(['/orbel', 'novidades'], {
        queryParams: { secao: JSON.stringify(secao) },
      });
    }
  }
}
