import { Service, inject } from '@angular/core';
import { type Observable, of } from 'rxjs';

import type { ApiResponse } from '../../../core/http/api-response';
import { ApiService } from '../../../core/http/api-service';

export interface GlossarioItem {
  titulo: string;
  /** What the term means, as HTML. */
  descricao?: string | null;
  /** The term with what was searched for in bold. */
  tituloHTML?: string;
}

type Resposta = Observable<ApiResponse<GlossarioItem[] | null>>;

@Service()
export class GlossariosService {
  private readonly api = inject(ApiService);
  private readonly url = 'Cms/glossarios';

  /** One page; an empty one after the last. */
  getGlossarios(pagina = 1, hideloading = 'true'): Resposta {
    return this.ler(this.url, { pagina }, hideloading);
  }

  /** Only letters count; without any there is nothing to ask for. */
  buscar(termo: string, hideloading = 'true'): Resposta {
    const letras = termo.replace(/[^\s\u0041-\u00fb]/gi, '');
    if (!letras.trim()) return of({ data: [] });
    return this.ler(`${this.url}/filtrar`, { termo: letras }, hideloading);
  }

  private ler(url: string, params: Record<string, string | number>, hideloading: string): Resposta {
    return this.api.ler(url, { params, headers: { hideloading } });
  }
}
