import { Service, inject } from '@angular/core';
import { of } from 'rxjs';

import { ApiService, type Resposta } from '#core/http/api-service';

export interface GlossarioItem {
  titulo: string;
  /** The explanation of the term, as HTML, is in `descricao` or in `texto`. */
  descricao?: string | null;
  texto?: string | null;
  /** The term with what was searched for in bold. */
  tituloHTML?: string;
}

@Service()
export class GlossariosService {
  private readonly api = inject(ApiService);

  /** Loads one page. After the last page, the list is empty. */
  getGlossarios(pagina = 1, hideloading = 'true'): Resposta<GlossarioItem[]> {
    return this.api.ler('Cms/glossarios', { params: { pagina }, headers: { hideloading } });
  }

  /** Searches only for the letters in `termo`. Without any letters, no request is sent. */
  buscar(termo: string, hideloading = 'true'): Resposta<GlossarioItem[]> {
    const letras = termo.replace(/[^\s\u0041-\u00fb]/gi, '');
    if (!letras.trim()) return of({ data: [] });
    return this.api.ler('Cms/glossarios/filtrar', {
      params: { termo: letras },
      headers: { hideloading },
    });
  }
}
