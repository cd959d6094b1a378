import { Service, inject } from '@angular/core';
import { of } from 'rxjs';

import { ApiService, type Resposta } from '#core/http/api-service';

export interface GlossarioItem {
  titulo: string;
  /** What the term means, as HTML, under one of these names. */
  descricao?: string | null;
  texto?: string | null;
  /** The term with what was searched for in bold. */
  tituloHTML?: string;
}

@Service()
export class GlossariosService {
  private readonly api = inject(ApiService);

  /** One page; an empty one after the last. */
  getGlossarios(pagina = 1, hideloading = 'true'): Resposta<GlossarioItem[]> {
    return this.api.ler('Cms/glossarios', { params: { pagina }, headers: { hideloading } });
  }

  /** Only letters count; without any there is nothing to ask for. */
  buscar(termo: string, hideloading = 'true'): Resposta<GlossarioItem[]> {
    const letras = termo.replace(/[^\s\u0041-\u00fb]/gi, '');
    if (!letras.trim()) return of({ data: [] });
    return this.api.ler('Cms/glossarios/filtrar', {
      params: { termo: letras },
      headers: { hideloading },
    });
  }
}
