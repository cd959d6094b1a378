import { Service, inject } from '@angular/core';
import { defer, switchMap } from 'rxjs';

import { environment } from '../../core/config/environment';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { CacheService } from '../../core/http/cache-service';
import { semAvisos } from '../../core/http/cabecalhos';

/** Who runs the app, and how to reach them. The two texts are HTML. */
export interface Institucional {
  imagemCapa?: string | null;
  textoIntroducao?: string;
  textoCompleto?: string;
  /** JSON text. */
  contatosStr?: string | null;
  contatos?: InstitucionalContato[];
  whatsapp?: string | null;
  twitter?: string | null;
  facebook?: string | null;
  youtube?: string | null;
}

export interface InstitucionalContato {
  /** As the content management writes it: "fa fa-phone-o". */
  icone: string;
  titulo: string;
  texto: string;
  contatos: unknown[];
}

@Service()
export class InstitucionalService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  /** `forcar` asks the back end again. */
  get(forcar = false): Resposta<Institucional> {
    const url = `${environment.apiUrl}Cms/institucional`;
    return defer(async () => {
      if (forcar) await this.cache.renew(url);
    }).pipe(
      switchMap(() => this.api.lerDoCache<Institucional | null>(url, { headers: semAvisos() })),
    );
  }
}
