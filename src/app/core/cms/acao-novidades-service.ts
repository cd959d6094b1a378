import { Service, inject } from '@angular/core';

import type { Secao } from '../models/secao';
import { NavegacaoService } from '../navigation/navegacao-service';

/** Opens the news of a section: a single one at once, several as a list. */
@Service()
export class AcaoNovidadesService {
  private readonly navegacaoService = inject(NavegacaoService);

  onAcao(secao: Secao): void {
    const novidades = lerNovidades(secao);
    if (!novidades) return;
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

/** Nothing when they can't be read. */
function lerNovidades({ nome, configuracao }: Secao): { idNovidade: number }[] | undefined {
  try {
    const lidas = JSON.parse(configuracao || '[]') as { idNovidade: number }[];
    return Array.isArray(lidas) ? lidas : [];
  } catch {
    console.warn(`Configuração ilegível da seção "${nome}"`);
    return undefined;
  }
}
